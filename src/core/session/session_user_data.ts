import { translations } from '../language/tr';
import { type ChangeNotifier, ValueNotifier } from '../notifier';

const currency = new ValueNotifier('');

/** What the current session knows of its player. Lives for the whole run, reconnects included. */
export const SessionUserData = {
  get currency(): string {
    return currency.value;
  },
  set currency(code: string) {
    const hadAnother = currency.value !== '' && currency.value !== code;
    currency.value = code;
    // A player's record can come after their sums are on screen: all views with texts are drawn anew.
    if (hadAnother) translations.notifyListeners();
  },
  currencyChanges: currency as ChangeNotifier,
};
