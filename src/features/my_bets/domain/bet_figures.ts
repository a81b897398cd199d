import Big from 'big.js';
import { BetTypeEnum } from '@/bets/bet_types';
import { ordersCount } from '@/bets/figures/bet_lines';
import { multipleOdds } from '@/bets/figures/bet_odds';
import {
  type BetHistoryEventModel,
  type BetHistoryModel,
  isStartingPrice,
} from '@/bets/record/bet_history_model';
import { type BetOutcomesEnum, isOpen } from '@/bets/record/bet_outcomes';
import type { tr } from '@/core/language/tr';
import type { ColorRole } from '@/theme/custom_colors';

/** Only what has happened has a colour: open bets are grey. */
export const outcomeColors: Readonly<Record<BetOutcomesEnum, ColorRole>> = {
  notResulted: 'textSoft',
  onHold: 'textSoft',
  won: 'success',
  wonReturn: 'success',
  cashedOut: 'success',
  lost: 'danger',
  lostReturn: 'danger',
  returned: 'warning',
  unknown: 'textSoft',
};

const status = (name: string) => `COUPON.BET_CARD.ODD_STATUS_${name}`;

export const outcomeTexts: Readonly<Record<BetOutcomesEnum, string>> = {
  notResulted: status('UNSETTLED'),
  onHold: status('ON_HOLD'),
  won: status('WON'),
  lost: status('LOSE'),
  returned: status('RETURNED'),
  cashedOut: status('CASHED_OUT'),
  wonReturn: status('WON_RETURN'),
  lostReturn: status('LOSE_RETURN'),
  unknown: '',
};

/** The legs of one bet builder are one selection, unless they are all that the bet has. */
function countOf({ events }: BetHistoryModel): number {
  const count = new Set(events.map(({ betBuilderMatchId }, i) => betBuilderMatchId ?? -i)).size;
  return count > 1 ? count : events.length;
}

/** "System 2/4 (4)", "Single". */
export function typeLabel(bet: BetHistoryModel, say: typeof tr): string {
  const { systemMinCount, typeId } = bet;
  const length = countOf(bet);
  const type = BetTypeEnum.values.find((member) => member.type === typeId);
  const name =
    systemMinCount === null
      ? say(type?.nameKey ?? 'COUPON.BET_CARD.UNKNOWN_BET_TYPE')
      : say('COUPON.BET_CARD.SYSTEM', {
          systemMinCount: String(systemMinCount),
          eventsLength: String(length),
        });
  return length > 1 ? `${name} (${length})` : name;
}

/** A row of a card: a sum of money under its name. */
export interface BetFigure {
  label: string;
  amount: number;
  /** A number, and no sum of money. */
  isRatio?: boolean;
}

export interface BetFigures {
  rows: readonly BetFigure[];
  /** The figure that counts most: what the bet may win, or what it has won. A lost bet has none. */
  main: BetFigure | null;
}

const less = (amount: number, part: number): number => Math.max(0, new Big(amount).minus(part).toNumber());

const figure = (name: string, amount: number): BetFigure => ({ label: `COUPON.BET_CARD.${name}`, amount });

/** Where the stake is taxed, more than the stake has left the balance. */
function stakeTax({ amount: stake, stakeTaxAmount: tax, isBonusBet }: BetHistoryModel): BetFigure[] {
  const paid = new Big(stake).plus(tax);
  const row = (name: string, amount: number) => ({ label: `MY_BETS.MY_BET.TAX_ALERT.${name}`, amount });
  return [
    row('TAX', tax),
    { ...row('COEFICIENT', new Big(stake).div(paid).round(2).toNumber()), isRatio: true },
    // A free bet has cost nothing.
    ...(isBonusBet ? [] : [row('GROSS_RATE', paid.toNumber())]),
  ];
}

/** Whether only the profit is won, since the stake wasn't the player's own. A returned bet gives back that stake. */
export const isStakeKept = ({
  isBonusBet,
  isFreeBetMoney,
  isBonusMoney,
  outcome,
}: BetHistoryModel): boolean => outcome !== 'returned' && (isBonusBet || isFreeBetMoney || isBonusMoney);

const { reverseForecast, combinationForecast, combinationTricast } = BetTypeEnum;

/** What the player typed, where the stake covers several orders of the runners. */
function stakePerBet({ typeId, events, amount }: BetHistoryModel): BetFigure[] {
  const places = { [reverseForecast.type]: 2, [combinationForecast.type]: 2, [combinationTricast.type]: 3 };
  const count = ordersCount(events.length, places[typeId] ?? 0);
  if (count < 2) return [];
  const each = new Big(amount).div(count).toNumber();
  return [{ label: 'SPORT.GAME.RACING.FORECAST.BETSLIP.STAKE_PER_BET', amount: each }];
}

