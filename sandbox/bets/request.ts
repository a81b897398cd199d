import type { Player } from '../core/accounts';
import { EDITION } from '../core/documents';
import type { Json } from '../core/orbel';
import { gameOfSelection } from '../line/model';
import type { World } from '../line/world';
import { priceTogether } from './bet_builder';
import { type Bet, cents, type Leg, type Wallet } from './model';
import { countLines, factorsOf, foldsOf, oddsOf } from './payout';

/** Why a bet isn't taken, in the protocol's words. */
export class Refused extends Error {
  constructor(readonly answer: Json) {
    super(JSON.stringify(answer));
  }
}

const refuse = (result: number): never => {
  throw new Refused({ result });
};

const CODES = {
  typeError: 1125,
  wrongAmount: 1109,
  priceChanged: 1800,
  marketSuspended: 2033,
  matchSuspended: 2036,
  selectionNotFound: 2075,
  selectionSuspended: 2077,
  matchOver: 2094,
  notTogether: 2613,
  tooManyLines: 3042,
  noBalance: 20,
};

const MOST_LINES = 20_000;
const MOST_STAKE = 5_000_00;
const MOST_WIN = 50_000_00;
const LEAST_STAKE = 50;

export interface Bonus {
  id: number;
  amount?: number;
  amount_percent?: number;
  /** What a free bet can win, and what a boost works on, at most. */
  maxPayout?: number;
  maxStake?: number;
}

const numberOf = (value: unknown): number =>
  typeof value === 'number' && Number.isFinite(value) ? value : 0;

/** 0 none, 1 higher ones, 2 any; 3 is a counter offer, -1 a super bet, and both are looked at by people. */
function checkPrice(wanted: number, current: number, accepts: number): void {
  const isFine =
    accepts === 2 ||
    accepts === -1 ||
    (accepts === 0 ? wanted === current : wanted <= current || accepts === 3);
  if (!isFine) refuse(CODES.priceChanged);
}

/** This partner's own terms go before those of the market. */
function eachWayTerms(info: unknown): Leg['eachWay'] {
  const { EachWayK, EachWayPlace, ManualTerms } = (info ?? {}) as Record<string, unknown>;
  const own = (Array.isArray(ManualTerms) ? (ManualTerms as Json[]) : []).find(
    ({ PartnerId }) => PartnerId === EDITION.siteId,
  );
  const [k, places] = own ? [own.ManualEachWayK, own.ManualEachWayPlace] : [EachWayK, EachWayPlace];
  return k ? { k: Number(k), places: Number(places ?? 1) } : null;
}

function readLeg(world: World, event: Json, accepts: number): Leg {
  const id = numberOf(event.SelectionId);
  const found = world.find(id);
  if (!found) return refuse(world.games.has(gameOfSelection(id)) ? CODES.selectionNotFound : CODES.matchOver);
  const { game, market, selection } = found;
  const isBuilderLeg = event.BetBuilderMatchId !== undefined;
  const wanted = numberOf(event.Coeficient);
  const isStartingPrice = wanted === -1 && Boolean(selection.sp_enabled);
  if (game.data.is_blocked) refuse(CODES.matchSuspended);
  if (!market.open) refuse(CODES.marketSuspended);
  if (selection.price <= 1 && !isStartingPrice) refuse(CODES.selectionSuspended);
  if (!isStartingPrice && !isBuilderLeg) checkPrice(wanted, selection.price, accepts);

  const { competition } = game;
  const price = isBuilderLeg || accepts === 3 ? wanted : selection.price;
  return {
    selectionId: id,
    marketId: market.data.id,
    gameId: game.data.id,
    sportId: competition.region.sport.data.id,
    price: isStartingPrice ? null : price,
    eachWay: selection.ew_allowed ? eachWayTerms(market.data.extra_info) : null,
    isBuilderLeg,
    facts: {
      event_name: selection.name,
      market_name: market.data.name,
      express_id: market.data.express_id,
      base: selection.base,
      team1: game.data.team1_name,
      team2: game.data.team2_name,
      competition_id: competition.data.id,
      competition_name: competition.data.name,
      region_id: competition.region.data.id,
      region_name: competition.region.data.name,
      sport_name: competition.region.sport.data.name,
      sport_index: competition.region.sport.data.alias,
      game_start_date: game.data.start_ts,
      is_live: game.data.type === 1,
    },
    result: null,
    isPlaced: false,
    endedAt: null,
  };
}

