/*
 * Turns bets from three back-end formats into one model. A single record reader knows the fields
 * by their history names, and a key function translates these into the names that the source uses.
 * History and gifts go to it directly, as lists; a bet asked for by number is first rewritten into
 * the shape of a gift. What can't be identified becomes null and is left out, so one bad leg or
 * bet doesn't cost the rest.
 */
import { aboveZero, asFlag, asInt, asList, asMap, asNumber, asText, isMap, type JsonMap } from '@/core/json';
import { log } from '@/core/log';
import { now } from '@/core/time/now';
import { readMoment } from '@/core/time/time_system';
import { asWords } from '@/core/words';
import { withoutStart } from '@/line/tables/event_type';
import { BetTypeEnum } from '../bet_types';
import type { BetDetails, BetHistoryEventModel, BetHistoryModel } from './bet_history_model';
import {
  BetOutcomesEnum,
  byCode,
  EventOutcomesEnum,
  eventOutcomeOfState,
  outcomeOfState,
} from './bet_outcomes';

/** Gifts come with the fields of the history, named like classes: "BonusBetAmount". */
const toGiftKey = (key: string) => key.replace(/(^|_)(\w)/g, (_, __, letter: string) => letter.toUpperCase());

/**
 * Gives the name that a history field has in the source at hand: "bonus_bet_amount" stays as it is
 * for the history, and becomes "BonusBetAmount" for gifts.
 */
type Keys = (key: string) => string;

function readLeg(map: JsonMap, at: Keys, isStartingPrice: boolean): BetHistoryEventModel | null {
  const of = (key: string) => map[at(key)];
  const selectionId = asInt(of('selection_id'), null);
  const gameId = asInt(of('game_id'), null);
  // A leg without either id is dropped by the caller, while its bet stays with the legs that could
  // be read.
  if (selectionId === null || gameId === null) return null;
  // The end may be a time still to come, so below it is kept only once the clock has reached it.
  const endedAt = aboveZero(of('game_end_time')) ?? null;
  const odds = asNumber(of('coeficient'));
  return {
    selectionId,
    gameId,
    sportId: aboveZero(of('sport_id')) ?? null,
    regionId: aboveZero(of('region_id')) ?? null,
    odds,
    // Other legs of the same bet may have been taken at a fixed price.
    spEnabled: isStartingPrice && odds <= 0,
    eventName: asWords(of('event_name')),
    marketName: asWords(of('market_name')),
    base: of('base') == null ? null : String(of('base')),
    team1: withoutStart(asWords(of('team1'))),
    team2: asWords(of('team2')),
    competitionName: asWords(of('competition_name')),
    regionName: asWords(of('region_name')),
    sportName: asWords(of('sport_name')),
    gameStartDate: asInt(of('game_start_date')),
    gameEndedAt: endedAt !== null && endedAt * 1000 <= now() ? endedAt : null,
    isLive: asFlag(of('is_live')),
    outcome: byCode(EventOutcomesEnum, of('outcome')) ?? 'notResulted',
    isCalculated: asFlag(of('is_calculated')),
    matchInfo: asWords(of('match_info')),
    gameInfo: asWords(of('game_info'), null),
    order: asNumber(of('order'), null),
    betBuilderMatchId: aboveZero(of('bet_builder_match_id')) ?? null,
    betBuilderPrice: aboveZero(of('bet_builder_price')) ?? null,
  };
}

/**
 * An empty line turns into an empty list, which flatMap removes.
 */
const linesOf = (value: unknown): string[] => asList(value).flatMap((line) => asWords(line) || []);

/** Null for empty ones, which back-ends also write for bets that have outcomes to show. */
function readDetails(value: unknown): BetDetails | null {
  const map = asMap(value);
  const fixture = asWords(map.fixture);
  const description = linesOf(map.description);
  const translations = asList(map.translations).filter(isMap);
  if (!fixture && !description.length && !translations.length) return null;
  return {
    fixture,
    description,
    translations: Object.fromEntries(
      translations.map((own) => [asText(own.culture), linesOf(own.description)]),
    ),
  };
}

/**
 * Fields read through `of` exist in each format under a translated name. Those read straight from
 * `map` are found only under the literal key, so a gift's "CashOut" is not taken for an offer.
 */
