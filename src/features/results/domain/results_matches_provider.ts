import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { clockShift } from '@/core/time/now';
import type { Period } from '@/navigation/choosers/period';
import {
  type GameResultLine,
  type ResultsRegionModel,
  readResultLines,
  readResults,
  readSports,
  type SportFilterModel,
} from '../data/read_results';
import { ResultsMatchesQueries } from '../data/results_matches_queries';
import { type ResultsFilter, storedFilter, storeFilter } from './results_filter';

/** The games in play, or those that have ended, with what they can be narrowed down to. */
export class ResultsOfKind extends ChangeNotifier {
  filter: ResultsFilter;
  readonly results: KeptAnswer<readonly ResultsRegionModel[]>;
  /** Has the games that were in play when their page was opened, and have ended since. */
  readonly justEnded: KeptAnswer<readonly ResultsRegionModel[]>;
  /** The sports and competitions that had games in `period`. */
  readonly sports: KeptAnswer<readonly SportFilterModel[]>;
  private period: Period | null = null;

  constructor(
    orbel: Orbel,
    readonly isLive: boolean,
  ) {
    super();
    this.filter = storedFilter(isLive);
    const results = () => ResultsMatchesQueries.getResults(isLive, this.filter);
    this.results = this.own(new KeptAnswer(orbel, results, readResults, 'everybody'));
    const justEnded = () => ResultsMatchesQueries.getJustEnded(this.filter);
    this.justEnded = this.own(new KeptAnswer(orbel, justEnded, readResults, 'everybody'));
    const sports = () => ResultsMatchesQueries.getActiveCompetitions(isLive, this.period);
    this.sports = this.own(new KeptAnswer(orbel, sports, readSports, 'everybody'));
    // The host tells the time only after the first price. Until then "today" was that of a clock that may be wrong.
    let shift = clockShift.value;
    const renew = () => {
      const isShifted = clockShift.value !== shift;
      shift = clockShift.value;
      // A new day changes nothing of the days that the player has chosen.
      if (isShifted || !this.filter.dateRange) void this.results.renew();
      if (isShifted || !this.period) void this.sports.renew();
    };
    this.own(clockShift.addListener(renew));
  }

  setFilter(filter: ResultsFilter): Promise<void> {
    this.filter = filter;
    storeFilter(this.isLive, filter);
    this.notifyListeners();
    return this.results.renew();
  }

  getCompetitions(period: Period | null): Promise<void> {
    const isKnown = this.period === period || this.sports.status === 'idle';
    this.period = period;
    return isKnown ? this.sports.load() : this.sports.renew();
  }
}

/** Keeps what the player has chosen for as long as the browser's tab is open. */
export class ResultsMatchesProvider extends ChangeNotifier {
  readonly live: ResultsOfKind;
  readonly finished: ResultsOfKind;

  constructor(orbel: Orbel) {
    super();
    this.live = this.own(new ResultsOfKind(orbel, true));
    this.finished = this.own(new ResultsOfKind(orbel, false));
  }
}

locator.register(ResultsMatchesProvider, () => new ResultsMatchesProvider(OrbelSocket), 'client');

/** What has won in one game. */
export class EventResult extends KeptAnswer<readonly GameResultLine[]> {}

export const newEventResult = (gameId: string, orbel: Orbel = OrbelSocket): EventResult =>
  new EventResult(orbel, ResultsMatchesQueries.getEventResultQuery(gameId), readResultLines, 'everybody');
