import type { tr } from '@/core/language/tr';
import { moneyText } from '@/core/session/session_currency';

/** Why something can't be placed: the key of its text, with the number that the text names. */
export interface Verdict {
  key: string;
  /** The text for players who hide what they have, where the other one names it. */
  discreetKey?: string;
  amount?: number;
  count?: number;
}

/** Partners' texts have one place for the amount and one for its currency: the first gets both. */
export function verdictText(
  translate: typeof tr,
  { key, discreetKey = key, amount, count = 0 }: Verdict,
  isDiscreet = false,
): string {
  const money = amount === undefined ? '' : moneyText(amount);
  const named = { minSum: money, currency: '', currentBalance: money, currencySymbol: '' };
  return translate(isDiscreet ? discreetKey : key, { ...named, count, maxLength: count }).trim();
}
