/*
 * Plays a player's way through points, levels, rewards, the shop, bonuses and the wheel against
 * one sandbox that all the tests share. Before each test a fresh `anna` is logged in, with 1000 in
 * the main wallet, 10 in the casino's and no points. Commands go through `ask`, which turns a
 * refusal into its code, so one list can hold successes and refusals side by side. Points come
 * from stakes or from the `givePoints` control.
 */
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { kickOffReload, promoSpins, tablesWeek, winterReload } from '../bonuses/offers';
import { Rounds } from '../casino/play/rounds';
import type { Player } from '../core/accounts';
import { Client, type Json, Refusal } from '../core/orbel';
import { Sandbox } from '../core/sandbox';

let sandbox: Sandbox;
let client: Client;
let anna: Player;
beforeAll(async () => {
  sandbox = await Sandbox.start(0, { world: { live: 0, coming: 5 } });
});
afterAll(() => sandbox.stop());

beforeEach(() => {
  anna = sandbox.accounts.create({
    username: 'anna',
    balance: 1_000,
    casino_balance: 10,
    loyalty_point: 0,
  });
  // The connection is a stub whose `on` does nothing. No message arrives through it: `ask` calls
  // the commands directly with this client.
  client = Object.assign(new Client({ on: () => {} } as never, () => 0), { isProven: true });
  sandbox.accounts.login(anna, client);
});

/** The answer's data, or the code of a refusal. */
function ask(command: string, params: Json = {}): unknown {
  try {
    return sandbox.orbel.commands.get(command)?.(params, client);
  } catch (error) {
    // A refusal is an expected answer. Anything else is thrown on, so that a fault fails the test
    // instead of passing for a value.
    if (error instanceof Refusal) return error.code;
    throw error;
  }
}

it('gives points for stakes, and pays for each level on the way once', () => {
  // Half a point for each euro staked: 498 give 249. The balance falls by just the stake, so
  // nothing is paid yet.
  sandbox.accounts.move(anna, -498);
  expect(anna.profile).toMatchObject({ loyalty_point: 249, loyalty_level_id: 1, balance: 502 });
  // From 249 the 400 points pass level 2 and end in level 3. The 15 added to 502 are for both
  // levels together.
  sandbox.control.get('givePoints')?.({ username: 'anna', points: 400 });
  expect(anna.profile).toMatchObject({ loyalty_level_id: 3, loyalty_level_name: '3', balance: 517 });
  ask('get_loyalty_info');
  expect(anna.profile.balance).toBe(517);

  const yuki = sandbox.accounts.create({
    username: 'yuki',
    currency: 'JPY',
    balance: 5_000,
    loyalty_point: 0,
  });
  // 2000 yen are 12 euros at the sandbox's rate, hence 6 points.
  sandbox.accounts.move(yuki, -2_000);
  expect(yuki.profile).toMatchObject({ loyalty_point: 6, balance: 3_000 });
});

it('gives a reward to those who have reached it, once a week', () => {
  const claim = () => ask('claim_loyalty_benefit', { loyalty_benefit_id: 21 });
  expect(claim()).toBe(2433);
  sandbox.control.get('givePoints')?.({ username: 'anna', points: 300 });
  // Filled from left to right: the first claim succeeds without data, the second in the same week
  // is refused, and one bonus is there.
  expect([claim(), claim(), sandbox.bonuses.of(anna).length]).toEqual([undefined, 2090, 1]);
});

it('gives a person nothing a second time for an account in another currency', () => {
  const { accounts, bonuses, control } = sandbox;
  control.get('givePoints')?.({ username: 'anna', points: 300 });
  const take = () => [
    ask('claim_loyalty_benefit', { loyalty_benefit_id: 21 }),
    ask('apply_promo_codes', { code: 'GOAL10' }),
  ];
  // Uses up the reward and the code in the first account, before the same client logs in to the
  // second.
  take();
  ask('get_child_session', { currency_id: 'USD' });
  const dollars = accounts.named('anna USD');
  accounts.login(dollars, client);
  expect([take(), bonuses.of(dollars), dollars.profile.loyalty_point]).toEqual([[2090, 2471], [], 0]);
});

it('sells for points that are there, and leaves the level', () => {
  // `item_id` is left open so that the number 303 can be tried too: the shop compares ids as text
  // and refuses it.
  const buy = (item_id: unknown) =>
    ask('create_shop_order', { created_ts: Date.now(), shop_order_items: [{ item_id, count: 1 }] });
  sandbox.control.get('givePoints')?.({ username: 'anna', points: 900 });
  // 900 − 250 = 650, too little for item 304 at 2400, then 650 − 250 = 400. The two refusals cost
  // nothing.
  expect([buy('303'), buy(303), buy('304'), buy('303')]).toEqual([undefined, 2435, 2443, undefined]);
  expect(anna.profile).toMatchObject({ loyalty_point: 400, loyalty_level_id: 3 });
  const find = (state: string) => {
    const now = Date.now() / 1000;
    return ask('get_shop_orders', { created_start: now - 60, created_end: now + 60, state });
  };
  expect(find('3')).toMatchObject({
    data: [
      { State: 3, Price: 250 },
      { State: 3, Price: 250 },
    ],
  });
  expect(find('1')).toEqual({ data: [] });
});

