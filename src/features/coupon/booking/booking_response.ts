import { BetTypeEnum } from '@/bets/bet_types';
import { BUILDER_GROUP } from '@/bets/placing/bet_dto';
import { PartnerConfig } from '@/core/config/partner_config';
import { asFlag, asInt, asList, asMap, asNumber, asText, isMap, type JsonMap, mapsIn } from '@/core/json';
import { sidesText } from '@/core/language/sides';
import { asWords } from '@/core/words';
import { readPrice } from '@/line/event_model';
import { type EventTypeEnum, getEventType, withoutStart } from '@/line/tables/event_type';
import { readTitle, withTeams } from '../data/read_selection';

interface BookedSelection {
  eventId: number;
  gameId: number;
  marketId: number;
  /** The game of the bet builder that it is a leg of. */
  builderGameId: number | null;
  builderPrice: number | null;
  sportId: number;
  /** Whether it was booked at the starting price. Not every back-end tells. */
  isAtStart: boolean;
}

/** One bet as it was booked. */
export interface BookingBet {
  /** The first type with the booked number: a treble shares that of any other multiple. */
  betType: BetTypeEnum;
  isBuilder: boolean;
  /** The stake of all its lines together. */
  amount: number;
  systemMinCount: number;
  selections: readonly BookedSelection[];
}

export interface BookingResponseModel {
  bets: readonly BookingBet[];
  matchIds: readonly number[];
  marketIds: readonly number[];
  eventIds: readonly number[];
}

/** A booked outcome as the line has it now. */
export interface BookingEvent {
  eventId: number;
  gameId: number;
  marketId: number | null;
  regionId: number | null;
  startTs: number | null;
  matchName: string;
  marketName: string | null;
  /** Null while betting on the outcome is paused: the line has its match then, and nothing that names the outcome. */
  selectionName: string | null;
  base: string | null;
  eventTypeEnum: EventTypeEnum;
  price: number | null;
  isBetBuilderEvent: boolean;
  betBuilderPrice: number | null;
}

/** Ids come as numbers and as texts. */
const readId = (value: unknown): number => asInt(Number(value ?? 0));

/** The back-end writes its keys in two ways: "selection_id" and "SelectionId". */
function field(map: JsonMap, name: string): unknown {
  const capitalised = name.replace(/(?:^|_)([a-z])/g, (_, letter: string) => letter.toUpperCase());
  return map[name] ?? map[capitalised];
}

function readSelection(map: JsonMap, isGroup: boolean): BookedSelection | null {
  const eventId = readId(field(map, 'selection_id') ?? map.event_id);
  if (eventId < 1) return null;
  const builderId = readId(field(map, 'bet_builder_match_id'));
  const isLeg = isGroup || builderId > 0;
  const price = asNumber(field(map, 'bet_builder_price'));
  const gameId = readId(field(map, 'match_id')) || builderId;
  return {
    eventId,
    gameId,
    marketId: readId(field(map, 'market_id')),
    builderGameId: isLeg ? builderId || gameId : null,
    builderPrice: isLeg && price > 0 ? price : null,
    sportId: readId(field(map, 'sport_id')),
    isAtStart: asNumber(field(map, 'price')) === -1,
  };
}

function readBet(map: JsonMap): BookingBet {
  const type = readId(field(map, 'bet_type'));
  const isBuilder = type === BUILDER_GROUP;
  return {
    betType: (!isBuilder && BetTypeEnum.values.find((own) => own.type === type)) || BetTypeEnum.single,
    isBuilder,
    amount: asNumber(field(map, 'amount')),
    systemMinCount: readId(field(map, 'system_min_count')),
    selections: asList(field(map, 'selections'))
      .filter(isMap)
      .map((selection) => readSelection(selection, isBuilder))
      .filter((selection) => selection !== null),
  };
}

const unique = (ids: readonly number[]): number[] => [...new Set(ids)].filter((id) => id > 0);