/** The legs of a bet builder have one price. */
const oddsTogether = (legs: BetHistoryModel['events']): number => {
  const alone = legs.filter(({ betBuilderPrice }) => !betBuilderPrice).map(({ odds }) => odds);
  const builders = new Map(legs.map(({ gameId, betBuilderPrice }) => [gameId, betBuilderPrice ?? 1]));
  return multipleOdds([...alone, ...builders.values()]);
};

/** What a leg pays. With a line like -0.75 or +0.25, half of the stake can come back, or be lost. */
function paidOddsOf({ outcome, odds }: BetHistoryEventModel): number {
  if (outcome === 'wonReturn') return (odds + 1) / 2;
  return outcome === 'lostReturn' ? 0.5 : odds;
}

/** The odds that the bet pays. Back-ends may go on naming those of all its outcomes once some have been returned. */
export function paidOdds({ typeId, k, events, outcome: end }: BetHistoryModel): number | null {
  // Without one of its legs, a bet builder's price means nothing.
  const returned = events.filter(({ outcome }) => outcome === 'returned').map(({ gameId }) => gameId);
  const counting = events
    .filter(({ gameId }) => !returned.includes(gameId))
    .map((leg) => ({ ...leg, odds: end === 'lost' ? leg.odds : paidOddsOf(leg) }));
  const isReduced =
    typeId === BetTypeEnum.multiple.type &&
    counting.length > 0 &&
    events.some(({ outcome }) => ['returned', 'wonReturn', 'lostReturn'].includes(outcome));
  // Some write the odds rounded in another way.
  return isReduced && k && Math.abs(oddsTogether(events) - k) < 0.02 ? oddsTogether(counting) : k;
}

const isWon = (outcome: BetOutcomesEnum) => outcome === 'won' || outcome === 'wonReturn';

/** What a tax would take of the win. It says nothing of a bet that hasn't won. */
export const possibleTaxOf = ({ outcome, possibleTaxAmount }: BetHistoryModel): number =>
  isOpen(outcome) || isWon(outcome) ? (possibleTaxAmount ?? 0) : 0;

export function figuresOf(bet: BetHistoryModel, showsBonus = Boolean(bet.bonus)): BetFigures {
  const { amount, stakeTaxAmount, remainingStake, outcome, payout, possibleWin, cashedOutAmount, bonus } =
    bet;
  const rows = [figure('BET', amount), ...stakePerBet(bet)];
  if (stakeTaxAmount > 0) rows.push(...stakeTax(bet));
  // Winnings are those of the stake that was left.
  if (remainingStake && remainingStake !== amount && outcome !== 'lost' && outcome !== 'cashedOut') {
    rows.push(figure('REMAINING_STAKE', remainingStake));
  }
  // Some back-ends still name the bonus of a bet that has lost it.
  if (showsBonus && bonus && (isWon(outcome) || isOpen(outcome))) rows.push(figure('BONUS', bonus));
  const cashedOut = cashedOutAmount > 0 ? figure('CASHOUT', cashedOutAmount) : null;
  if (outcome === 'cashedOut')
    return { rows, main: cashedOut ?? (payout ? figure('CASHOUT', payout) : null) };
  if (cashedOut) rows.push(cashedOut);

  if (!isOpen(outcome)) {
    if (!payout) return { rows, main: null };
    const tax = bet.taxAmount ?? possibleTaxOf(bet);
    if (tax > 0) rows.push(figure('TAX_AMOUNT', tax));
    const paid = less(payout, tax);
    // What comes back of a stake is no winnings: a system can win some of its lines, and still cost more than it pays.
    const isGain =
      isWon(outcome) && (isStakeKept(bet) || new Big(remainingStake || amount).plus(stakeTaxAmount).lt(paid));
    return { rows, main: figure(isGain ? 'WON' : 'FINAL_PAYOUT', paid) };
  }
  if (possibleWin === null || isStartingPrice(bet)) return { rows, main: null };
  const tax = possibleTaxOf(bet);
  const label = showsBonus ? 'COUPON.FINAL_POSSIBLE_WINNINGS' : 'COUPON.BET_CARD.POSSIBLE_WINNINGS';
  const win = { label, amount: possibleWin };
  if (tax <= 0) return { rows, main: win };
  return {
    rows: [...rows, win, figure('TAX_AMOUNT', tax)],
    main: figure('NET_WIN', less(possibleWin, tax)),
  };
}
