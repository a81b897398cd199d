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

/** An offer that has risen by more is news of the match, which can change a player's mind. */
const DRIFT = 1.05;

/**
 * Whether a tap that was meant for the offer `before` also takes the one there is `now`: by the player's setting,
 * or since it is a little more. A live multiple's offer moves several times a second: it could hardly be taken
 * otherwise.
 */
export function isOfferAccepted(mode: number, before: number | null, now: number | null): boolean {
  if (mode === 2) return true;
  if (before === null || now === null || now < before) return false;
  return mode === 1 || now <= before * DRIFT;
}

/**
 * Whether a rule can wait for this amount: an offer that has reached it would be taken at once, and the full win
 * isn't cashed out. `offer`: null while betting is paused, when nobody knows what the bet is worth.
 */
export const isRuleAmountValid = (
  amount: number | null,
  offer: number | null,
  possibleWin: number,
): boolean => amount !== null && offer !== null && amount > offer && amount < possibleWin;

export const isRulePartValid = (part: number | null, amount: number | null): boolean =>
  part !== null && part >= minUnit() && part <= (amount ?? 0);