/** The bet that speaks for all where the slip has every kind at once: one with a stake, else the largest. */
export const mainBet = <B extends { selections: readonly unknown[] }>(
  bets: readonly B[],
  stakeOf: (bet: B) => number,
): B | undefined => {
  const most = Math.max(...bets.map(({ selections }) => selections.length));
  return bets.find((bet) => stakeOf(bet) > 0) ?? bets.find(({ selections }) => selections.length === most);
};

/** Null where the booking names nothing that could be looked up. */
export function readBooking(data: JsonMap): BookingResponseModel | null {
  const details = asMap(data.details);
  const bets = asList(details.bets).filter(isMap).map(readBet);
  const selections = bets.flatMap((bet) => bet.selections);
  const booking = {
    bets,
    matchIds: unique(asList(details.match_ids).map(readId)),
    marketIds: unique(selections.map(({ marketId }) => marketId)),
    eventIds: unique(selections.map(({ eventId }) => eventId)),
  };
  const isWhole = booking.matchIds.length && booking.marketIds.length && booking.eventIds.length;
  return isWhole ? booking : null;
}

function readKind(event: JsonMap, { sportId, isAtStart }: BookedSelection): EventTypeEnum {
  const offered = getEventType({
    type: asText(event.type),
    name: asText(event.name),
    sportId,
    spEnabled: asFlag(event.sp_enabled),
    isNonRunner: asFlag(event.nonrunner),
    price: readPrice(event.price),
  });
  // A flag in place of a price says, too, that the price is only made at the start.
  const isMadeAtStart = isAtStart || typeof event.price === 'boolean';
  return isMadeAtStart && offered === 'regular' ? 'startingPrice' : offered;
}

export const isPaused = ({ selectionName }: BookingEvent): boolean => selectionName === null;

/** The odds of one outcome, or of the legs of one bet builder together; null while betting on one of them is paused. */
export const priceOf = (group: readonly BookingEvent[]): number | null =>
  group.some(isPaused)
    ? null
    : (group[0]?.betBuilderPrice ?? group.reduce((product, { price }) => product * (price ?? 0), 1));

/** The booked outcomes whose game the line still has. */
export function readBookingEvents({ bets, eventIds }: BookingResponseModel, data: JsonMap): BookingEvent[] {
  const booked = new Map(bets.flatMap((bet) => bet.selections).map((own) => [own.eventId, own]));
  const togetherIn = (gameId: number | null): number | null => {
    const prices = new Set(
      [...booked.values()]
        .filter(({ builderGameId }) => builderGameId === gameId)
        .flatMap(({ builderPrice }) => builderPrice ?? []),
    );
    return prices.size === 1 ? ([...prices][0] ?? null) : null;
  };
  const games = mapsIn(asMap(data.data).game ?? data.game);
  const offered = new Map(
    games.flatMap((game) =>
      mapsIn(game.market).flatMap((market) =>
        mapsIn(market.event).map((event) => [readId(event.id), { game, market, event }] as const),
      ),
    ),
  );
  return eventIds.flatMap((eventId) => {
    const own = booked.get(eventId);
    const { game, market, event } = offered.get(eventId) ?? {
      game: games.find(({ id }) => readId(id) === own?.gameId),
    };
    if (!own || !game) return [];
    const isBetBuilderEvent =
      own.builderGameId !== null && PartnerConfig.isInHouseBetBuilderAvailableFor(own.sportId);
    const eventTypeEnum = event ? readKind(event, own) : own.isAtStart ? 'startingPrice' : 'regular';
    return {
      eventId,
      eventTypeEnum,
      gameId: readId(game.id),
      marketId: readId(market?.id) || own.marketId || null,
      regionId: asInt(asMap(game.region).id, null),
      startTs: asInt(game.start_ts, null),
      matchName: sidesText(withoutStart(asWords(game.team1_name)), asWords(game.team2_name)),
      marketName: withTeams(market?.name, game),
      selectionName: readTitle(event, game),
      base: asText(event?.base, null),
      price: eventTypeEnum !== 'regular' ? -1 : event ? readPrice(event.price) || null : null,
      isBetBuilderEvent,
      betBuilderPrice: isBetBuilderEvent ? togetherIn(own.builderGameId) : null,
    };
  });
}
