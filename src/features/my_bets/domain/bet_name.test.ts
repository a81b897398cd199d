/*
 * Runs made-up legs through betName and marketIn. Both get a small say function that echoes its
 * arguments, so the expected texts don't hang on any translations.
 */
import { expect, it } from 'vitest';
import type { BetHistoryEventModel, BetHistoryModel } from '@/bets/record/bet_history_model';
import { betName, marketIn } from './bet_name';

const leg = (gameId: number, fields = {}) =>
  ({
    gameId,
    team1: 'Rovers',
    team2: 'Vale',
    marketName: 'Result',
    eventName: 'W1',
    base: null,
    ...fields,
  }) as BetHistoryEventModel;
/**
 * Local time, in seconds: matchOf adds a day of 86,400 to such values.
 */
const seconds = (day: number, hour: number) => new Date(2027, 0, day, hour, 35).getTime() / 1000;
/**
 * The bet below is placed on the 3rd at 14:35. A race on the 3rd starts an hour later, within a
 * day, so its name has the time; one on the 9th is named without it.
 */
const runner = (day: number) =>
  leg(1, { sportId: 31, team1: 'Fenncombe', team2: '', gameStartDate: seconds(day, 15) });
const say = (_: string, { match, count }: Record<string, string | number> = {}) =>
  `${match} and ${count} more`;

it.each([
  ['a single', [leg(1)], 'Rovers - Vale, Result: Rovers'],
  ['a line', [leg(1, { eventName: 'Over', base: '2.5' })], 'Rovers - Vale, Result: Over (2.5)'],
  [
    'a whole handicap',
    [leg(1, { team1: 'Vale 1921', base: '1' })],
    'Vale 1921 - Vale, Result: Vale 1921 (1)',
  ],
  [
    'a line in the name',
    [leg(1, { eventName: 'W1 (-1)', base: '-1' })],
    'Rovers - Vale, Result: Rovers (-1)',
  ],
  ['a multiple', [leg(1), leg(2), leg(3)], 'Rovers - Vale and 2 more'],
  ['several outcomes of one match', [leg(1), leg(1)], 'Rovers - Vale'],
  ['a forecast', [runner(3), runner(3)], '15:35 Fenncombe'],
  ['a bet on the winner of a meeting', [runner(9)], 'Fenncombe, Result: Fenncombe'],
  ['a bet of the partner’s builder', [], 'Vale v Rovers'],
])('names %s', (_, events, name) => {
  const betDetails = { fixture: 'Vale v Rovers' };
  const bet = { events, betDetails, dateTime: seconds(3, 14) } as unknown as BetHistoryModel;
  // betName wraps its parts in invisible direction marks, which would make the comparison fail.
  expect(betName(bet, say).replace(/[\u2068\u2069]/g, '')).toBe(name);
});

it.each([
  ['a multiple', 2, ['Result', 'Result']],
  ['a straight tricast', 43, ['1_ST', '2_ND']],
  ['a combination tricast', 44, ['', '']],
])('says for each outcome of %s what was bet on', (_, typeId, markets) => {
  // Two objects, though equal: marketIn finds the place by identity, so one object used twice
  // would be first both times.
  const events = [leg(1), leg(1)];
  // The fourth part of the key is the place: "RACING.FORECAST.BET_TYPE.2_ND.TITLE" gives "2_ND".
  const say = (key: string) => key.split('.')[3] ?? '';
  expect(events.map((own) => marketIn({ typeId, events }, own, say))).toEqual(markets);
});