it('gives the free bet of a promotion once a day, and to nobody who gets no bonuses', () => {
  const { accounts, bonuses, control } = sandbox;
  const join = () => ask('client_opt_in', { code: 'CLAY' });
  accounts.change(anna, { is_bonus_allowed: false });
  expect(join()).toBe(2495);
  accounts.change(anna, { is_bonus_allowed: true });
  join();
  const bet = () => {
    // Each call stakes 25 in all, enough for the free bet. A second call on the same day must
    // leave the count at 1.
    for (let i = 0; i < 5; i++) accounts.move(anna, -5);
    return bonuses.of(anna).filter(({ offer }) => offer.kind === 'freeBet').length;
  };
  expect([bet(), bet()]).toEqual([1, 1]);
  control.get('passDays')?.({ username: 'anna', days: 1 });
  expect(bet()).toBe(2);
});

it('starts a bonus of each product with a deposit that is for neither', () => {
  const { accounts, bonuses } = sandbox;
  for (const offer of [kickOffReload, winterReload, tablesWeek]) bonuses.give(anna, offer);
  const [sport, casino] = bonuses.of(anna);
  for (const bonus of [sport, casino]) if (bonus) bonuses.claim(anna, bonus);
  ask('deposit_v2', { amount: '50', service: 107, payer: { voucher: 'V-1' } });
  expect(anna.profile).toMatchObject({ sport_bonus: 25, casino_bonus: 50 });
  // What was staked once counts for the deposit, and for the bonus whose terms name it.
  accounts.move(anna, -50);
  // In cents, unlike the wallets of the profile: 50 of the 175 euros are staked.
  expect(accounts.wageringsOf(anna)).toMatchObject([{ wagered: 50_00, toWager: 175_00 }, { wagered: 0 }]);
});

it.each([
  ['the player’s own once it is played through', 1, 'casino_balance'],
  ['bonus money until then', 9, 'casino_bonus_win'],
  ['gone once it is given up', 0, ''],
])('what a bonus of the casino wins is %s, also beside one of sports', (_, times, wallet) => {
  vi.useFakeTimers();
  const { accounts, bonuses, control } = sandbox;
  accounts.change(anna, { casino_balance: 0 });
  const give = (name: string) =>
    control.get('giveBonusMoney')?.({ username: 'anna', amount: 1, wallet: name, times: times || 9 });
  for (const name of ['sport_bonus', 'casino_bonus']) give(name);
  const rounds = new Rounds(sandbox);
  control.get('decideRound')?.({ isWon: true });
  const token = accounts.createToken(anna);
  const { prize } = rounds.play({ token, game: promoSpins.game, round: `${times}`, stake: 1 });
  if (!times) for (const bonus of bonuses.of(anna)) bonuses.cancel(anna, bonus);
  // Runs what still waits on a timer after the bonuses were given up, so that a win credited late
  // would show.
  vi.runAllTimers();
  vi.useRealTimers();
  const wallets = { casino_balance: 0, casino_bonus: 0, casino_bonus_win: 0 };
  // Three zeros with the prize laid over one of them: it has to be in the named wallet and in no
  // other.
  expect(anna.profile).toMatchObject({ ...wallets, ...(wallet && { [wallet]: prize }) });
});

it('plays no round with the player’s own money that was to be a free one', () => {
  const { accounts, bonuses } = sandbox;
  const rounds = new Rounds(sandbox);
  bonuses.claim(anna, bonuses.give(anna, { ...promoSpins, count: 1 }));
  const token = accounts.createToken(anna);
  const play = (round: string, isFree: boolean) =>
    rounds.play({ token, game: promoSpins.game, round, stake: 0.2, isFree });
  // The first round uses the one free spin. The second ends with `spinsOver` instead of falling
  // back on the player's money.
  expect([play('1', true), play('2', true)]).toMatchObject([{ spins: 0 }, { ended: 'spinsOver' }]);
  const staked = () => accounts.movementsOf(anna).filter(({ kind }) => kind === 'Bet').length;
  expect(staked()).toBe(0);
  play('3', false);
  expect(staked()).toBe(1);
});

it('has nobody turn a wheel, play for money or buy free spins who isn’t verified, where the partner wants that', async () => {
  const { accounts, documents, origin } = sandbox;
  // Level and points are enough for the wheel, which asks for level 4, and for the spins at 250
  // points, so what refuses is the missing verification.
  accounts.change(anna, { loyalty_level_id: 7, loyalty_point: 300, is_verified: false });
  const token = accounts.createToken(anna);
  const turn = async () => {
    const { ok } = await fetch(`${origin}/reward_wheel`, { method: 'POST', body: JSON.stringify({ token }) });
    const round = new Rounds(sandbox).play({ token, game: '400007', round: '1', stake: 0.2 });
    const order = ask('create_shop_order', {
      created_ts: Date.now(),
      shop_order_items: [{ item_id: '303', count: 1 }],
    });
    return [ok, round.ended, order];
  };
  const { features } = documents.edition;
  documents.edition.features = { verification_blockers: { enabled: true } };
  expect(await turn()).toEqual([false, 'refused', 2517]);
  // The sandbox is shared, so the partner's own features go back in place. The same three steps
  // then succeed.
  documents.edition.features = features;
  expect(await turn()).toEqual([true, undefined, undefined]);
});
