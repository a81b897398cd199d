/*
 * Sample states of the large game card: a game to come, one in play, and one in play without a
 * market. They are built as raw data and go through `readGame`, so the card gets a model that the
 * real reader made.
 */
import type { JsonMap } from '@/core/json';
import { readGame } from '@/line/game_card_model';
import { secondsSinceEpoch } from '@/values/dates';
import { TopGame } from './top_game';

/**
 * `more` is spread last and replaces whole fields, so an empty `market` removes the default one.
 * The outcomes' ids follow from the game's: 11 gives 111 to 113, 12 gives 121 to 123, and the
 * samples don't clash.
 */
const game = (id: number, more: JsonMap = {}) =>
  readGame({
    id,
    sport: { id: 1 },
    region: { name: 'Europe' },
    competition: { name: 'Continental Cup' },
    start_ts: secondsSinceEpoch(new Date(2030, 7, 12, 20, 45)),
    team1_id: -1,
    team2_id: -2,
    team1_name: 'Real Montesol',
    team2_name: 'Bjarkhavn BK',
    markets_count: 24,
    market: {
      [id]: {
        id,
        name: 'Match result',
        event: {
          1: { id: id * 10 + 1, order: 1, name: 'W1', price: 1.72 },
          2: { id: id * 10 + 2, order: 2, name: 'Draw', price: 3.75 },
          3: { id: id * 10 + 3, order: 3, name: 'W2', price: 4.6 },
        },
      },
    },
    ...more,
  });
/**
 * The start is in seconds, so 1 lies long in the past.
 */
const live = {
  is_live: 1,
  start_ts: 1,
  info: { current_game_state: 'set2', current_game_time: '81', score1: '3', score2: '1' },
};

export const Coming = () => <TopGame game={game(11)} />;

export const Live = () => <TopGame game={game(12, live)} />;

export const WithoutOdds = () => <TopGame game={game(13, { ...live, market: {} })} />;
