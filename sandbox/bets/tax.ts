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

/** Where taxes are kept back only in betting shops. */
const IN_SHOPS = 2;

/** Halves to the even neighbour, as money is rounded everywhere. */
function toEven(cents: number): number {
  const below = Math.floor(cents + 1e-7);
  const rest = cents - below;
  if (Math.abs(rest - 0.5) < 1e-7) return below + (below % 2);
  return Math.round(cents);
}

interface Taxed {
  /** Paid by a bonus, whose stake isn't paid back: all of the payout is profit. */
  isBonusBet: boolean;
  isChain: boolean;
  sports: readonly number[];
  currency: string;
}

/** In cents. */
interface Win extends Taxed {
  payout: number;
  stake: number;
  /** The part of the payout that came on top of the odds. */
  bonus: number;
}

const bandsOf = ({ tax_amount_ranges: bands }: Json) => (bands ?? []) as Band[];

function isTaxed({ isBonusBet, sports }: Taxed, partner: Json): boolean {
  const taxed = (partner.tax_sportIds ?? []) as number[];
  const isOther = taxed.length > 0 && !sports.some((id) => taxed.includes(id));
  const isLeftOut = isBonusBet && !partner.is_bonus_bet_taxed;
  return partner.tax_integration_type !== IN_SHOPS && !isOther && !isLeftOut;
}

/** Whether each band takes its share of what lies within it, in place of one percentage for all. */
function isByBands({ isChain }: Taxed, partner: Json): boolean {
  const { tax_type: type, tax_percent: percent } = partner;
  return (
    !isChain && (type === RANGES || (bandsOf(partner)[0]?.type === type && (type === STAKE || !percent)))
  );
}

/** In cents: what the partner keeps back of a stake. */
export function taxOfStake(stake: number, bet: Taxed, partner: Json): number {
  if (partner.tax_type !== STAKE || bet.isChain || isByBands(bet, partner) || !isTaxed(bet, partner))
    return 0;
  return whole((stake * Number(partner.tax_percent ?? 0)) / 100, bet.currency, toEven);
}

function taxInBands({ payout, stake, bonus }: Win, profit: number, partner: Json): number {
  const bands = bandsOf(partner);
  // A bonus on top is taxed only where the whole payout is, and no stake was before.
  const whole = partner.tax_type === STAKE ? payout - bonus : payout;
  const sum = { [PROFIT]: profit - bonus, [STAKE]: stake }[bands[0]?.type ?? RETURN] ?? whole;
  return bands.reduce((tax, { from = 0, to = 0, percent = 0 }) => {
    const top = to > 0 ? Math.min(sum, to * 100) : sum;
    return tax + (Math.max(0, top - from * 100) * percent) / 100;
  }, 0);
}

/** The band that the sum ends in takes its share of what lies above its start. */
function taxInOneBand(sum: number, partner: Json): number {
  const isIn = ({ from = 0, to = 0 }: Band) => from * 100 <= sum && (to <= 0 || sum <= to * 100);
  const all = { percent: Number(partner.tax_percent ?? 0) };
  const { from = 0, percent = 0 }: Band = bandsOf(partner).find(isIn) ?? all;
  return ((sum - from * 100) * percent) / 100;
}

/** In cents: what the partner keeps back of a payout. */
export function taxOf(win: Win, partner: Json): number {
  const { payout, stake, isBonusBet, isChain, currency } = win;
  const type = Number(partner.tax_type);
  if (![PROFIT, RETURN, RANGES, STAKE].includes(type) || !isTaxed(win, partner)) return 0;
  const profit = Math.max(0, payout - (isBonusBet ? 0 : stake));
  const isStakeTaxed = type === STAKE && Boolean(partner.tax_percent) && !isChain;
  let tax = 0;
  if (isStakeTaxed || isByBands(win, partner)) tax = taxInBands(win, profit, partner);
  else if (type !== STAKE || isChain) tax = taxInOneBand(type === RETURN ? payout : profit, partner);
  // A band can tax the stake, and is paid from the win all the same.
  return Math.min(payout, whole(tax, currency, toEven));
}
