import { CurrenciesConfig } from '@/core/config/currencies_config';
import { SessionUserData } from '@/core/session/session_user_data';

/** The smallest sum there is in the player's currency: 0.01, or 1 where there are no cents. */
export const minUnit = (): number =>
  Number(`1e-${CurrenciesConfig.currencyRounding(SessionUserData.currency)}`);

/** Null for a text that is no amount. */
export const amountOf = (text: string): number | null =>
  text && Number.isFinite(Number(text)) ? Number(text) : null;

/** Whether so much of the offer can be cashed out. */
export function partProblem(text: string, offer: number): 'tooLittle' | 'tooMuch' | 'none' | null {
  const amount = amountOf(text);
  if (amount === null) return 'none';
  if (amount < minUnit()) return 'tooLittle';
  return amount > offer ? 'tooMuch' : null;
}

/**
 * An offer that is there already would be taken at once, and the full win isn't cashed out. `offer`: null while betting is
 * paused, when nobody knows what the bet is worth.
 */
export const isRuleAmountValid = (
  amount: number | null,
  offer: number | null,
  possibleWin: number,
): boolean => amount !== null && offer !== null && amount > offer && amount < possibleWin;

export const isRulePartValid = (part: number | null, amount: number | null): boolean =>
  part !== null && part >= minUnit() && part <= (amount ?? 0);
