import type { JsonMap } from '@/core/json';
import { deepMergeMap } from '@/core/orbel/merge';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { Subscription } from '@/core/orbel/subscription';
import { BetRepository } from './bet_repository';

/** After so many refusals, some 15 s, the outcome counts as gone, until the line knows better. A single one may pass. */
const MOST_REFUSALS = 5;

/** Where an outcome stands on the line. */
export interface LinePlace {
  eventId: number;
  gameId: number;
  marketId: number | null;
}

export interface SelectionListener {
  /** All that the line says of the selection now. */
  onTree(tree: JsonMap): void;
  /** The back-end doesn't know the selection, or has refused it for a while. */
  onRefused(): void;
}

/** What the line says of one outcome, for as long as somebody holds it. */
export class SelectionFeed {
  private tree: JsonMap | null = null;
  private refusals = 0;
  private readonly subscription: Subscription;

  /** `isKnown`: the outcome has a name already. A single refusal is the back-end's trouble then, and loses nothing. */
  constructor(
    orbel: Orbel,
    { eventId, gameId, marketId }: LinePlace,
    isKnown: boolean,
    listener: SelectionListener,
  ) {
    this.subscription = new Subscription(orbel, BetRepository.subscribeForEvent(eventId, gameId, marketId), {
      onData: (tree) => {
        this.refusals = 0;
        this.tree = tree;
        listener.onTree(tree);
      },
      onUpdate: (changes) => listener.onTree(deepMergeMap(this.tree ?? {}, changes)),
      onError: ({ error, madeUp }) => {
        if (!madeUp) this.refusals++;
        // An empty answer without an error is a sure one: the match has left the line.
        const isGone = !error || this.refusals >= (isKnown || this.tree ? MOST_REFUSALS : 1);
        if (isGone) listener.onRefused();
        if (!error) this.subscription.askLater();
      },
    });
  }

  dispose(): void {
    this.subscription.dispose();
  }
}
