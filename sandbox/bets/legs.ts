import { EDITION } from '../core/documents';
import type { Json } from '../core/orbel';
import { gameOfSelection, type Selection } from '../line/model';
import type { World } from '../line/world';
import type { Leg } from './model';
import { CODES, refuse } from './refused';

export const COUNTER_OFFER = 3;

export const numberOf = (value: unknown): number =>
  typeof value === 'number' && Number.isFinite(value) ? value : 0;

/**
 * `accepts` says which new prices the player takes: 0 none, 1 higher ones, 2 any. 3 is a counter offer, -1 a super
 * bet: the bookmaker looks at both.
 */
export function checkPrice(wanted: number, current: number, accepts: number): void {
  const isFine =
    [2, -1, COUNTER_OFFER].includes(accepts) || (accepts === 1 ? wanted <= current : wanted === current);
  if (!isFine) refuse(CODES.priceChanged);
}

/** The terms have their times in UTC, though without a mark that says so. */
const isInForce = ({ IsMinCountNotMet, Start, End }: Json): boolean =>
  !IsMinCountNotMet && !(Date.parse(`${Start}Z`) > Date.now()) && !(Date.parse(`${End}Z`) <= Date.now());

/** This partner's own terms go before those of the market. */
function eachWayTerms(info: unknown): Leg['eachWay'] {
  const { EachWayK, EachWayPlace, ManualTerms } = (info ?? {}) as Record<string, unknown>;
  const own = (Array.isArray(ManualTerms) ? (ManualTerms as Json[]) : []).find(
    (terms) => terms.PartnerId === EDITION.siteId && isInForce(terms),
  );
  const [k, places] = own ? [own.ManualEachWayK, own.ManualEachWayPlace] : [EachWayK, EachWayPlace];
  return k ? { k: Number(k), places: Number(places ?? 1) } : null;
}

const GREYHOUNDS = 184;

/** Only horses need a mark for the starting price: greyhounds and the later favourite can always be had at it. */
const hasStartingPrice = ({ type, nonrunner, sp_enabled }: Selection, sportId: number): boolean =>
  !nonrunner && (Boolean(sp_enabled) || sportId === GREYHOUNDS || type === 'Favourite');

/** The ids of samples begin past those of all selections: the selection itself can be on the same slip. */
const FIRST_SAMPLE = 10_000_000_000;
export const sampleOf = (selectionId: number): number => FIRST_SAMPLE + selectionId;
export const isSample = ({ selectionId }: Pick<Leg, 'selectionId'>): boolean => selectionId >= FIRST_SAMPLE;

const factsOf = ({ game, market, selection }: NonNullable<ReturnType<World['find']>>): Leg['facts'] => {
  const { competition } = game;
  const { region } = competition;
  return {
    event_name: selection.name,
    market_name: market.data.name,
    express_id: market.data.express_id,
    base: selection.base,
    team1: game.data.team1_name,
    team2: game.data.team2_name,
    competition_id: competition.data.id,
    competition_name: competition.data.name,
    region_id: region.data.id,
    region_name: region.data.name,
    sport_name: region.sport.data.name,
    sport_index: region.sport.data.alias,
    game_start_date: game.data.start_ts,
    is_live: game.data.type === 1,
  };
};

/** A sample only stands beside the others: whatever becomes of its match, its stake is returned. */
function readSample(world: World, id: number): Leg {
  const found = world.find(id - FIRST_SAMPLE) ?? refuse(CODES.selectionNotFound);
  return {
    selectionId: id,
    marketId: found.market.data.id,
    gameId: id,
    sportId: found.game.competition.region.sport.data.id,
    price: 1,
    eachWay: null,
    isBuilderLeg: false,
    facts: factsOf(found),
    result: 'returned',
    isPlaced: false,
    endedAt: Math.floor(Date.now() / 1000),
  };
}

function readLeg(world: World, event: Json, accepts: number): Leg {
  const id = numberOf(event.SelectionId);
  if (isSample({ selectionId: id })) return readSample(world, id);
  const found = world.find(id);
  if (!found) return refuse(world.games.has(gameOfSelection(id)) ? CODES.selectionNotFound : CODES.matchOver);
  const { game, market, selection } = found;
  const isBuilderLeg = event.BetBuilderMatchId !== undefined;
  const wanted = numberOf(event.Coeficient);
  const { sport } = game.competition.region;
  const isStartingPrice = wanted === -1 && hasStartingPrice(selection, sport.data.id);
  if (game.data.is_blocked) refuse(CODES.matchSuspended);
  if (!market.open) refuse(CODES.marketSuspended);
  if (selection.price <= 1 && !isStartingPrice) refuse(CODES.selectionSuspended);
  if (!isStartingPrice && !isBuilderLeg) checkPrice(wanted, selection.price, accepts);

  const price = isBuilderLeg || accepts === COUNTER_OFFER ? wanted : selection.price;
  return {
    selectionId: id,
    marketId: market.data.id,
    gameId: game.data.id,
    sportId: sport.data.id,
    price: isStartingPrice ? null : price,
    ...(isBuilderLeg && { ownPrice: selection.price }),
    ...(selection.isBoosted === true && { isBoosted: true }),
    eachWay: selection.ew_allowed ? eachWayTerms(market.data.extra_info) : null,
    isBuilderLeg,
    facts: factsOf(found),
    result: null,
    isPlaced: false,
    endedAt: null,
  };
}

export function readLegs(world: World, events: unknown, accepts = 2): Leg[] {
  const list = Array.isArray(events) ? (events as Json[]) : [];
  return list.map((event) => readLeg(world, event, accepts));
}
