import type { JsonMap } from '@/core/json';
import { deepMergeMap } from '@/core/orbel/merge';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { Subscription } from '@/core/orbel/subscription';
import type { BetEventDetailsModel } from '../domain/bet_event_details';
import { BetRepository } from './bet_repository';

const RETRY_MS = 5_000;

export interface SelectionListener {
  /** All that the line says of the selection now. */
  onTree(tree: JsonMap): void;
  /** The back-end doesn't know such a selection. */
  onRefused(): void;
}

/** What the line says of one selection, for as long as that is on the slip. */
export class SelectionFeed {
  private tree: JsonMap | null = null;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private readonly subscription: Subscription;

  constructor(orbel: Orbel, selection: BetEventDetailsModel, listener: SelectionListener) {
    const { eventId, gameId, marketId, title } = selection;
    this.subscription = new Subscription(orbel, BetRepository.subscribeForEvent(eventId, gameId, marketId), {
      onData: (tree) => {
        clearTimeout(this.timer);
        this.tree = tree;
        listener.onTree(tree);
      },
      onUpdate: (changes) => listener.onTree(deepMergeMap(this.tree ?? {}, changes)),
      onError: ({ madeUp }) => {
        clearTimeout(this.timer);
        // Once it has been known, a refusal is the back-end's trouble and no reason to lose it.
        if (!madeUp && !this.tree && title === null) listener.onRefused();
        else this.timer = setTimeout(() => this.subscription.ask(), RETRY_MS);
      },
    });
  }

  dispose(): void {
    clearTimeout(this.timer);
    this.subscription.dispose();
  }
}
