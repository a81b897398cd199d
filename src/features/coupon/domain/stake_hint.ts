import type { tr } from '@/core/language/tr';
import { moneyText } from '@/core/session/session_currency';

/** What stands in an empty stake: the least that it can be, where there is such a limit. */
export const stakeHint = (translate: typeof tr, least: number): string =>
  least > 0
    ? translate('BET_INPUT_FIELD.HINT', { min_amount: moneyText(least) })
    : translate('COUPON.BET_CARD.BET');
