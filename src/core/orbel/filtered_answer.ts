import type { JsonMap } from '../json';
import { OF_PLAYER } from '../storage/of_player';
import { reload, TabStore } from '../storage/tab_store';
import { clockShift } from '../time/now';
import { version } from '../version';
import { KeptAnswer } from './kept_answer';
import type { Orbel } from './orbel_hub';
import type { OrbelRequest } from './queries';

/** JSON makes texts of the days in a filter. */
const toDay = (_: string, value: unknown) =>
  typeof value === 'string' && /^\d{4}-\d\d-\d\dT[\d:.]+Z$/.test(value) ? new Date(value) : value;

/** An answer that the player narrows down. With another filter, the old answer goes at once. */
export class FilteredAnswer<F, T> extends KeptAnswer<T> {
  constructor(
    orbel: Orbel,
    public selectedFilter: F,
    request: (filter: F) => OrbelRequest | null,
    read: (data: JsonMap) => T | null,
    /** The name under which a reload finds the filter again. */
    private readonly name = '',
    /** The filter begins anew with each page. Else it is the player's, whatever page they see the answer on. */
    isOfPage = false,
  ) {
    super(orbel, () => request(this.selectedFilter), read);
    const kept = isOfPage && reload.isOver ? '' : TabStore.get(this.key, '');
    if (kept) this.selectedFilter = JSON.parse(kept, toDay);
    this.own(() => TabStore.delete(this.key));
    // Until the time is known, periods are reckoned by the device's clock.
    this.own(clockShift.addListener(() => this.growOld()));
  }

  private get key(): string {
    return `${OF_PLAYER}filter.${version}.${this.name}`;
  }

  setSelectedFilter(filter: F): Promise<void> {
    this.selectedFilter = filter;
    if (this.name) TabStore.set(this.key, JSON.stringify(filter));
    const renewed = this.renew();
    this.notifyListeners();
    return renewed;
  }
}
