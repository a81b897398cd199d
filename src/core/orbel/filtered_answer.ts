import type { JsonMap } from '../json';
import { clockShift } from '../time/now';
import { KeptAnswer } from './kept_answer';
import type { Orbel } from './orbel_hub';
import type { OrbelRequest } from './queries';

/** An answer that the player narrows down. With another filter, the old answer goes at once. */
export class FilteredAnswer<F, T> extends KeptAnswer<T> {
  constructor(
    orbel: Orbel,
    public selectedFilter: F,
    request: (filter: F) => OrbelRequest | null,
    read: (data: JsonMap) => T | null,
  ) {
    super(orbel, () => request(this.selectedFilter), read);
    // Until the time is known, periods are reckoned by the device's clock.
    this.own(clockShift.addListener(() => this.growOld()));
  }

  setSelectedFilter(filter: F): Promise<void> {
    this.selectedFilter = filter;
    const renewed = this.renew();
    this.notifyListeners();
    return renewed;
  }
}
