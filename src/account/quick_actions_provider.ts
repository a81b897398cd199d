import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { takeFromAddress } from '@/core/session/address_login';
import { TabStore } from '@/core/storage/tab_store';

const KEY = 'incognito';

/**
 * Hides names and balances from whoever looks over the player's shoulder. It ends with the visit, not with a reload.
 */
export class QuickActionsProvider extends ChangeNotifier {
  isIncognito = TabStore.get(KEY, false);

  constructor() {
    super();
    // The menu of the app's icon has an action for it.
    if (takeFromAddress('action')) this.updateIncognitoSetting(true);
  }

  updateIncognitoSetting(value: boolean): void {
    this.isIncognito = value;
    TabStore.set(KEY, value);
    this.notifyListeners();
  }
}

locator.register(QuickActionsProvider, () => new QuickActionsProvider(), 'client');
