import { currencySymbol } from '@/values/currencies';
import { spaceThousands } from '@/values/money';
import { SessionUserData } from './session_user_data';

/** The sign of the session's currency, or of another one. */
export const getCurrencySymbol = (currency = SessionUserData.currency): string => currencySymbol(currency);

/** Writes an amount with its currency, the session's if none is named. A text that is no amount stays as it is. */
export function addCurrencySymbol(amount: number | string | null | undefined, currency?: string): string {
  if (amount == null) return '---';
  const text = String(amount);
  return text.trim() === '' || Number.isNaN(Number(text))
    ? text
    : `${spaceThousands(text)} ${getCurrencySymbol(currency)}`;
}
