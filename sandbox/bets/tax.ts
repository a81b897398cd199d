import type { Json } from '../core/orbel';
import { whole } from '../core/sums';

interface Band {
  from?: number;
  to?: number;
  percent?: number;
  type?: number;
}

const PROFIT = 1;
const RETURN = 2;
const RANGES = 3;
const STAKE = 4;

/** Halves to the even neighbour, as money is rounded everywhere. */
function toEven(cents: number): number {
  const below = Math.floor(cents + 1e-7);
  const rest = cents - below;
  if (Math.abs(rest - 0.5) < 1e-7) return below + (below % 2);
  return Math.round(cents);
}

/** In cents: what the partner keeps back of a stake. */
export function taxOfStake(
  stake: number,
  { isBonusBet, isChain, currency }: Pick<Win, 'isBonusBet' | 'isChain' | 'currency'>,
  partner: Json,
): number {
  if (partner.tax_type !== STAKE || isChain || (isBonusBet && !partner.is_bonus_bet_taxed)) return 0;
  return whole((stake * Number(partner.tax_percent ?? 0)) / 100, currency, toEven);
}

/** In cents. */
interface Win {
  payout: number;
  stake: number;
  /** The part of the payout that came on top of the odds. */
  bonus: number;
  /** Paid by a bonus, whose stake isn't paid back: all of the payout is profit. */
  isBonusBet: boolean;
  isChain: boolean;
  currency: string;
}

/** In cents: what the partner keeps back of a payout. */
export function taxOf({ payout, stake, bonus, isBonusBet, isChain, currency }: Win, partner: Json): number {
  const rounded = (sum: number) => whole(sum, currency, toEven);
  if (isBonusBet && !partner.is_bonus_bet_taxed) return 0;
  const percent = Number(partner.tax_percent ?? 0);
  const profit = Math.max(0, payout - (isBonusBet ? 0 : stake));
  if (partner.tax_type === PROFIT || (partner.tax_type === STAKE && isChain))
    return rounded((profit * percent) / 100);
  if (partner.tax_type === RETURN) return rounded((payout * percent) / 100);
  if (partner.tax_type !== RANGES) return 0;
  const bands = (partner.tax_amount_ranges ?? []) as Band[];
  if (isChain) {
    // The band that the profit ends in taxes what lies above its start.
    const isIn = ({ from = 0, to = 0 }: Band) => from * 100 <= profit && (to <= 0 || profit <= to * 100);
    const { from = 0, percent: share = 0 } = bands.find(isIn) ?? { percent };
    return rounded(((profit - from * 100) * share) / 100);
  }
  // By bands, the bonus is taxed only where the whole payout is.
  const taxed = bands[0]?.type === PROFIT ? profit - bonus : payout;
  let tax = 0;
  for (const { from = 0, to = 0, percent: share = 0 } of bands) {
    const top = to > 0 ? Math.min(taxed, to * 100) : taxed;
    if (top > from * 100) tax += ((top - from * 100) * share) / 100;
  }
  return rounded(tax);
}
