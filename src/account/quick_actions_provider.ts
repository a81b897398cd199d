import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';

/** The action that the app's icon offers, in `app.webmanifest`. */
const INCOGNITO = 'action_incognito';

/** Hides names and balances from whoever looks over the player's shoulder. It ends with the visit. */
export class QuickActionsProvider extends ChangeNotifier {
  isIncognito = new URLSearchParams(location.search).get('action') === INCOGNITO;

  updateIncognitoSetting(value: boolean): void {
    this.isIncognito = value;
    this.notifyListeners();
  }
}

locator.register(QuickActionsProvider, () => new QuickActionsProvider(), 'client');
