import { type ChangeNotifier, ValueNotifier } from '../notifier';

const currency = new ValueNotifier('');

/** What the current session knows of its player. Lives for the whole run, reconnects included. */
export const SessionUserData = {
  get currency(): string {
    return currency.value;
  },
  set currency(code: string) {
    currency.value = code;
  },
  currencyChanges: currency as ChangeNotifier,
};
