/*
 * Follows raw answers of the line into the selection that the player sees. A small tree is built
 * with a few fields changed, updateFromLine lays it over what was known, and joinSelection
 * combines the result with the outcome as it was taken. The last test reads a ready-made bet from
 * its map.
 */
import { expect, it } from 'vitest';
import { BetTypeEnum } from '@/bets/bet_types';
import type { JsonMap } from '@/core/json';
import { GREYHOUNDS } from '@/line/game_facts';
import { joinSelection, NO_FACTS } from '../domain/bet_event_details';
import { spacedTitle } from '../domain/spaced_title';
import { readPredefinedBet } from '../multiples/read_predefined_bet';
import { readTap } from '../shared/odd_tap';
import { updateFromLine } from './read_selection';

/**
 * The values are chosen to show conversions: type P2 picks team2_id as the team, the text '12'
 * becomes a number, and 1.7 keeps only its whole part, 1.
 */
const event = { id: 3, name: 'Team 1 Win', base: -1.5, type: 'P2', price: 2, type_id: '12', home_value: 1.7 };
const game = { id: 1, team1_name: 'Lions', team2_name: 'Bears', team2_id: 8, start_ts: 100 };
/**
 * Nests the fixtures as the line does, sport over game over market over event, each under a key.
 * Passing null for eventFields leaves the market without an outcome, while an empty object leaves
 * the outcome as it is.
 */
const tree = (gameFields: JsonMap = {}, eventFields: JsonMap | null = {}, sportId = 1): JsonMap => {
  const events = eventFields && { 3: { ...event, ...eventFields } };
  const market = {
    id: 2,
    name: 'Team 2 Winner',
    express_id: 4,
    extra_info: { EachWayK: 4 },
    event: events ?? {},
  };
  return { sport: { 1: { id: sportId, game: { 1: { ...game, ...gameFields, market: { 2: market } } } } } };
};
/**
 * Facts known before the line answers. The tree names neither region nor team1_reg_name, so these
 * two must survive.
 */
const tapped = { ...NO_FACTS, regionName: 'Spain', team1RegName: 'L.' };
/**
 * Taken at 1.8 while the line says 2, so that the two prices can be told apart.
 */
const { taken } = readTap({ eventId: 3, gameId: 1, marketId: null, price: 1.8 });
const onSlip = (line: JsonMap) => joinSelection(taken, updateFromLine(tapped, line));

it('takes over what the line says, and keeps what it leaves out', () => {
  // "Team 1" and "Team 2" in the names give way to Lions and Bears, and the base goes in brackets
  // behind the title.
  expect(onSlip(tree())).toMatchObject({
    isLoading: false,
    broken: false,
    title: 'Lions Win(-1.5)',
    marketName: 'Bears Winner',
    // The price at which the outcome was taken stays.
    price: 1.8,
    newPrice: 2,
    sportId: 1,
    marketId: 2,
    teamId: 8,
    expressId: 4,
    typeId: 12,
    homeValue: 1,
    regionName: 'Spain',
    team1RegName: 'L.',
    marketExtraInfoModel: { eachWayK: 4 },
  });
  // Only the title that the player reads has a blank, and a mark that keeps the sign before its number.
  expect(spacedTitle('Lions Win(-1.5)')).toBe('Lions Win (\u200e-1.5)');
});

// Each row changes one thing. A blocked game is broken, and isBlocked tells whether it may come
// back: true for a paused match, false for a live race. With no event and markets_count 0 a game
// counts as closed too. A price of false means one made at the start and reads as -1, whereas 0, 1
// and null give no price. A name inside region wins over region_name.
it.each<[string, JsonMap, object]>([
  ['a blocked game', tree({ is_blocked: 1 }), { broken: true }],
  ['a match that is paused', tree({ is_blocked: 1, is_live: 1 }), { broken: true, isBlocked: true }],
  [
    'a race that runs',
    tree({ is_blocked: 1, is_live: 1 }, {}, GREYHOUNDS),
    { broken: true, isBlocked: false },
  ],
  [
    'a match whose markets are all away, as after a goal',
    { sport: { 1: { game: { 1: { ...game, markets_count: 0 } } } } },
    { broken: true, isBlocked: true },
  ],
  ['a free game', tree({ is_blocked: 0 }), { broken: false }],
  ['an outcome that is gone', tree({}, null), { broken: true, price: 1.8, title: null }],
  ['a game that is gone', { sport: {} }, { broken: true, isLoading: false }],
  ['nothing', {}, { broken: true }],
  ['a flag as a free game', tree({ is_blocked: false }), { broken: false }],
  ['a price made at the start', tree({}, { price: false }), { newPrice: -1, broken: true }],
  ['a price that is withdrawn', tree({}, { price: 0 }), { newPrice: null, broken: true }],
  ['a price that wins nothing', tree({}, { price: 1 }), { newPrice: null, broken: true }],
  ['an outcome without a price', tree({}, { price: null }), { newPrice: null, broken: true }],
  ['a game for singles only', tree({ express_min_len: 1 }), { chainingNotAllowed: true }],
  [
    'names beside the game',
    tree({ region_name: 'Peru', league_name: 'Cup' }),
    { regionName: 'Peru', competitionName: 'Cup' },
  ],
  [
    'names within it',
    tree({ region: { id: 5, name: 'Peru' }, region_name: 'x' }),
    { regionId: 5, regionName: 'Peru' },
  ],
  ['an empty line', tree({}, { name: 'Draw', base: '' }), { title: 'Draw' }],
  ['a field of a wrong type', tree({ start_ts: 'soon' }, { price: 'x' }), { startTs: null, newPrice: null }],
])('reads %s', (_, line, expected) => {
  expect(onSlip(line)).toMatchObject(expected);
});

// What counts here is sp_enabled, not the price: with price 0 the horse can still be bet on, and
// with sp_enabled 0 it can't, though the fixture's price of 2 stands. A non-runner is out in
// either case.
it.each([
  [{ sp_enabled: 1, price: 0 }, false],
  [{ sp_enabled: 0 }, true],
  [{ sp_enabled: 1, nonrunner: 1 }, true],
])('a horse that was taken at its starting price, with %j: not available is %s', (fields, broken) => {
  const tap = { eventId: 3, gameId: 1, marketId: null, price: -1, eventTypeEnum: 'startingPrice' } as const;
  const facts = updateFromLine(tapped, tree({}, fields));
  expect(joinSelection(readTap(tap).taken, facts).broken).toBe(broken);
});

it('reads a predefined multiple, and none that lacks a part', () => {
  const Selections = [{ SelectionId: 3, MatchId: 1, MarketId: 2, SportId: 1 }];
  // No bet type has the number 99, so a multiple is expected.
  const map = { Id: 7, Order: 2, Name: 'Derby', BetType: 99, BonusPercent: 5, Selections };
  expect(readPredefinedBet(map)).toMatchObject({
    betId: '7',
    betType: BetTypeEnum.multiple,
    order: 2,
    predefined: { id: '7', bonusPercent: 5 },
    selections: [{ taken: { eventId: 3, gameId: 1, price: null }, known: { marketId: 2 } }],
  });
  const odd = [{}, { ...map, Id: null }, { ...map, Selections: [...Selections, { SelectionId: 'x' }] }];
  expect(odd.map(readPredefinedBet)).toEqual([null, null, null]);
});
