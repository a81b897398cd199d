import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';

const LIVE = 0;
const PREMATCH = 1;

/** Tells when the sport page moves to its live or its prematch side. No view listens yet. */
export class FilterSportProvider extends ChangeNotifier {
  updateType(pageIndex: number): void {
    if (pageIndex === LIVE || pageIndex === PREMATCH) this.notifyListeners();
  }
}

locator.register(FilterSportProvider, () => new FilterSportProvider(), 'client');
