/*
 * Builds the requests behind a booking: one stores the bets of the slip, one fetches a booking by
 * its number, and one asks the line for the games, markets and outcomes it names. These functions
 * only put data together; sending, asking again and reading the answer are left to the callers.
 * The last request is made of ids read from the booking's answer, so it can't go out before that
 * has come.
 */
import Big from 'big.js';
import { currentPrice, isBuilderLeg, nameToSend } from '@/bets/bet_selection';
import { BetTypeEnum } from '@/bets/bet_types';
import { BUILDER_GROUP } from '@/bets/placing/bet_dto';
import type { JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';
import type { BetEventDetailsModel } from '../domain/bet_event_details';
import type { BetItemModel } from '../domain/bet_item';
import type { Selections } from '../domain/selection_list';
import { usesBonusFunds } from '../domain/switchers';
import type { BookingResponseModel } from './booking_response';

/** The odds of all legs of one game together. */
export function builderPrice(legs: Selections): number {
  // A combined coefficient on any leg goes before the product, and the first one found counts for
  // all. Without one the prices are multiplied, a missing price counting as 1: legs at 2 and 1.5
  // give 3.
  const [together] = legs.flatMap(({ betBuilderCombinedCoefficient: odds }) => odds ?? []);
  return together ?? legs.reduce((product, leg) => product * (currentPrice(leg) ?? 1), 1);
}

function toSelection(selection: BetEventDetailsModel, selections: Selections): JsonMap {
  const { eventId, gameId } = selection;
  // Without a current price -1 goes out, which `readSelection` takes for a booking at the starting
  // price.
  const price = currentPrice(selection) ?? -1;
  if (!isBuilderLeg(selection)) return { SelectionId: eventId, Price: price };
  // These legs include the selection itself, so all legs of a game carry the same
  // `BetBuilderPrice`. `readBookingEvents` drops the price of a group whose legs disagree.
  const legs = selections.filter((other) => isBuilderLeg(other) && other.gameId === gameId);
  return {
    SelectionId: eventId,
    BetBuilderMatchId: gameId,
    SelectionName: nameToSend(selection),
    BetBuilderPrice: builderPrice(legs),
    Price: price,
  };
}

/** The player's own money, as they typed it: a booking knows neither bonuses nor bets each way. */
function amountOf({ calculation, odds, draft, bonus }: BetItemModel): number {
  if (usesBonusFunds(draft.switchers) || bonus?.switcherType === 'freeBetSwitcher') return 0;
  // An each-way total of 20 is booked as 10.
  return odds.isEachWay ? new Big(calculation.totalAmount).div(2).toNumber() : calculation.totalAmount;
}

/** Keeps the bets under a number, by which anybody can look them up. */
export const bookBets = (bets: readonly BetItemModel[]): OrbelRequest => ({
  command: 'create_bet_book_v2',
  params: {
    bets: bets.map((bet) => {
      // `SystemMinCount` goes out for a system with a `maxFold` above 0; otherwise `false` is
      // spread, which adds no key.
      const { betType, selections, maxFold, isBuilderGroup } = bet;
      return {
        BetType: isBuilderGroup ? BUILDER_GROUP : betType.type,
        Amount: amountOf(bet),
        Selections: selections.map((selection) => toSelection(selection, selections)),
        ...(betType.type === BetTypeEnum.system.type && maxFold > 0 && { SystemMinCount: maxFold }),
      };
    }),
  },
  rid: 'CREATE_BET_BOOK_V2',
});

export const getBookingById = (id: string): OrbelRequest => ({
  command: 'get_booking_by_id_v2',
  params: { booking_id: id },
  rid: 'GET_BOOKING_BY_ID_V2',
});

const GAME = [
  ...['id', 'sport_alias', 'team1_name', 'team2_name', 'is_live', 'start_ts'],
  ...['#region:id', '#region:name', '#competition:id', '#competition:name'],
];

/** Names and prices, which a booking doesn't hold. */
export const getBookingEvents = ({ matchIds, marketIds, eventIds }: BookingResponseModel): OrbelRequest => ({
  command: 'get',
  params: {
    source: 'betting',
    what: {
      game: GAME,
      market: ['id', 'name', 'type', 'express_id'],
      event: ['id', 'price', 'type', 'type_1', 'name', 'base', 'type_id', 'sp_enabled', 'nonrunner'],
    },
    where: {
      game: { id: { '@in': matchIds } },
      market: { id: { '@in': marketIds } },
      event: { id: { '@in': eventIds } },
    },
    subscribe: false,
  },
  rid: 'GET_BOOKING_BY_ID_V2_events',
});
