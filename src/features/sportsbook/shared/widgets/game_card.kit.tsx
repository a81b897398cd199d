/*
 * Shows the game card in its main states, and one folding block, with made-up games. Each export
 * is one scene. The games go through readGame as raw data, so the scenes use the same reading code
 * as real ones, and each scene overrides just the fields that make it differ.
 */
import type { JsonMap } from '@/core/json';
import { readGame } from '@/line/game_card_model';
import { secondsSinceEpoch } from '@/values/dates';
import { ExpansionItem } from './expansion_item';
import { GameCard } from './game_card';

/**
 * Months count from zero, so 7 is August. The time is local, so the clock on the card reads the
 * same in each time zone.
 */
const START = secondsSinceEpoch(new Date(2030, 7, 12, 20, 45));

/**
 * The fields in `more` come last and replace whole top-level ones: a new `market` drops all three
 * selections. Selection ids derive from the game, as 31, 32 and 33 for game 3, so cards with
 * different games don't share a selection.
 */
const game = (id: number, more: JsonMap = {}) =>
  readGame({
    id,
    sport: { id: 1, alias: 'Soccer' },
    competition: { id: 1, name: 'Premier Division' },
    start_ts: START,
    team1_id: -1,
    team2_id: -2,
    team1_name: 'Ashenley Vale',
    team2_name: 'Kestrhurst Park',
    markets_count: 24,
    market: {
      [id]: {
        id,
        display_key: 'WINNER',
        event: {
          1: { id: id * 10 + 1, order: 1, name: 'W1', price: 2.1, status: 1 },
          2: { id: id * 10 + 2, order: 2, name: 'Draw', price: 13 },
          3: { id: id * 10 + 3, order: 3, name: 'W2', price: 3.4, status: -1 },
        },
      },
    },
    ...more,
  });
/**
 * One second after the epoch is long past, so the game counts as begun.
 */
const live = {
  start_ts: 1,
  info: { current_game_state: 'set2', current_game_time: '67', score1: '2', score2: '0' },
};

export const Coming = () => (
  <GameCard model={game(1, { text_info: 'Played on neutral ground' })} marketIndex={0} />
);

export const Live = () => <GameCard model={game(2, live)} marketIndex={0} />;

export const Blocked = () => <GameCard model={game(3, { ...live, is_blocked: 1 })} marketIndex={0} />;

export const WithHeader = () => (
  <GameCard model={game(4, { percentage: 12.5 })} marketIndex={0} showHeader roundedCorners />
);

/**
 * Index -1 shows no odds in either card. The first still has 24 markets to point to, the second
 * has none.
 */
export const WithoutOdds = () => (
  <>
    <GameCard model={game(5)} marketIndex={-1} withBottomBorder />
    <GameCard model={game(6, { markets_count: 0, market: {} })} marketIndex={-1} />
  </>
);

/**
 * Tests wrapping and marking at once: the search text is in lower case, the name has "Isles".
 */
export const LongNames = () => (
  <GameCard
    model={game(7, {
      ...live,
      team1_name: 'Academic Sporting Association of Ashenley and the Northern Isles',
      team2_name: 'Kestrhurst Park Wanderers Reserves (Women, under 21)',
    })}
    marketIndex={0}
    searchText="isles"
  />
);

/**
 * Starts open; once tapped, the memory under "kit" decides at the next mount.
 */
export const Unfolding = () => (
  <ExpansionItem name="kit" header="Both teams to score" initiallyExpanded>
    Yes or no
  </ExpansionItem>
);
