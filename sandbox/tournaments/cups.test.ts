/*
 * Tests tournaments on bare accounts with a faked clock. Stakes made with `accounts.move` reach
 * the cups by themselves, but endings don't: after moving the clock a test has to call `advance`,
 * which pays and begins anew.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Accounts, type Player } from '../core/accounts';
import type { Refusal } from '../core/orbel';
import { type Cup, Cups } from './cups';

const HOUR_MS = 3_600_000;
let accounts: Accounts;
let cups: Cups;
let anna: Player;

beforeEach(() => {
  // Comes before the cups are made, since their times are reckoned from the present moment.
  vi.useFakeTimers();
  accounts = new Accounts();
  cups = new Cups(accounts);
  anna = accounts.create({ username: 'anna', balance: 5_000, casino_balance: 100 });
});
afterEach(() => vi.useRealTimers());

/**
 * A repeated tournament keeps its last run in the list, with the new one behind it, so the search
 * goes from the end.
 */
const named = (name: string) => cups.all.findLast(({ plan }) => plan.words.eng[0] === name) as Cup;
const refusal = (run: () => void) => {
  try {
    run();
  } catch (error) {
    return (error as Refusal).code;
  }
  // Stands for no refusal at all.
  return 0;
};

it('lets a player in once, while there is time, for what it costs', () => {
  const sprint = named('Playoff Sprint');
  const fund = cups.fundOf(sprint);
  cups.join(anna, sprint);
  expect([anna.profile.balance, cups.fundOf(sprint) - fund]).toEqual([4_995, 5]);
  expect(refusal(() => cups.join(anna, sprint))).toBe(1013);
  expect(refusal(() => cups.join(anna, named('New Year Reels')))).toBe(21);
  expect(refusal(() => cups.join(accounts.create({ username: 'poor', balance: 4 }), sprint))).toBe(20);
  // Verification is checked before money, so the code is 1031 whatever the balance.
  const unknown = accounts.create({ username: 'unknown', is_verified: false });
  expect(refusal(() => cups.join(unknown, sprint))).toBe(1031);
  expect(anna.profile.balance).toBe(4_995);
});

it('counts stakes within its bounds from the moment of joining, and pays once when it ends', () => {
  const ladder = named('Clay Week Ladder');
  // Staked before joining, so it mustn't count.
  accounts.move(anna, -50);
  cups.join(anna, ladder);
  expect(cups.rowOf(ladder, anna)).toMatchObject({ points: 0, place: 0 });
  for (let i = 0; i < 40; i++) accounts.move(anna, -100);
  // Three stakes that don't count: above the highest, below the lowest, and one on a casino game.
  accounts.move(anna, -101);
  accounts.move(anna, -0.5);
  accounts.move(anna, -10, 'casino_balance', { kind: 'Bet', game: 'Reels' });
  expect(cups.rowOf(ladder, anna)).toMatchObject({ points: 4_000, place: 1, won: 0 });

  const { balance } = anna.profile;
  vi.advanceTimersByTime(100 * HOUR_MS);
  cups.advance();
  // A second call mustn't pay the prize again.
  cups.advance();
  expect(anna.profile.balance - balance).toBeCloseTo(2_000);
  expect(refusal(() => cups.join(accounts.create({ username: 'late' }), ladder))).toBe(21);
});

it('reckons in euros, and pays and takes what players have', () => {
  const yuki = accounts.create({ username: 'yuki', currency: 'JPY', balance: 100_000 });
  cups.join(yuki, named('Playoff Sprint'));
  // The fee of 5 euros is 833 yen.
  expect(yuki.profile.balance).toBe(99_167);
  const ladder = named('Clay Week Ladder');
  cups.join(yuki, ladder);
  // 100 yen are 0.6 euros, below the lowest stake. 10,000 are 60 euros, so 60 points from one bet.
  accounts.move(yuki, -100);
  accounts.move(yuki, -10_000);
  expect(cups.rowOf(ladder, yuki)).toMatchObject({ points: 60, bets: 1 });
});

it('begins a short one anew when it ends', () => {
  const first = named('Ten-minute Dash');
  // Ten minutes, the whole length of the run: the old one is finished (1), the new one running
  // (2).
  vi.advanceTimersByTime(HOUR_MS / 6);
  cups.advance();
  expect([cups.stageOf(first), cups.stageOf(named('Ten-minute Dash'))]).toEqual([1, 2]);
});
