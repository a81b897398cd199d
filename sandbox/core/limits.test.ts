/*
 * Drives deposit, stake and loss limits and self-exclusions through the back-end's commands,
 * without a network connection. One sandbox serves all tests, while a new player and a logged-in
 * device are made before each. `ask` turns refusals into plain values, so that a test can compare
 * codes and successes in one expectation. Waiting periods are crossed with the `passDays` control
 * instead of real waiting. Commands take sums in whole currency units, but direct calls to
 * `limits` take cents.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import type { Player } from './accounts';
import { Client, type Json, Refusal } from './orbel';
import { Sandbox } from './sandbox';

let sandbox: Sandbox;
let phone: Client;
let anna: Player;
beforeAll(async () => {
  sandbox = await Sandbox.start(0, { world: { live: 0, coming: 5 } });
});
afterAll(() => sandbox.stop());

/**
 * The constructor calls nothing but `on` of its socket, so this stub is enough. `isProven` is set
 * by hand because nobody logs in before that.
 */
const device = () => Object.assign(new Client({ on: () => {} } as never, () => 0), { isProven: true });
beforeEach(() => {
  anna = sandbox.accounts.create({ username: 'anna', balance: 1_000 });
  phone = device();
  sandbox.accounts.login(anna, phone);
});

/**
 * Skips the server's queue, faults and delays. A command that returns nothing yields {}, and
 * errors other than a `Refusal` still fail the test.
 */
function ask(command: string, params: Json = {}, client = phone): Json {
  try {
    return (sandbox.orbel.commands.get(command)?.(params, client) ?? {}) as Json;
  } catch (error) {
    if (error instanceof Refusal) return { refused: error.code };
    throw error;
  }
}
const deposit = (amount: number) => ask('deposit_v2', { amount, service: 107, payer: { voucher: 'V-1' } });
/**
 * Period types 2, 3 and 4 are day, week and month. The sums must not fall from one to the next,
 * hence the high defaults for week and month.
 */
const limitDeposits = (day: string, week = '500', month = '500') =>
  ask('set_user_limits', {
    type: 'deposit',
    limits: [day, week, month].map((deposit_limit, i) => ({ deposit_limit, period_type: i + 2, period: 1 })),
  });
const deposits = () => ask('user_limits', { type: 'deposit' }).details as Json;
const passDays = (days: number) => sandbox.control.get('passDays')?.({ username: 'anna', days });

it('a lower limit holds at once, a higher one a week later, and not two of them at a time', () => {
  expect(deposits()).toEqual({});
  // A registration sets a limit for the month alone.
  sandbox.accounts.limits.set(anna, 'deposit', { monthly: 50_000 });
  expect(limitDeposits('50')).toEqual({});
  expect(deposit(30)).not.toHaveProperty('refused');
  expect(deposits()).toMatchObject({ max_day_deposit: 50, max_remaining_daily_deposit: 20 });
  // 50 less the 30 paid leaves 20, so one cent more is refused and exactly 20 still passes.
  expect(deposit(20.01)).toEqual({ refused: 2053 });
  expect(deposit(20)).not.toHaveProperty('refused');

  limitDeposits('200');
  expect([deposits().max_day_deposit, deposit(10)]).toEqual([50, { refused: 2053 }]);
  // 300 fits under the week's 500, so what refuses it is the 200 that is still waiting.
  expect(limitDeposits('300')).toEqual({ refused: 3105 });
  passDays(6.9);
  expect(deposits().max_day_deposit).toBe(50);
  // 6.9 and 0.2 make 7.1 days, just past the wait of seven. The 50 paid before no longer count for
  // the day.
  passDays(0.2);
  expect(deposits()).toMatchObject({ max_day_deposit: 200, max_remaining_daily_deposit: 200 });
  // A day's 600 would exceed the week's 500.
  expect(limitDeposits('600')).toEqual({ refused: 2507 });
  expect(limitDeposits('-5')).toEqual({ refused: 2099 });
});

it('another currency gets round no limit', () => {
  limitDeposits('20');
  expect(deposit(10)).not.toHaveProperty('refused');
  ask('get_child_session', { currency_id: 'USD' });
  const dollars = sandbox.accounts.find('anna USD') as Player;
  // With another `id`, the client would take the record for another player's, and log out.
  expect(dollars.profile.id).toBe(dollars.id);
  sandbox.accounts.login(dollars, phone);
  // The limit of 20 comes to 21.73 dollars; the 10 already paid from the first account count here
  // too.
  expect(deposits()).toMatchObject({ max_day_deposit: 21.73, max_remaining_daily_deposit: 10.87 });
  const allows = (sum: number) => sandbox.accounts.limits.allows(dollars, 'deposit', [sum]);
  expect([allows(1_088), allows(1_087)]).toEqual([false, true]);
  sandbox.accounts.move(dollars, 10.87, 'balance', { kind: 'Deposit' });
  sandbox.accounts.login(anna, phone);
  expect(deposit(10)).toEqual({ refused: 2053 });
});

