import { getBetBuilderOdds, isReadyForOdds, readBetBuilderOdds } from '@/bets/bet_builder_odds';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { idsOf } from '../domain/bet_event_details';
import type { BuilderVerdict } from '../domain/builder_verdict';
import type { Selections } from '../domain/selection_list';

/** Several prices move at a time: the odds are asked for once for all of them. */
const PAUSE_MS = 300;
/** The pause after a lost answer or a refusal; longer each time. */
const FIRST_RETRY_MS = 2_000;
const LONGEST_RETRY_MS = 60_000;
/** How long odds hold once they may be others. Most answers are quicker. */
const OLD_MS = 1_000;

const NONE: ReadonlySet<number> = new Set();

/** What the back-end says of the legs of one game. It is asked until there is an answer. */
export class GameOdds {
  verdict: BuilderVerdict | null = null;
  private legs: Selections = [];
  /** The legs and their prices, as they were asked for. Empty while nothing is asked. */
  private key = '';
  private wasPaused = false;
  private timer: ReturnType<typeof setTimeout> | undefined;
  /**
   * Ends odds that may be old, until there is an answer. It doesn't begin anew with each question: in play, prices
   * can move faster than a slow line answers.
   */
  private ageing: ReturnType<typeof setTimeout> | undefined;

  constructor(
    private readonly orbel: Orbel,
    private readonly gameId: number,
    private readonly onVerdict: () => void,
    private readonly onRejected: (rejected: Selections, legs: Selections) => void,
  ) {}

  /** Asks anew if a leg or its price is another. `isDoubted`: a bet was refused, perhaps for its odds. */
  follow(legs: Selections, isDoubted: boolean): void {
    const isPaused = legs.some(({ broken }) => broken);
    // After a goal, the odds from before it are far off.
    if (this.wasPaused && !isPaused) this.stop();
    this.wasPaused = isPaused;
    if (!legs.every(isReadyForOdds)) {
      if (legs.some(({ isLoading }) => isLoading)) return;
      // These can never be asked for.
      this.stop();
      if (!this.verdict?.isRefused) this.leaveOpen(true);
      return;
    }
    const key = legs.map(({ eventId, newPrice }) => `${eventId}@${newPrice}`).join();
    if (key === this.key && !isDoubted) return;
    // The odds of other legs say nothing about these.
    const hasOdds = this.key !== '' && idsOf(this.legs) === idsOf(legs);
    clearTimeout(this.timer);
    this.timer = setTimeout(() => void this.ask(), this.key ? PAUSE_MS : 0);
    this.legs = legs;
    this.key = key;
    if (hasOdds) this.ageSoon();
    else this.leaveOpen();
  }

  /** In a new session. */
  askAgain(): void {
    if (!this.key) return;
    clearTimeout(this.timer);
    this.ageSoon();
    void this.ask();
  }

  stop(): void {
    clearTimeout(this.timer);
    this.endAgeing();
    this.key = '';
  }

  private async ask(retryMs = FIRST_RETRY_MS): Promise<void> {
    const { legs, key } = this;
    const { error, madeUp, data } = await askOrbel(this.orbel, getBetBuilderOdds(this.gameId, legs));
    if (key !== this.key) return;
    this.endAgeing();
    const { totalOdd, rejectedIds } = readBetBuilderOdds(data);
    const rejected = legs.filter(({ eventId }) => rejectedIds.includes(eventId));
    if (error || (totalOdd === null && !rejected.length)) {
      clearTimeout(this.timer);
      this.timer = setTimeout(() => void this.ask(Math.min(2 * retryMs, LONGEST_RETRY_MS)), retryMs);
      return this.leaveOpen(!madeUp);
    }
    this.onRejected(rejected, legs);
    // If some legs were rejected, the rest is asked for again, since it has become another combination.
    this.judge({
      totalOdds: rejected.length ? null : totalOdd,
      rejectedIds: new Set([...this.rejectedIds, ...rejectedIds]),
      isOpen: false,
      ids: idsOf(legs),
    });
  }

  private get rejectedIds(): ReadonlySet<number> {
    return this.verdict?.rejectedIds ?? NONE;
  }

  /** The product of their odds promises too much: until the legs are priced together, the bet can't be placed. */
  private leaveOpen(isRefused = false): void {
    this.judge({ totalOdds: null, rejectedIds: this.rejectedIds, isOpen: true, isRefused });
  }

  private judge(verdict: BuilderVerdict): void {
    this.verdict = verdict;
    this.onVerdict();
  }

  private ageSoon(): void {
    this.ageing ??= setTimeout(() => this.leaveOpen(), OLD_MS);
  }

  private endAgeing(): void {
    clearTimeout(this.ageing);
    this.ageing = undefined;
  }
}
