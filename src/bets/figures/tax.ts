import { CurrenciesConfig } from '@/core/config/currencies_config';
import { PartnerConfig, type TaxAmountRange } from '@/core/config/partner_config';
import { RangeTaxTypeEnum, TaxIntegrationTypeEnum, TaxTypeEnum } from '@/core/config/partner_enums';
import { SessionUserData } from '@/core/session/session_user_data';
import { RoundMode, round } from '@/values/round';

export const BetslipMonetaryFormatter = {
  /** Money as the back-end rounds it: to the digits of the currency, halves to the even one. */
  format(amount: number): number {
    if (!Number.isFinite(amount)) return 0;
    const digits = CurrenciesConfig.currencyRounding(SessionUserData.currency);
    return round(amount, digits, RoundMode.halfEven, digits + 9);
  },
};

const { format } = BetslipMonetaryFormatter;

const USUAL_METHOD = 1;

/** Wins in a currency with more decimals aren't rounded: a whole unit of it can be a fortune. */
const MOST_ROUNDED_DECIMALS = 2;

/** Some partners pay wins in whole units, or to other decimals than their currency has. */
function roundWin(win: number): number {
  const { multiplePossiblewinRoundMethod: method, multiplePriceDecimals } = PartnerConfig;
  const isExact = method === USUAL_METHOD || CurrenciesConfig.paidDecimals() > MOST_ROUNDED_DECIMALS;
  return isExact ? win : round(win, multiplePriceDecimals);
}

export interface BetslipTaxInput {
  /** What comes back for each unit of the stake. */
  odd: number;
  /** With a free bet, what that is worth. */
  stake: number;
  /** A free bet or bonus money: the stake isn't paid back, and partners may leave it untaxed. */
  isBonus: boolean;
  isChain: boolean;
  /** The most that a bonus can win; 0 for no limit. */
  maxPayout: number;
  boostPercent: number;
  accumulatorBonus: number;
  sportIds: readonly number[];
}

/** What a bet pays, in the digits of the currency. Null: there is no such figure. */
export interface WinResult {
  /** Before tax, with the stake where it is paid back. */
  possibleWin: number;
  /** After tax. */
  finalPayout: number | null;
  taxAmount: number | null;
  taxOnStake: number | null;
  stakeAfterTax: number | null;
  /** Shown, but not taken. */
  fictiveTax: number | null;
  boostedAmount: number;
  accumulatorBonus: number;
}

type TaxedBet = Pick<BetslipTaxInput, 'isBonus' | 'isChain' | 'sportIds'>;

function isUntaxed({ isBonus, sportIds }: TaxedBet): boolean {
  const { taxType, taxIntegrationType, isBonusBetTaxed, taxSportIds } = PartnerConfig;
  return (
    taxType === TaxTypeEnum.noTax ||
    taxIntegrationType === TaxIntegrationTypeEnum.terminal ||
    (isBonus && !isBonusBetTaxed) ||
    (taxSportIds.length > 0 && !sportIds.some((id) => taxSportIds.includes(id)))
  );
}

/** How much of a bet's stake is kept as a tax, before the rest of it can win anything. */
export function stakeTaxPercent(bet: TaxedBet): number {
  const { taxType, taxPercent, taxAmountRanges: bands } = PartnerConfig;
  // By bands, a tax on the stake is taken from the win.
  const isTaxed = taxType === TaxTypeEnum.stake && bands[0]?.type !== RangeTaxTypeEnum.stake && !bet.isChain;
  return isTaxed && !isUntaxed(bet) ? Math.max(0, taxPercent) : 0;
}

/** The win on `stake`, which a tax may have made smaller than the input's. */
function grossWin(input: BetslipTaxInput, stake = input.stake) {
  const { odd, isBonus, maxPayout, boostPercent, accumulatorBonus } = input;
  const returned = isBonus ? 0 : stake;
  const profit = format(format(stake * odd) - stake);
  const own = format(profit + returned);
  const boostedAmount = profit > 0 && boostPercent > 0 ? format((profit * boostPercent) / 100) : 0;
  const limited = maxPayout > 0 ? Math.min(own, maxPayout) : own;
  const possibleWin = Math.max(0, roundWin(format(limited + boostedAmount + accumulatorBonus)));
  return { possibleWin, profit: format(possibleWin - returned), boostedAmount, accumulatorBonus };
}

