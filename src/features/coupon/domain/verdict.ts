import type { tr } from '@/core/language/tr';
import { moneyText } from '@/core/session/session_currency';

/** Why something can't be placed: the key of its text, with the number that the text names. */
export interface Verdict {
  key: string;
  amount?: number;
  count?: number;
}

/** Partners' texts have one place for the amount and one for its currency: the first gets both. */
export function verdictText(translate: typeof tr, { key, amount, count }: Verdict): string {
  const money = amount === undefined ? '' : moneyText(amount);
  const named = { minSum: money, currency: '', currentBalance: money, currencySymbol: '' };
  return translate(key, { ...named, maxLength: String(count ?? '') }).trim();
}
