import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { GameHeadModel } from '@/line/game_card_model';
import { forLatest } from '@/line/keep_equal';
import { fetchTodayBetsQuery } from '../../data/today_games_query';
import { endOfToday, getSecondsToMidnight, getTimeAfter23 } from '../../domain/prematch_filter_time';
import { GamesBySportProvider } from '../../shared/games_by_sport_provider';

type Games = readonly GameHeadModel[];

export const isLastHour = (): boolean => getSecondsToMidnight() <= 3_600;

/** The first games of each sport that start today. From 23:00 on the next day's count too. */
export class BasicTodayBetsProvider extends GamesBySportProvider {
  /** Worked out anew at 23:00, too: from then on more games of the same list count. */
  private readonly ofToday = forLatest((all: Games) =>
    forLatest((_isLastHour: boolean): Games => {
      // The window that was asked for moves with the clock: by the evening it would reach far into the next day.
      const end = endOfToday() / 1_000;
      const counts = new Map<number, number>();
      return all.filter(({ sportId, startTs }) => {
        if (startTs >= end) return false;
        const count = counts.get(sportId) ?? 0;
        counts.set(sportId, count + 1);
        return count < this.limitPerSport;
      });
    }),
  );

  constructor(
    orbel: Orbel,
    private readonly limitPerSport = Number.POSITIVE_INFINITY,
  ) {
    super(orbel);
    this.feed.open(fetchTodayBetsQuery());
    // The time that is left of the day shrinks with each minute. It grows only at 23:00, when the next day comes in,
    // and when the host tells that it is earlier than by the device's clock: then games are missing.
    let left = getTimeAfter23();
    this.every(60_000, () => {
      if (getTimeAfter23() > left) this.feed.retry();
      left = getTimeAfter23();
    });
  }

  override get allGames(): Games {
    return this.ofToday(super.allGames)(isLastHour());
  }
}

export const newTodayBets = (limitPerSport?: number): BasicTodayBetsProvider =>
  new BasicTodayBetsProvider(OrbelSocket, limitPerSport);