/** The band that holds the amount taxes what lies above its start; without one, all is taxed alike. */
function taxOn(amount: number): number {
  const { taxPercent, taxAmountRanges } = PartnerConfig;
  const band = taxAmountRanges.find(({ from, to }) => from <= amount && (to <= 0 || amount <= to));
  const [taxable, percent] = band ? [amount - band.from, band.percent] : [amount, taxPercent];
  return Math.max(0, format((taxable * percent) / 100));
}

/** Each band taxes its own slice of the amount. */
const taxInBands = (amount: number, bands: readonly TaxAmountRange[]): number =>
  format(
    bands.reduce((tax, { from, to, percent }) => {
      const slice = Math.min(amount, to > 0 ? to : amount) - from;
      return tax + (Math.max(0, slice) * percent) / 100;
    }, 0),
  );

function taxByBands(input: BetslipTaxInput, stake = input.stake): { taxAmount: number } {
  const { taxAmountRanges: bands } = PartnerConfig;
  const { possibleWin, profit } = grossWin(input, stake);
  const kind = bands[0]?.type;
  const bonus = input.accumulatorBonus;
  // The bonus on top is taxed only where the whole win is.
  const amounts = { [RangeTaxTypeEnum.profit]: profit - bonus, [RangeTaxTypeEnum.stake]: stake };
  const taxed = format(amounts[kind as keyof typeof amounts] ?? possibleWin);
  return { taxAmount: Math.min(possibleWin, taxInBands(taxed, bands)) };
}

const NOTHING_TAKEN = {
  finalPayout: null,
  taxAmount: null,
  taxOnStake: null,
  stakeAfterTax: null,
  fictiveTax: null,
};

function taxOnStake(input: BetslipTaxInput): WinResult {
  const taken = format((input.stake * PartnerConfig.taxPercent) / 100);
  const stakeAfterTax = format(input.stake - taken);
  const { profit: _, ...win } = grossWin(input, stakeAfterTax);
  // Bands can tax the win, too.
  const { taxAmount } = taxByBands({ ...input, accumulatorBonus: 0 }, stakeAfterTax);
  return {
    ...NOTHING_TAKEN,
    ...win,
    taxOnStake: taken,
    stakeAfterTax,
    taxAmount: taxAmount || null,
    finalPayout: format(win.possibleWin - taxAmount),
  };
}

/** The win of a bet by the partner's tax settings; null while nothing is staked. */
export function getCalculatedWin(input: BetslipTaxInput): WinResult | null {
  if (input.stake <= 0) return null;
  const { profit, ...win } = grossWin(input);
  const untaxed = { ...NOTHING_TAKEN, ...win };
  if (isUntaxed(input)) return untaxed;

  const { taxType, taxPercent, taxAmountRanges: bands } = PartnerConfig;
  const less = (taxAmount: number): WinResult => ({
    ...untaxed,
    taxAmount,
    finalPayout: format(win.possibleWin - taxAmount),
  });
  const isByBands =
    bands[0]?.type === taxType && (taxPercent === 0 || taxType === TaxTypeEnum.stake) && !input.isChain;
  if (isByBands) return less(taxByBands(input).taxAmount);

  switch (taxType) {
    case TaxTypeEnum.returnTax:
      return less(taxOn(win.possibleWin));
    case TaxTypeEnum.profitFictiveTax:
    case TaxTypeEnum.returnFictiveTax: {
      const tax = taxOn(taxType === TaxTypeEnum.profitFictiveTax ? profit : win.possibleWin);
      return { ...untaxed, taxAmount: tax, fictiveTax: tax || null };
    }
    case TaxTypeEnum.stake:
      if (input.isChain) return less(taxOn(profit));
      return taxPercent > 0 ? taxOnStake(input) : untaxed;
    case TaxTypeEnum.oddRange:
      if (input.isChain) return less(taxOn(profit));
      return bands.length ? less(taxByBands(input).taxAmount) : untaxed;
    default:
      return less(taxOn(profit));
  }
}