/** The legs of a bet builder have one price, which is worked out here as well. */
function checkBuilders(world: World, legs: readonly Leg[], accepts: number): void {
  for (const group of factorsOf(legs).filter(([leg]) => leg?.isBuilderLeg)) {
    if (new Set(group.map(({ marketId }) => marketId)).size < group.length) refuse(CODES.notTogether);
    const odds = priceTogether(group.map(({ selectionId }) => world.find(selectionId)?.selection.price ?? 1));
    for (const leg of group) {
      checkPrice(leg.price ?? 0, odds, accepts);
      if (accepts !== 3) leg.price = odds;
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
export function mostStake(bet: Pick<Bet, 'type' | 'systemSize' | 'legs' | 'isEachWay'>): number {
  const odds = Math.max(1, oddsOf(bet));
  return Math.max(LEAST_STAKE, Math.min(MOST_STAKE, Math.floor(MOST_WIN / odds)));
}

function checkShape(bet: Pick<Bet, 'type' | 'systemSize' | 'legs' | 'isEachWay'>): void {
  const { length } = factorsOf(bet.legs);
  const [least, most] = foldsOf(bet);
  const isWhole = ![1, 3, 4, 50, 51].includes(bet.type);
  const wrong = !length || least < 1 || least > length || (isWhole && most !== length);
  if (wrong || (bet.type === 1 && length !== 1)) refuse(CODES.typeError);
  if (countLines(bet) > MOST_LINES) refuse(CODES.tooManyLines);
}

export function readLegs(world: World, events: unknown, accepts = 2): Leg[] {
  const list = Array.isArray(events) ? (events as Json[]) : [];
  return list.map((event) => readLeg(world, event, accepts));
}

function walletOf(request: Json, bonus: Bonus | undefined): Wallet {
  if (bonus?.amount !== undefined) return 'freeBet';
  if (request.IsFreeBetMoney === true) return 'bonus_money';
  return request.IsBonusMoney === true ? 'sport_bonus' : 'balance';
}

/** Reads one bet of "create_bets" and refuses what this back-end doesn't take. The money is still to be moved. */
export function readBet(
  world: World,
  player: Player,
  request: Json,
  bonuses: readonly Bonus[],
  old: Bet | undefined,
  credit: number,
): Omit<Bet, 'id'> {
  const acceptType = numberOf(request.AcceptTypeId);
  const legs = readLegs(world, request.Events, acceptType);
  const bonus = bonuses.find(({ id }) => id === request.ClientBonusId);
  if (request.ClientBonusId !== undefined && !bonus) refuse(2046);
  // A bet that replaces another is paid with what that one is worth, and with what the player adds.
  const added = old ? cents(numberOf(request.AdditionalAmount)) : 0;
  const stake = old ? credit + added : cents(bonus?.amount ?? numberOf(request.Amount));
  const isSuperBet = request.IsVidazAzi === true;
  const isCounterOffer = acceptType === 3;
  const bet = {
    player,
    type: numberOf(request.Type),
    systemSize: numberOf(request.SystemMinCount) || 1,
    isEachWay: request.EachWay === true,
    legs,
  };
  checkShape(bet);
  checkBuilders(world, legs, acceptType);
  // Each line of a single holds one outcome: only the others must go together.
  if (bet.type !== 1) checkTogether(legs);

  const most = mostStake(bet);
  const isReviewed = isSuperBet || isCounterOffer;
  if (stake <= 0 || added < 0) refuse(CODES.wrongAmount);
  if (stake < LEAST_STAKE || (stake > most && !isReviewed)) {
    throw new Refused({
      HasError: true,
      StatusCode: 'ClientBetStakeLimitError',
      Data: { ErrorData: { MinAllowedBetStake: LEAST_STAKE / 100, MaxAllowedBetStake: most / 100 } },
    });
  }
  const wallet = walletOf(request, bonus);
  return {
    ...bet,
    ...{
      stake,
      remaining: stake,
      wallet,
      bonusId: bonus?.id ?? null,
      boostPercent: bonus?.amount_percent ?? 0,
    },
    maxPayout: cents(bonus?.maxPayout ?? 0),
    state: isReviewed ? 'onHold' : 'open',
    ...{
      isSuperBet,
      isCounterOffer,
      acceptType,
      oddType: numberOf(request.OddType),
      oldBetId: old?.id ?? null,
    },
    placedAt: Math.floor(Date.now() / 1000),
    ...{ settledAt: null, payout: 0, tax: 0, cashOuts: [], autoCashOut: null },
  };
}

export const NO_BALANCE = { result: CODES.noBalance };
