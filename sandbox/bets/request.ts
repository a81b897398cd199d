import type { Player } from '../core/accounts';
import type { Json } from '../core/orbel';
import { cents, exchange, money, readSum } from '../core/sums';
import type { World } from '../line/world';
import { priceTogether, rejectedOf } from './bet_builder';
import { COUNTER_OFFER, checkPrice, isSample, numberOf, readLegs } from './legs';
import type { Bet, Bonus, Funds, Leg } from './model';
import { CHAIN, countLines, factorsOf, foldsOf, oddsOf } from './payout';
import { CODES, Refused, refuse } from './refused';
import { taxOfStake } from './tax';

const MOST_LINES = 20_000;
/** In cents of a euro. */
const MOST_STAKE = 5_000_00;
const MOST_WIN = 50_000_00;
/** The least stake where the partner names none for a currency. */
const LEAST_STAKE = 0.5;

/** The legs of a bet builder have one price, which is worked out here as well. */
export function priceBuilders(world: World, legs: readonly Leg[], accepts = 2): void {
  for (const group of factorsOf(legs).filter(([leg]) => leg?.isBuilderLeg)) {
    const ids = group.map(({ selectionId }) => selectionId);
    if (rejectedOf(world, ids).length > 0) refuse(CODES.notTogether);
    const odds = priceTogether(ids.map((id) => world.find(id)?.selection.price ?? 1));
    for (const leg of group) {
      checkPrice(leg.price ?? 0, odds, accepts);
      if (accepts !== COUNTER_OFFER) leg.price = odds;
    }
  }
}

/** Outcomes of one game go together where their express ids differ, or as a bet builder. */
function checkTogether(legs: readonly Leg[]): void {
  const seen = new Set<string>();
  for (const { isBuilderLeg, gameId, facts } of legs) {
    if (isBuilderLeg) continue;
    const place = `${gameId} ${facts.express_id}`;
    if (seen.has(place)) refuse(CODES.notTogether);
    seen.add(place);
  }
}

/** In cents, for the whole bet. */
export function mostStake(
  bet: Pick<Bet, 'type' | 'systemSize' | 'legs' | 'isEachWay'>,
  currency = 'EUR',
): number {
  const odds = Math.max(1, oddsOf(bet));
  const most = Math.max(LEAST_STAKE * 100, Math.min(MOST_STAKE, Math.floor(MOST_WIN / odds)));
  return exchange(most, 'EUR', currency);
}

/** `stake` and `most` are sums for the whole bet, in cents. */
export function checkStake(partner: Json, stake: number, most: number, currency: string): void {
  const stakes = (partner.min_bet_stakes ?? {}) as Record<string, number>;
  const least = cents(stakes[currency] ?? LEAST_STAKE, currency);
  if (stake >= least && stake <= most) return;
  throw new Refused({
    HasError: true,
    StatusCode: 'ClientBetStakeLimitError',
    Data: { ErrorData: { MinAllowedBetStake: money(least), MaxAllowedBetStake: money(most) } },
  });
}

function checkShape(bet: Pick<Bet, 'type' | 'systemSize' | 'legs' | 'isEachWay'>): void {
  const { length } = factorsOf(bet.legs);
  const [least, most] = foldsOf(bet);
  const isWhole = ![1, 3, 4, 50, 51].includes(bet.type);
  // A line of samples alone could win nothing.
  const isOfSamples = bet.legs.filter(isSample).length >= least;
  const wrong = !length || isOfSamples || least < 1 || least > length || (isWhole && most !== length);
  if (wrong || (bet.type === 1 && length !== 1)) refuse(CODES.typeError);
  if (bet.isEachWay && bet.legs.some(({ eachWay }) => !eachWay)) refuse(CODES.typeError);
  if (countLines(bet) > MOST_LINES) refuse(CODES.tooManyLines);
}

function walletOf(request: Json, bonus: Bonus | null): Funds {
  if (bonus?.amount !== undefined) return 'freeBet';
  if (request.IsFreeBetMoney === true) return 'bonus_money';
  return request.IsBonusMoney === true ? 'sport_bonus' : 'balance';
}

type Reviewed = Pick<Bet, 'player' | 'legs' | 'isSuperBet' | 'isCounterOffer' | 'bonus' | 'stake'>;

