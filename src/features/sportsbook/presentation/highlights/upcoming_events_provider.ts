import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { upcomingEventsQuery } from '../../data/highlight_queries';
import type { TimePeriod } from '../../domain/time_periods';
import { GamesBySportProvider } from '../../shared/games_by_sport_provider';

/** The window where the partner offers none to choose from. */
const NEXT_HOUR: TimePeriod = { label: '', from: 0, to: 3_600 };

/** The games that start soon: in one of `periods`, until the player chooses another. */
export class UpcomingEventsProvider extends GamesBySportProvider {
  selectedTime: TimePeriod | undefined;
  protected override isSteady = false;

  constructor(
    orbel: Orbel,
    readonly periods: readonly TimePeriod[],
    private readonly most?: number,
    chosen = 0,
  ) {
    super(orbel);
    this.timeLimitChanged(periods[chosen] ?? periods[0] ?? NEXT_HOUR);
  }

  /** The place of the window among all; -1 where there are none to choose from. */
  get chosen(): number {
    return this.periods.findIndex(({ label }) => label === this.selectedTime?.label);
  }

  readonly timeLimitChanged = (period: TimePeriod): void => {
    if (period === this.selectedTime) return;
    this.selectedTime = period;
    this.feed.change(upcomingEventsQuery({ from: period.from, to: period.to, limit: this.most }));
  };
}

export const newUpcomingEvents = (
  periods: readonly TimePeriod[],
  limit?: number,
  chosen?: number,
): UpcomingEventsProvider => new UpcomingEventsProvider(OrbelSocket, periods, limit, chosen);
