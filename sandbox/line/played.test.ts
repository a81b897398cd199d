/*
 * Checks that a fresh world with the same settings gives the same past games, and that games ended
 * in the world join them. The first test builds everything twice and compares the lists; the
 * second takes one game from kick-off to its end by hand.
 */
import { expect, it } from 'vitest';
import { Played } from './played';
import { createWorld } from './world';

const now = Date.UTC(2027, 2, 3, 18);
const FOOTBALL = 1;

it('knows the games of days gone by, the same each time, with what has won in them', () => {
  const read = () => {
    const played = new Played(createWorld({ seed: 4, sports: 2, live: 0, coming: 3, now }));
    const games = played.between(now / 1000 - 2 * 86_400, now / 1000, FOOTBALL);
    // `find` plays an invented game again, this time with markets, so its periods must match those
    // in the listing.
    return games.map(({ data, play }) => {
      const result = played.find(data.id) ?? expect.fail();
      expect(result.game.play.periods).toEqual(play.periods);
      const winner = result.game.markets
        .find((market) => market.data.type === 'P1XP2')
        ?.events.find(({ id }) => result.outcomes.get(id) === 'won')?.type;
      const [home, away] = [0, 1].map((side) =>
        play.periods.reduce((sum, period) => sum + (period[side] ?? 0), 0),
      ) as [number, number];
      expect(winner).toBe(home > away ? 'P1' : home < away ? 'P2' : 'X');
      return [data.id, data.start_ts, data.team1_name, play.periods];
    });
  };
  const games = read();
  expect(games.length).toBeGreaterThan(50);
  expect(read()).toEqual(games);
});

it('adds the games that end from now on', () => {
  const world = createWorld({ seed: 4, sports: 1, live: 0, coming: 3, markets: [30, 30], now });
  const played = new Played(world);
  // Keeps to a game of two teams, since the score set below has two sides.
  const [game] = [...world.games.values()].filter(({ data }) => data.team2_id);
  const { id } = game?.data ?? expect.fail();
  world.kickOff(id);
  world.setScore(id, 3, 1);
  world.endGame(id);
  expect(played.between(now / 1000 - 60, now / 1000, FOOTBALL).map(({ data }) => data.id)).toContain(id);
  expect(played.find(id)?.game.data.info).toMatchObject({ score1: '3', score2: '1' });
});
