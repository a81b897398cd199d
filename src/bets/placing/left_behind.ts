import { asMap, parseJson } from '@/core/json';
import { log } from '@/core/log';
import { OF_PLAYER_OPEN, OF_PLAYER_ORDER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';
import { TabStore } from '@/core/storage/tab_store';
import type { Traceable } from './look_up';

/** Missing on pages that came over an unsafe connection. */
const locks = (): LockManager | undefined => globalThis.navigator?.locks;

/**
 * Orders on their way. After a reload, their tab has them at once. Phones also end the browser, with all that its
 * tabs have stored: so each order has a copy in what outlives them, and the tab that waits for its end holds a lock
 * of the same name. An order whose lock is free is taken up by the next tab.
 */
export class LeftBehind<T extends Traceable> {
  private readonly key: string;
  private readonly copies: string;
  /** How to let go of each copy's lock. */
  private readonly held = new Map<string, () => void>();

  constructor(
    name: string,
    private readonly read: (value: unknown) => T | null,
  ) {
    this.key = OF_PLAYER_OPEN + name;
    this.copies = `${OF_PLAYER_ORDER}${name}.`;
  }

  newCopy = (): string | null => (locks() ? this.copies + crypto.randomUUID() : null);

  /** The orders of this tab, from before a reload. */
  ofTab(): T[] {
    const orders = Object.values(asMap(TabStore.get(this.key, {}))).flatMap(
      (value) => this.read(value) ?? [],
    );
    for (const { copy } of orders) if (copy) void this.hold(copy);
    return orders;
  }

  /** Gives `follow` the orders that no tab waits for any more. */
  takeUp(follow: (order: T) => void): void {
    for (const copy of Store.keys()) {
      if (!copy.startsWith(this.copies) || this.held.has(copy)) continue;
      void this.hold(copy, () => {
        const order = this.read(parseJson(Store.get(copy, '')));
        if (order) follow(order);
        else this.letGo(copy);
      });
    }
  }

  keep(orders: readonly T[]): void {
    if (orders.length) TabStore.set(this.key, { ...orders });
    else TabStore.delete(this.key);
    for (const order of orders) {
      const { copy } = order;
      if (!copy || this.hasEndedElsewhere(order)) continue;
      Store.set(copy, JSON.stringify(order));
      if (!this.held.has(copy)) void this.hold(copy);
    }
  }

  end({ copy }: T): void {
    if (!copy) return;
    Store.delete(copy);
    this.letGo(copy);
  }

  /** Whether another tab has taken the order up, and has told the player what became of it. */
  hasEndedElsewhere = ({ copy }: T): boolean =>
    copy !== null && this.held.has(copy) && Store.get(copy, '') === '';

  dispose(): void {
    for (const copy of [...this.held.keys()]) this.letGo(copy);
  }

  private letGo(copy: string): void {
    this.held.get(copy)?.();
    this.held.delete(copy);
  }

  /** Holds the lock of a copy. `onFree` is for the order of another tab, and runs only if that is gone. */
  private async hold(copy: string, onFree?: () => void): Promise<void> {
    const released = new Promise<void>((resolve) => this.held.set(copy, resolve));
    try {
      await locks()?.request(copy, { ifAvailable: onFree !== undefined }, (lock) => {
        if (!lock) this.letGo(copy);
        // The player may have left meanwhile.
        if (this.held.has(copy)) onFree?.();
        return released;
      });
    } catch (error) {
      log('LeftBehind', 'another tab may take up an order of this one', error);
    }
  }
}
