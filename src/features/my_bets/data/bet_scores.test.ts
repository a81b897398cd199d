/*
 * Checks how `BetScores` makes a line of text out of live game data, and when it asks for the
 * result of a match. `ScriptedOrbel` stands in for the connection: a test follows game ids, feeds
 * data for them and reads back the text. Results go the other way round, as `loadResults` asks
 * first and the test then answers. The small builders below make pieces of a game's data, which
 * the cases join by spreading.
 */
import { expect, it } from 'vitest';
import type { BetHistoryEventModel } from '@/bets/record/bet_history_model';
import type { JsonMap } from '@/core/json';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { now } from '@/core/time/now';
import { BetScores } from './bet_scores';

/**
 * Game 7 unless a test says otherwise, the id under which the games are fed.
 */
const leg = (fields: Partial<BetHistoryEventModel>) =>
  ({ gameId: 7, sportId: 1, ...fields }) as BetHistoryEventModel;

/**
 * The scores are strings, as is the clock, which is empty where a case has none.
 */
const score = (score1: string, score2: string, current_game_state: string, current_game_time = '') => ({
  info: { score1, score2, current_game_state, current_game_time },
});
/**
 * Numbers the sets from 1: `sets([20, 19], [10, 10])` gives `score_set1` with 20 and 19, and
 * `score_set2` with 10 and 10.
 */
const sets = (...all: [number, number][]) => ({
  stats: Object.fromEntries(
    all.map(([team1_value, team2_value], i) => [`score_set${i + 1}`, { team1_value, team2_value }]),
  ),
});
const note = (text_info: string) => ({ text_info });

// Each case has a name, the sport, the game's data and the expected text. The number in 'set2'
// becomes the 2 of the period; the clock keeps '90+3', cuts '67:23' to 67 and drops '-1'. Cricket
// adds up its innings, 187 + 0 and 0 + 45, and leaves the 1:0 aside. A note replaces the score
// only if it is a score line itself.
it.each<[string, number, JsonMap, string]>([
  ['a race', 31, score('', '', 'started'), ''],
  ['a match to come', 1, { ...score('0', '0', 'notstarted'), ...note('0 : 0') }, ''],
  ['a match that is late to begin', 4, score('0', '0', 'set0'), ''],
  [
    'basketball',
    3,
    { ...score('30', '29', 'set2', '9'), ...sets([20, 19], [10, 10]) },
    "30:29, 2 QUARTER 9'",
  ],
  ['added time', 1, score('1', '0', 'set2', '90+3'), "1:0, 2 FOOTBALL_HALF 90+3'"],
  ['a clock with seconds', 1, score('1', '0', 'set2', '67:23'), "1:0, 2 FOOTBALL_HALF 67'"],
  ['a clock that has gone', 1, score('1', '0', 'set2', '-1'), '1:0, 2 FOOTBALL_HALF'],
  ['tennis in its first set', 4, { ...score('0', '0', 'set1'), ...sets([5, 4]) }, '0:0 (5:4)'],
  [
    'cricket, by its innings',
    19,
    { ...score('1', '0', 'set2'), ...sets([187, 0], [0, 45]) },
    '187:45, 2 INNING',
  ],
  ['what has a line', 4, { ...score('0', '0', 'set1'), ...note('0 : 0, (5:4) 0:15') }, '0 : 0, (5:4) 0:15'],
  ['what has a note', 1, { ...score('1', '0', 'Half Time'), ...note('On neutral ground') }, '1:0, HALF_TIME'],
])('tells the score of %s', (_, sportId, game, expected) => {
  const orbel = new ScriptedOrbel();
  const scores = new BetScores(orbel);
  scores.follow([7]);
  orbel.feed('SUBS_OPEN_BETS_SCORE', { game: { 7: game } });
  const said = scores.scoreOf(leg({ sportId }));
  // Cuts the front off the translation key, so that the table needs only its last part, such as
  // QUARTER.
  expect(said.replace(/SPORT\.\w+\.\w+\./, '')).toBe(expected);
});

// The time 21:40 looks much like a score, yet only the text that consists of one, '2 : 1', is
// taken.
it('takes no note for a score', () => {
  const orbel = new ScriptedOrbel();
  const scores = new BetScores(orbel);
  scores.follow([7, 8]);
  orbel.feed('SUBS_OPEN_BETS_SCORE', { game: { 7: note('Delayed to 21:40'), 8: note('2 : 1') } });
  expect([7, 8].map((gameId) => scores.textOf(leg({ gameId })))).toEqual(['', '2 : 1']);
});

it('counts from the side that the bet names first, though the line has turned them since', async () => {
  // The result is given in the order of the line after its turn, Bears first, so 1:2 (0:1) is 2:1
  // (1:0) for a bet that names the Lions first.
  const orbel = new ScriptedOrbel({ MATCH_RESULTS: { details: [{ match_id: 7, score: '1:2 (0:1)' }] } });
  const scores = new BetScores(orbel);
  const own = leg({ team1: 'Lions', team2: 'Bears' });
  scores.follow([7]);
  const names = { team1_name: 'Lions', team2_name: 'Bears' };
  orbel.feed('SUBS_OPEN_BETS_SCORE', { game: { 7: { ...score('2', '0', 'Half Time'), ...names } } });
  expect(scores.scoreOf(own)).toMatch(/^2:0, /);
  const turned = { team1_name: 'Bears', team2_name: 'Lions' };
  // The names and the figures change places together: 0:2 with the Bears first is still 2:0 for
  // the Lions.
  orbel.push('SUBS_OPEN_BETS_SCORE', { game: { 7: { ...score('0', '2', 'Half Time'), ...turned } } });
  expect(scores.scoreOf(own)).toMatch(/^2:0, /);
  await scores.loadResults([own]);
  expect(scores.resultOf(own)).toBe('2:1 (1:0)');
});

it('asks for the result again until the match is over, and once its bet is settled anew', async () => {
  const orbel = new ScriptedOrbel();
  const scores = new BetScores(orbel);
  // Settled, but with no end of the match known, so its result may still change. The start is in
  // seconds, hence the division.
  const settled = leg({ outcome: 'won', gameEndedAt: null, gameStartDate: now() / 1000 });
  // Loading begins before the answer is given, since there must be a question to answer, and is
  // awaited only afterwards.
  const read = async (own: BetHistoryEventModel, result: string) => {
    const reading = scores.loadResults([own]);
    orbel.answer('MATCH_RESULTS', { details: [{ match_id: 7, score: result }] });
    await reading;
    return scores.resultOf(own);
  };
  expect(await read(settled, '1:0')).toBe('1:0');
  // The end is known now, yet the result read before it came is not final: it is asked for once
  // more and changes from 1:0 to 1:2.
  const ended = { ...settled, gameEndedAt: 1 };
  expect(await read(ended, '1:2')).toBe('1:2');
  await scores.loadResults([ended]);
  // One question before the end and one after it; the third call found a final result and asked
  // nothing.
  expect(orbel.asked('MATCH_RESULTS')).toHaveLength(2);
  // Another outcome for the same bet means that it was settled anew, so even the result of an
  // ended match is asked for again.
  expect(await read({ ...ended, outcome: 'lost' }, '2:2')).toBe('2:2');
  // The result is withdrawn, and the bet open again.
  await scores.loadResults([]);
  // The empty list before this has dropped what was kept, so the ended match is asked about once
  // more.
  expect(await read(ended, '3:2')).toBe('3:2');
});
