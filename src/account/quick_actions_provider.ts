import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { TabStore } from '@/core/storage/tab_store';

/** The action that the app's icon offers, in `app.webmanifest`. */
const INCOGNITO = 'action_incognito';

const KEY = 'incognito';

/** Hides names and balances from whoever looks over the player's shoulder. It ends with the visit, not with a reload. */
export class QuickActionsProvider extends ChangeNotifier {
  isIncognito = new URLSearchParams(location.search).get('action') === INCOGNITO || TabStore.get(KEY, false);

  updateIncognitoSetting(value: boolean): void {
    this.isIncognito = value;
    TabStore.set(KEY, value);
    this.notifyListeners();
  }
}

locator.register(QuickActionsProvider, () => new QuickActionsProvider(), 'client');
