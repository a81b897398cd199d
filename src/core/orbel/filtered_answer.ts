import type { JsonMap } from '../json';
import { KeptAnswer } from './kept_answer';
import type { Orbel } from './orbel_hub';
import type { OrbelRequest } from './queries';

/** An answer that the player narrows down. With another filter, what was there goes at once. */
export class FilteredAnswer<F, T> extends KeptAnswer<T> {
  constructor(
    orbel: Orbel,
    public selectedFilter: F,
    request: (filter: F) => OrbelRequest,
    read: (data: JsonMap) => T | null,
  ) {
    super(orbel, () => request(this.selectedFilter), read);
  }

  setSelectedFilter(filter: F): Promise<void> {
    this.selectedFilter = filter;
    this.notifyListeners();
    return this.renew();
  }
}