/** Only some partners, and some players, bargain with the bookmaker. */
function checkReviewed(world: World, partner: Json, { player, legs, stake, ...bet }: Reviewed): void {
  const { is_super_bet_available, counter_offer_min_amount } = player.profile;
  const isLive = legs.some(({ facts }) => facts.is_live);
  const hasSuperBets = isLive ? partner.is_vidazazi_on_live : partner.is_vidazazi_on_prematch;
  if (bet.isSuperBet && !(hasSuperBets && is_super_bet_available)) refuse(CODES.noSuperBets);
  if ((bet.isSuperBet || bet.isCounterOffer) && bet.bonus) refuse(CODES.bonusOnSuperBet);
  if (!bet.isCounterOffer) return;
  if (isLive || !partner.is_counter_offer_available) refuse(CODES.noCounterOffers);
  if (stake < cents(Number(counter_offer_min_amount))) refuse(CODES.counterOfferTooSmall);
  const most = 100 / (100 - Number(partner.odds_raised_percent ?? 0));
  const isGreedy = ({ selectionId, price, isBuilderLeg }: Leg) =>
    !isBuilderLeg && (price ?? 0) > (world.find(selectionId)?.selection.price ?? 0) * most + 1e-9;
  if (legs.some(isGreedy)) refuse(CODES.oddsTooHigh);
}

/** Reads one bet of "create_bets" and refuses what this back-end doesn't take. The money is still to be moved. */
export function readBet(
  world: World,
  partner: Json,
  player: Player,
  request: Json,
  bonuses: readonly Bonus[],
  old: Bet | undefined,
  credit: number,
): Omit<Bet, 'id'> {
  const acceptType = numberOf(request.AcceptTypeId);
  const legs = readLegs(world, request.Events, acceptType);
  const bonus = bonuses.find(({ id }) => id === request.ClientBonusId) ?? null;
  if (request.ClientBonusId !== undefined && !bonus) refuse(CODES.unknownBonus);
  // A bet that replaces another is paid with what that one is worth, and with what the player adds.
  const { currency } = player.profile;
  const added = old ? readSum(request.AdditionalAmount, currency) : 0;
  const given = bonus?.amount ? cents(bonus.amount, currency) : readSum(request.Amount, currency);
  const stake = old ? credit + added : given;
  const isSuperBet = request.IsVidazAzi === true;
  const isCounterOffer = acceptType === COUNTER_OFFER;
  const bet = {
    player,
    type: numberOf(request.Type),
    systemSize: numberOf(request.SystemMinCount) || 1,
    isEachWay: request.EachWay === true,
    legs,
  };
  checkShape(bet);
  priceBuilders(world, legs, acceptType);
  // Each line of a single holds one outcome: only in other bets must outcomes go together.
  if (bet.type !== 1) checkTogether(legs);

  const isReviewed = isSuperBet || isCounterOffer;
  if (!stake || (request.AdditionalAmount && !added)) refuse(CODES.wrongAmount);
  if (acceptType === -1 && !isSuperBet) refuse(CODES.typeError);
  checkReviewed(world, partner, { ...bet, isSuperBet, isCounterOffer, bonus, stake });
  if (bonus?.maxStake && stake > cents(bonus.maxStake)) refuse(CODES.boostTooLarge);
  checkStake(partner, stake, isReviewed ? Number.POSITIVE_INFINITY : mostStake(bet, currency), currency);
  const wallet = walletOf(request, bonus);
  const sports = legs.map(({ sportId }) => sportId);
  const kind = { isBonusBet: wallet !== 'balance', isChain: bet.type === CHAIN, sports, currency };
  const stakeTax = taxOfStake(stake, kind, partner);
  return {
    ...bet,
    stake: stake - stakeTax,
    remaining: stake - stakeTax,
    stakeTax,
    wallet,
    bonus,
    boostPercent: bonus?.amount_percent ?? 0,
    maxPayout: cents(bonus?.maxPayout ?? 0),
    state: isReviewed ? 'onHold' : 'open',
    isSuperBet,
    isCounterOffer,
    acceptType,
    oddType: numberOf(request.OddType),
    oldBetId: old?.id ?? null,
    placedAt: Math.floor(Date.now() / 1000),
    settledAt: null,
    payout: 0,
    tax: 0,
    cashOuts: [],
    autoCashOut: null,
  };
}
