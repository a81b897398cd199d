import { currencySymbol } from '@/values/currencies';
import { spaceThousands, toMoney } from '@/values/money';
import { CurrenciesConfig } from '../config/currencies_config';
import { SessionUserData } from './session_user_data';

/** The sign of the session's currency, or of another one. A currency without a sign, like mBTC, goes by its code. */
export const getCurrencySymbol = (currency = SessionUserData.currency): string =>
  currencySymbol(currency) || (/[A-Z]{3}/.test(currency) ? currency : '');

/** Writes an amount with its currency, the session's if none is named. A text that is no amount stays as it is. */
export function addCurrencySymbol(amount: number | string | null | undefined, currency?: string): string {
  if (amount == null) return '---';
  const text = String(amount);
  return text.trim() === '' || Number.isNaN(Number(text))
    ? text
    : `${spaceThousands(text)}\u00a0${getCurrencySymbol(currency)}`;
}

/** A sum as the player reads it, "12.50 €", in the session's currency if none is named. Empty for no amount. */
export const moneyText = (amount: number | null | undefined, currency?: string): string =>
  addCurrencySymbol(toMoney(amount, CurrenciesConfig.shownDecimals(currency)), currency);