it('limits have the decimals of their currency', () => {
  const limit = (currency: string, day: string) => {
    sandbox.accounts.login(sandbox.accounts.create({ username: `anna ${currency}`, currency }), phone);
    return [limitDeposits(day, '2000', '2000'), deposits().max_day_deposit];
  };
  expect(limit('KWD', '10.125')).toEqual([{}, 10.125]);
  expect(limit('BTC', '0.00012345')).toEqual([{}, 0.00012345]);
  // Yen have no decimals. The refusal leaves no limit behind, and the whole sum below goes through
  // for the same player.
  expect(limit('JPY', '1000.5')).toEqual([{ refused: 2099 }, undefined]);
  expect(limitDeposits('1000', '2000', '2000')).toEqual({});
});

it('stakes of both products have limits of their own, and losses count what was won', () => {
  const stake = (sum: number, game?: string) => {
    try {
      return sandbox.accounts.move(anna, -sum, 'balance', { kind: 'Bet', game });
    } catch (error) {
      return (error as Refusal).code;
    }
  };
  ask('set_client_sport_bet_limit', { sport_max_single_bet: '10', sport_max_daily_bet: '15' });
  // 10.01 breaks the single limit of 10; after 10, another 6 would make 16 against the daily 15.
  // The casino stake counts towards neither.
  expect([stake(10.01), stake(10), stake(6), stake(50, 'Copper Canyon')]).toEqual([
    2053,
    undefined,
    2053,
    undefined,
  ]);
  ask('set_casino_loss_limit', { daily_loss: '60' });
  // The 50 staked before the limit was set count as well: 11 more would make 61.
  expect(stake(11, 'Copper Canyon')).toBe(2053);
  sandbox.accounts.move(anna, 25, 'balance', { kind: 'Winning', game: 'Copper Canyon' });
  // The 25 won bring the loss down to 25, which leaves 35 of 60.
  expect(ask('get_casino_loss_limit').details).toEqual({ DailyLoss: 60, RemainingDailyLoss: 35 });
  expect([stake(35, 'Copper Canyon'), stake(0.01, 'Copper Canyon')]).toEqual([undefined, 2053]);
  // Newest first: within one command the single limit is recorded before the daily one, so the
  // daily one is listed above it.
  expect(ask('get_client_limit_change_history').details).toMatchObject([
    { TypeName: 'Loss', PeriodTypeName: 'Daily', ProductCategoryName: 'Casino', Limit: 60 },
    { TypeName: 'Bet', PeriodTypeName: 'Daily', ProductCategoryName: 'Sportsbook', Limit: 15 },
    { TypeName: 'Bet', PeriodTypeName: 'Single' },
  ]);
});

it('a time-out shuts out all devices until it is over, and a betting block only bets', () => {
  const exclude = (exc_type: number, minutes: number, password = 'sandbox') =>
    ask('set_client_self_exclusion', { exc_type, minutes, password });
  // A login during a time-out is answered with a `status`, not thrown as a `Refusal`.
  const login = () => ask('login', { username: 'anna', password: 'sandbox' }, device()).status ?? 'in';
  // Made before the time-out, to show that an earlier token doesn't get round it.
  const token = sandbox.accounts.createToken(anna);

  expect(exclude(1, 1440, 'wrong')).toEqual({ refused: 1002 });
  expect(exclude(1, 1_000_000)).toEqual({ refused: 2447 });
  expect(exclude(6, 1440)).toEqual({});
  expect([login(), ask('user_limits', { type: 'deposit' })]).toEqual(['in', { details: {} }]);
  expect(() => sandbox.accounts.move(anna, -1)).toThrow('refused with 2413');

  expect(exclude(1, 2 * 1440)).toEqual({});
  expect([login(), ask('restore_login', { auth_token: token }, device()).status]).toEqual([2008, 2008]);
  expect(deposit(20)).toEqual({ refused: 2008 });
  passDays(1.9);
  expect(login()).toBe(2008);
  passDays(0.2);
  expect(login()).toBe('in');
});
