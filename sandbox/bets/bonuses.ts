import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { money } from '../core/sums';
import type { BetBook } from './bet_book';
import type { Bet, Leg } from './model';
import { type Partner, shareOfWin } from './payout';

const MIN_ODDS = 1.3;
const MOST_LEGS = 20;
/** The least stakes that win an accumulator bonus. In other currencies any stake will do. */
const LEAST_STAKES: Record<string, number> = { EUR: 1 };
/** From so many outcomes on, this many percent of the profit come on top. */
const STEPS: [legs: number, percent: number][] = [
  [4, 5],
  [6, 10],
  [8, 15],
];
const MULTIPLE = 2;

/** The rules of the accumulator bonus, as clients get them. */
export const rules = (): Json[] =>
  STEPS.map(([MinimumSelections, AmountPercent], index) => ({
    BetType: MULTIPLE,
    Basis: 1,
    AmountPercent,
    MinOdds: MIN_ODDS,
    MinimumSelections,
    MaximumSelections: (STEPS[index + 1]?.[0] ?? MOST_LEGS + 1) - 1,
    ExactLosing: 0,
    MinBetOdds: 0,
    IgnoreLowOddSelection: false,
    FreeBetId: null,
    MinBetStakes: {
      MinStakes: Object.entries(LEAST_STAKES).map(([Currency, Amount]) => ({ Currency, Amount })),
    },
    ExcludedSportsbookProfiles: null,
  }));

const oddsOfLeg = ({ ownPrice, price }: Leg): number => ownPrice ?? price ?? MIN_ODDS;
const isLow = (leg: Leg): boolean => oddsOfLeg(leg) < MIN_ODDS;

/** In cents: what a multiple of good outcomes wins beside its odds. Returned stakes don't count. */
export function accumulatorBonus(bet: Bet, partner: Partner): number {
  const legs = bet.legs.filter(({ result }) => result !== 'returned');
  const isPlain = bet.type === MULTIPLE && bet.wallet === 'balance' && !bet.bonus;
  if (!isPlain || legs.some(({ result }) => result === 'lost')) return 0;
  if (bet.multiple) {
    // With a stake returned it isn't the multiple any more that was offered.
    if (legs.length < bet.legs.length) return 0;
    return shareOfWin(bet, partner, bet.multiple);
  }
  const least = LEAST_STAKES[bet.player.profile.currency] ?? 0;
  const counted = legs.filter(({ isBoosted }) => !(isBoosted && partner.leavesOutBoosted));
  if (money(bet.stake) < least || counted.length > MOST_LEGS || counted.some(isLow)) return 0;
  const percent = STEPS.findLast(([least]) => counted.length >= least)?.[1] ?? 0;
  return shareOfWin(bet, partner, { percent, isOfProfit: true }, legs.filter(isLow).map(oddsOfLeg));
}

/** Free bets, boosts and the rules of the accumulator bonus. */
export function enterBonuses({ orbel, accounts }: Sandbox, book: BetBook): void {
  orbel.commands.set('get_sport_bonus_rules', () => ({ details: rules() }));

  orbel.commands.set('get_freebets_for_betslip_v3', (_params, client) => {
    const player = accounts.requirePlayer(client);
    const Currency = player.profile.currency;
    return {
      details: book.bonusesOf(player).map(({ id, amount, amount_percent, maxPayout, maxStake, expires }) => ({
        id,
        expiration_date: expires,
        bet_types: [],
        ...(amount !== undefined && {
          amount,
          freebet_max_payouts: maxPayout ? [{ Currency, MaxAmount: maxPayout }] : [],
        }),
        ...(amount_percent !== undefined && {
          amount_percent,
          boost_max_bet_amounts: maxStake ? [{ Currency, MaxBetAmount: maxStake }] : [],
        }),
      })),
    };
  });
}
