import { maxStakeText } from '@/bets/max_bet';
import { asMap, asNumber } from '@/core/json';
import { tr } from '@/core/language/tr';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import { addCurrencySymbol, moneyText } from '@/core/session/session_currency';
import type { Bets } from '../domain/bets_list';

/**
 * Explains why a stake is above the limit: the back-end limits a bet as a whole, while the field holds the stake of
 * one line, or what is added to a placed bet. Null where both are the same.
 */
export function explainLimit({ data }: CustomOrbelAnswer, [bet, ...others]: Bets): string | null {
  const most = asNumber(asMap(asMap(data.Data).ErrorData).MaxAllowedBetStake);
  if (!bet || others.length) return null;
  const { stakesCount, isEachWay } = bet.odds;
  const { stake: total } = bet.calculation;
  const staked = bet.editBet?.oldBetAmount ?? 0;
  if ((stakesCount < 2 && !staked) || most <= 0 || total <= most) return null;
  const ofLines = isEachWay && stakesCount === 2 ? 'LIMIT_EACH_WAY' : 'LIMIT_OF_ALL_LINES';
  return tr(`COUPON.PLACING.${staked ? 'LIMIT_WITH_PLACED' : ofLines}`, {
    total: moneyText(total),
    most: moneyText(most),
    line: addCurrencySymbol(maxStakeText(most, { stakesCount, staked })),
  });
}
