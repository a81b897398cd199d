import { currencySymbol } from '@/values/currencies';
import { SessionUserData } from './session_user_data';

/** The sign of the session's currency, or of another one. */
export const getCurrencySymbol = (currency = SessionUserData.currency): string => currencySymbol(currency);

/** Puts the session's currency behind an amount, and leaves a text that is none as it is. */
export function addCurrencySymbol(amount: number | string | null | undefined): string {
  if (amount == null) return '---';
  const text = String(amount);
  return text.trim() === '' || Number.isNaN(Number(text)) ? text : `${text} ${getCurrencySymbol()}`;
}