function readRecord(map: JsonMap, at: Keys): BetHistoryModel | null {
  const of = (key: string) => map[at(key)];
  const id = asInt(of('id'), null);
  if (id === null) return null;
  const outcome = byCode(BetOutcomesEnum, of('outcome')) ?? 'unknown';
  // Odds of 0 mean none and become null, but -1 is truthy and survives: it marks the starting
  // price, and the legs below depend on it.
  const k = asNumber(of('k')) || null;
  const typeId = asInt(of('type'));
  const events = asList(of('events'))
    .filter(isMap)
    .flatMap((leg) => readLeg(leg, at, k === -1) ?? []);
  // A chain goes from leg to leg in the order in which it was placed.
  if (typeId !== BetTypeEnum.chain.type) events.sort((a, b) => a.gameStartDate - b.gameStartDate);
  // Serves twice: it is the stake where the amount is 0, and together with a bonus id it marks the
  // bet as a bonus bet. Amount 0 and bonus 5 give a stake of 5.
  const bonusStake = asNumber(of('bonus_bet_amount'));
  return {
    id,
    typeId,
    systemMinCount: aboveZero(of('system_min_count')) ?? null,
    events,
    betDetails: readDetails(map.bet_details),
    dateTime: asInt(of('date_time')),
    calcDate: aboveZero(of('calc_date')) ?? null,
    outcome,
    amount: asNumber(of('amount')) || bonusStake,
    remainingStake: asNumber(of('remaining_stake'), null),
    // This list has the same name in gifts.
    cashedOutAmount: asList(map.cashouts_history).reduce<number>(
      (sum, part) => sum + asNumber(asMap(part).cashout_amount),
      0,
    ),
    // Gifts and the bets of others have no offers.
    cashOut: asNumber(map.cash_out, null),
    autoCashOutAmount: aboveZero(of('auto_cash_out_amount')) ?? null,
    k,
    possibleWin: aboveZero(of('possible_win')) ?? null,
    payout: asNumber(of('payout'), null),
    stakeTaxAmount: asNumber(of('stake_tax_amount')),
    taxAmount: asNumber(of('tax_amount'), null),
    possibleTaxAmount: asNumber(of('possible_tax_amount'), null),
    bonus: asNumber(of('bonus'), null),
    isBonusBet: aboveZero(of('client_bonus_id')) !== undefined && bonusStake > 0,
    isFreeBetMoney: asFlag(map.is_free_bet_money),
    isBonusMoney: asFlag(map.is_bonus_money),
    isSuperBet: asFlag(of('is_super_bet')) || asFlag(map.IsVidazAzi),
    isBetBuilder: asFlag(map.is_bet_builder),
    isGift: asFlag(of('is_gift')),
    eachWay: asFlag(of('each_way')),
  };
}

/** The bets of a list, without those that can't be read. */
function readAll(list: unknown, read: (map: JsonMap) => BetHistoryModel | null): BetHistoryModel[] {
  // Entries that aren't maps go before the counting, so the log tells only of maps that the reader
  // gave up on.
  const maps = asList(list).filter(isMap);
  const bets = maps.flatMap((map) => read(map) ?? []);
  if (bets.length < maps.length)
    log('BetHistoryModel', `${maps.length - bets.length} bets could not be read`);
  return bets;
}

export const readHistory = (list: unknown): BetHistoryModel[] =>
  readAll(list, (map) => readRecord(map, (key) => key));

export const readGifts = (list: unknown): BetHistoryModel[] =>
  readAll(list, (map) => readRecord(map, toGiftKey));

/**
 * The model counts in whole seconds, readMoment in milliseconds. A time that can't be read stays
 * null.
 */
const seconds = (text: unknown): number | null => {
  const time = readMoment(text);
  return time === null ? null : Math.round(time / 1000);
};

/** A bet that was asked for by its number. It may be somebody else's. */
export function readBetStatus(map: JsonMap): BetHistoryModel | null {
  // The selection's name may be just a placeholder for a team. Any other name finds no entry here
  // and is shown as it came.
  const sides: Record<string, unknown> = { '{t1}': 'HomeTeamName', '{t2}': 'AwayTeamName' };
  const legs = asList(map.SelectionList).map(asMap);
  // The raw fields are spread first, so that the rewritten ones win. States have other numbers
  // than outcomes, hence the detour by name: state 4 is "won", whose outcome code is 3, and the
  // record reader turns 3 back into "won". Passing the state on unchanged would make state 3, a
  // lost bet, a won one.
  const bet = readRecord(
    {
      ...map,
      Type: map.TypeId,
      DateTime: seconds(map.Created),
      CalcDate: seconds(map.CalcDate),
      Outcome: BetOutcomesEnum[outcomeOfState(asInt(map.StateId))],
      Payout: map.WinAmount,
      K: map.Price,
      BonusBetAmount: map.BonusAmount,
      Events: legs.map((leg) => ({
        ...leg,
        Coeficient: leg.Price,
        EventName: leg[String(sides[asText(leg.DisplaySelectionName)])] ?? leg.DisplaySelectionName,
        MarketName: leg.DisplayMarketName,
        Team1: leg.HomeTeamName,
        Team2: leg.AwayTeamName,
        GameId: leg.MatchId,
        GameStartDate: seconds(leg.StartTime),
        GameEndTime: seconds(leg.EndTime),
        Outcome: EventOutcomesEnum[eventOutcomeOfState(asInt(leg.State))],
        IsCalculated: leg.isCalculated,
      })),
    },
    toGiftKey,
  );
  // These values replace what the record reader made of the same map: a bonus amount may have
  // supplied the stake, but doesn't make this a bonus bet. A bet without an id stays null.
  return bet && { ...bet, currency: asText(map.Currency), isBonusBet: false, autoCashOutAmount: null };
}
