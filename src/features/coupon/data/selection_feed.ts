import type { JsonMap } from '@/core/json';
import { deepMergeMap } from '@/core/orbel/merge';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { Subscription } from '@/core/orbel/subscription';
import { BetRepository } from './bet_repository';

const FIRST_PAUSE_MS = 5_000;
const LONGEST_PAUSE_MS = 60_000;
/** One refusal may pass; after so many the outcome counts as gone, until the line knows better. */
const MOST_REFUSALS = 3;

/** Where an outcome stands on the line. */
export interface LinePlace {
  eventId: number;
  gameId: number;
  marketId: number | null;
}

export interface SelectionListener {
  /** All that the line says of the selection now. */
  onTree(tree: JsonMap): void;
  /** The back-end doesn't know such a selection, or hasn't for a while. */
  onRefused(): void;
}

/** What the line says of one outcome, for as long as somebody holds it. */
export class SelectionFeed {
  private tree: JsonMap | null = null;
  private refusals = 0;
  private pause = FIRST_PAUSE_MS;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private readonly subscription: Subscription;

  /** `isKnown`: it has a name already, so that a single refusal is the back-end's trouble and no reason to lose it. */
  constructor(
    orbel: Orbel,
    { eventId, gameId, marketId }: LinePlace,
    isKnown: boolean,
    listener: SelectionListener,
  ) {
    this.subscription = new Subscription(orbel, BetRepository.subscribeForEvent(eventId, gameId, marketId), {
      onData: (tree) => {
        clearTimeout(this.timer);
        this.refusals = 0;
        this.pause = FIRST_PAUSE_MS;
        this.tree = tree;
        listener.onTree(tree);
      },
      onUpdate: (changes) => listener.onTree(deepMergeMap(this.tree ?? {}, changes)),
      onError: ({ madeUp }) => {
        clearTimeout(this.timer);
        if (!madeUp) this.refusals++;
        if (this.refusals >= (isKnown || this.tree ? MOST_REFUSALS : 1)) listener.onRefused();
        this.timer = setTimeout(() => this.subscription.ask(), this.pause);
        this.pause = Math.min(2 * this.pause, LONGEST_PAUSE_MS);
      },
    });
  }

  dispose(): void {
    clearTimeout(this.timer);
    this.subscription.dispose();
  }
}
