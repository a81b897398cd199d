/*
 * Calls the handlers in the sandbox's command table directly, without a socket, and checks the
 * codes that come back and what is left in the player's profile. One sandbox serves all tests,
 * while `beforeEach` creates a player and logs a new client in. `ask` brings refusals and answers
 * down to one code that a test can compare. What a test changes in the shared sandbox or in
 * `EDITION` outlives it unless it is put back.
 */
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { findFlavor } from '../../src/core/config/flavor';
import type { Player } from './accounts';
import { EDITION } from './documents';
import { Client, type Command, type Json, Refusal } from './orbel';
import { Sandbox } from './sandbox';

let sandbox: Sandbox;
let client: Client;
let anna: Player;
beforeAll(async () => {
  sandbox = await Sandbox.start(0, { world: { live: 0, coming: 5 } });
});
afterAll(() => sandbox.stop());

const device = () => Object.assign(new Client({ on: () => {} } as never, () => 0), { isProven: true });
beforeEach(() => {
  // 100 less the 30 frozen leaves 70 to take out, and 120 after a deposit of 50. Many sums below
  // rest on this.
  anna = sandbox.accounts.create({ username: 'anna', balance: 100, frozen_balance: 30 });
  client = device();
  sandbox.accounts.login(anna, client);
});

/** The code of a refusal; 0 for what is done. */
function ask(command: string, params: Json, from = client): unknown {
  try {
    const { result, status } = (sandbox.orbel.commands.get(command)?.(params, from) ?? {}) as Json;
    // `result` wins over `status`. An answer with neither, or with a `status` that is no number,
    // counts as done.
    return result ?? (typeof status === 'number' ? status : 0);
  } catch (error) {
    if (error instanceof Refusal) return error.code;
    throw error;
  }
}

const deposit = (amount: unknown) => ({ amount, service: 107, payer: { voucher: 'V-1' } });
const IBAN = 'DE89 3704 0044 0532 0130 00';
const withdrawal = (amount: unknown, iban = IBAN) => ({ amount, service: 109, payee: { iban } });
const transfer = (amount: unknown) => ({ amount, from_product: 'Sport', to_product: 'Casino' });
const document = (image_data: string) => ({ image_objects: [{ image_data, image_type: 3, name: 'a.jpg' }] });
/**
 * The time off begins and ends on the same day of the week, from midnight until `time_to`: '23:59'
 * is taken, '24:00' is refused with 2099.
 */
const timeOff = (time_to: string, day = 1) => ({
  exc_type: 8,
  password: 'sandbox',
  schedules: [{ schedule_type: 1, week_day_from: day, week_day_to: day, time_from: '00:00', time_to }],
});
const details = (changes: Json) => ({ user_info: { password: 'sandbox', ...changes } });

// Malformed sums share the code of one that is too small: 'Infinity', '20.001' and '9.99' all give
// 2039. A new `first_name` gives 11 because the player already has one, and details without a
// password give 1002.
it.each<[string, Json, number]>([
  ['deposit_v2', deposit('Infinity'), 2039],
  ['deposit_v2', deposit('9.99'), 2039],
  ['deposit_v2', deposit('20.001'), 2039],
  ['deposit_v2', deposit('100.01'), 2426],
  ['withdraw_v2', withdrawal('-10'), 2043],
  ['withdraw_v2', withdrawal('20', 'IB89 3704 0044 0532 0130 00'), 2553],
  // Of the balance of 100, 30 are frozen.
  ['withdraw_v2', withdrawal('70.01'), 2052],
  ['transfer', transfer('70.01'), 20],
  ['transfer', transfer(0.001), 2400],
  ['update_user', details({ balance: 5000 }), 11],
  ['update_user', details({ owner_id: 1000 }), 11],
  ['update_user', details({ first_name: 'Bea' }), 11],
  ['update_user', { user_info: { city: 'Bonn' } }, 1002],
  ['update_user', details({ email: 'empty@example.com' }), 1119],
  ['update_user', details({ phone: '5' }), 2549],
  ['update_user_password', { password: 'sandbox', new_password: 'short1' }, 2088],
  ['get_child_session', { currency_id: 'XAU' }, 3001],
  ['cashout', { bet_id: 1, price: 5, mode: 0 }, 1126],
  ['add_or_update_client_image_v2', document('data:image/jpg;base64,AAAAGGZ0eXBoZWlj'), 2099],
  ['add_or_update_client_image_v2', document('data:image/heic;base64,/9j/'), 2099],
  ['get_client_login_history', { from_date: 1.5, to_date: 3 }, 2099],
  ['set_client_self_exclusion', timeOff('24:00'), 2099],
])('refuses %s %j', (command, params, code) => {
  // A copy is needed: compared with itself, the profile would pass even if a refused command had
  // changed it.
  const before = { ...anna.profile };
  try {
    expect(ask(command, params)).toBe(code);
  } catch (error) {
    // Bets have refusals of their own kind.
    expect(error).toMatchObject({ answer: { result: code } });
  }
  expect(anna.profile).toEqual(before);
});

it('takes what players may say of themselves, and what stays as it is', () => {
  // An empty name may still be filled in, while one that is set gives 11, as in the table above.
  // `username` passes because it is sent unchanged.
  anna.profile.first_name = '';
  const changes = { username: 'anna', city: 'Bonn', first_name: 'Anna', subscribe_to_sms: true };
  expect(ask('update_user', details(changes))).toBe(0);
  expect(anna.profile).toMatchObject(changes);
});

it('brings no money to who has shut their account while they were paying', () => {
  const [open, other] = [101, 109].map((service) => ({ amount: '50', service, payer: {} }));
  expect(ask('deposit_v2', open ?? {})).toBe(0);
  // Settles the open deposit: 100 + 50 = 150. The second one is still open when the account is
  // shut, so settling it leaves 150.
  sandbox.control.get('payOpenDeposits')?.({});
  expect(anna.profile.balance).toBe(150);
  expect(ask('deposit_v2', other ?? {})).toBe(0);
  sandbox.accounts.exclude(anna, 'account', 60_000);
  sandbox.control.get('payOpenDeposits')?.({});
  expect(anna.profile.balance).toBe(150);
});

it('opens no account with money, for a child, in the place of another or for who is excluded', () => {
  const m_hash = 'proof';
  vi.spyOn(sandbox.orbel, 'isProof').mockReturnValue(true);
  const join = (more: Json) =>
    ask('register_user', { user_info: { m_hash, password: 'quietriver7', ...more } });
  const today = new Date().toISOString().slice(0, 10);
  /** The birth date of somebody who turns 18 so many days from now. */
  const born = (inDays: number) => {
    const day = new Date(Date.parse(today) + inDays * 86_400_000).toISOString().slice(0, 10);
    // Takes 18 from the year and keeps month and day: a year of 2030 becomes 2012. So born(1) is a
    // day short of 18 and refused, while born(0) turns 18 today and is let in.
    return `${Number(day.slice(0, 4)) - 18}${day.slice(4)}`;
  };
  expect(join({ username: 'rich', casino_balance: 5000 })).toBe(11);
  expect(join({ username: 'young', birth_date: born(1) })).toBe(2459);
  expect(join({ username: 'grown', birth_date: born(0), currency_name: 'EUR' })).toBe(0);
  expect(join({ username: 'bert' })).toBe(0);
  expect([join({ username: 'ANNA@example.com' }), join({ email: 'Anna@Example.com' })]).toEqual([1118, 1119]);
  expect(sandbox.accounts.find('anna')).toBe(anna);
  const person = { first_name: 'Alex', last_name: 'WINTER', birth_date: '1990-05-17' };
  expect(join({ username: 'alex', ...person })).toBe(0);
  sandbox.accounts.exclude(anna, 'account', 60_000);
  expect(join({ username: 'again', ...person })).toBe(2008);
});

it('lets nobody guess on after ten wrong passwords, for a while', () => {
  vi.useFakeTimers();
  // Each try comes from a new device, so the count can't hang on the connection.
  const logIn = (password: string) => ask('login', { username: 'anna', password }, device());
  for (let i = 0; i < 10; i++) expect(logIn(`guess${i}`)).toBe(1002);
  expect(logIn('sandbox')).toBe(3000);
  // Who has forgotten the password gets in with a new one at once.
  sandbox.accounts.renewPassword(anna, 'quietriver7');
  expect(logIn('quietriver7')).toBe(0);
  for (let i = 0; i < 10; i++) logIn(`guess${i}`);
  // 15 * 60_001 ms is 900_015, just past a quarter of an hour. Nothing here awaits, so the
  // sandbox's own interval can't fire while the clock is moved on.
  vi.advanceTimersByTime(15 * 60_001);
  expect(logIn('quietriver7')).toBe(0);
  vi.useRealTimers();
});

it('wants no second step on a device that the player trusts, for as long as they said', () => {
  anna.asks = 'secondFactor';
  const isOwing = (name: string) => {
    const on = Object.assign(device(), { device: name });
    ask('login', { username: 'anna', password: 'sandbox' }, on);
    const owes = sandbox.accounts.isOwing(on);
    const trust = { device_fingerprint: name, is_device_trusted: name !== 'tablet', trust_period: 7 };
    ask('apply_two_factor_authentication_code', { code: '123456', ...trust }, on);
    return owes;
  };
  // The order of the rows counts, as each call leaves behind the trust that the next one finds. A
  // device without a name is asked again although it sends `is_device_trusted` as true.
  for (const [name, isAsked] of [
    ['phone', true],
    ['phone', false],
    ['tablet', true],
    ['tablet', true],
    ['', true],
    ['', true],
  ] as const)
    expect(isOwing(name), name).toBe(isAsked);
  // Seven days, as long as `trust_period`, use up the trust in the phone.
  sandbox.accounts.letPass(anna, 7 * 86_400_000);
  expect(isOwing('phone')).toBe(true);
});

it('ends the logins of other devices with a new password', () => {
  const other = device();
  sandbox.accounts.login(anna, other);
  expect(ask('update_user_password', { password: 'sandbox', new_password: 'quietriver7' })).toBe(0);
  expect(sandbox.accounts.playerOf(client)).toBe(anna);
  expect(sandbox.accounts.playerOf(other)).toBeUndefined();
});

it('keeps books of what has to be played through, and gives out what a bonus has left then', () => {
  const { accounts } = sandbox;
  expect(ask('deposit_v2', deposit('50'))).toBe(0);
  // 150 less the 30 frozen would cover 100, so 2538 comes from the deposit that isn't played
  // through yet.
  expect(ask('withdraw_v2', withdrawal('100'))).toBe(2538);
  accounts.move(anna, 20, 'sport_bonus', { kind: 'Bonus' });
  accounts.mustPlay(anna, 80_00, 'sport_bonus', 12);
  expect(anna.profile).toMatchObject({ balance: 150, sport_bonus: 20, bonus_balance: 20 });

  // The stake of 60 counts for both demands at once: the deposit's 50 are done and drop out, the
  // bonus stands at 60 of 80.
  accounts.move(anna, -60);
  expect([accounts.unplayed(anna), accounts.wageringsOf(anna)]).toMatchObject([0, [{ wagered: 60_00 }]]);
  accounts.move(anna, -15, 'sport_bonus');
  // 60 + 15 + 5 reaches the 80 to be played, so the 5 left in the bonus go over to the balance: 90
  // - 5 + 5 = 90.
  accounts.move(anna, -5);
  expect(anna.profile).toMatchObject({ balance: 90, sport_bonus: 0, bonus_balance: 0 });
  const tell = sandbox.orbel.commands.get('get_client_bonus_balance_history') as Command;
  const { details: told } = tell({ product: 'Sport' }, client) as { details: Json[] };
  expect(told.map(({ Amount, Balance }) => [Amount, Balance])).toEqual([
    [-5, 0],
    [-15, 5],
    [20, 20],
  ]);

  // A deposit is also played through in the casino, once the player has moved it there.
  expect(ask('deposit_v2', deposit('50'))).toBe(0);
  accounts.move(anna, 50, 'casino_balance', { kind: 'Transfer' });
  accounts.move(anna, -50, 'casino_balance', { kind: 'Bet', game: 'Reels' });
  expect(accounts.wageringsOf(anna)).toEqual([]);

  // The reminder of the time tells of the player's own money alone.
  accounts.move(anna, 10, 'casino_bonus', { kind: 'Bonus' });
  accounts.move(anna, -10, 'casino_bonus', { kind: 'Bet', game: 'Reels' });
  const remind = sandbox.orbel.commands.get('get_client_current_session_slot_pl') as Command;
  expect(remind({}, client)).toMatchObject({ details: { CasinoBetTotal: 50, Profitness: -50 } });
});

it('keeps a fee of what is taken out unplayed, and never of the same money twice', () => {
  const { siteId } = EDITION;
  // `EDITION` is shared, so its own `siteId` is put back at the end. With this one, unplayed money
  // may leave for a fee instead of being refused with 2538.
  EDITION.siteId = findFlavor({ VITE_EDITION: 'orvane' }).siteId;
  const read = (command: string, params: Json = {}) =>
    (sandbox.orbel.commands.get(command) as Command)(params, client) as Json;
  const fee = (product = 'sport') =>
    (read('get_client_withdrawable_balance', { product }).details as Json).UnplayedFee;
  const cancel = () => {
    const { request } = read('get_withdrawals').withdrawal_requests as { request: Json[] };
    return ask('withdraw_cancel', { id: request[0]?.id });
  };
  // 5% of the deposit's 50. The 100 that the player started with cost nothing.
  expect([ask('deposit_v2', deposit('50')), fee()]).toEqual([0, 2.5]);
  expect([ask('withdraw_v2', withdrawal('120')), fee()]).toEqual([0, 0]);
  expect([cancel(), fee()]).toEqual([0, 2.5]);
  ask('withdraw_v2', withdrawal('120'));
  ask('deposit_v2', deposit('50'));
  // Staking 50 and winning it back plays the deposit through and leaves the balance at 100 + 50 -
  // 120 + 50 = 80.
  for (const sum of [-50, 50]) sandbox.accounts.move(anna, sum);
  expect([anna.profile.balance, fee()]).toEqual([80, 0]);

  // Money that is moved to the casino has to be played through there; unplayed, it costs the same fee.
  const fees = () => ['sport', 'casino'].map((product) => fee(product));
  ask('deposit_v2', deposit('50'));
  expect([ask('transfer', transfer(60)), fees()]).toEqual([0, [0, 2.5]]);
  // Unplayed money moves first: the 60 took all 50 along, and the 20 that come back are unplayed
  // too. That leaves 20 in sport and 30 in the casino, and 5% of these is 1 and 1.5.
  expect([ask('transfer', { ...transfer(20), from_product: 'Casino', to_product: 'Sport' }), fees()]).toEqual(
    [0, [1, 1.5]],
  );
  for (const sum of [-30, 30])
    sandbox.accounts.move(anna, sum, 'casino_balance', { kind: 'Bet', game: 'Reels' });
  expect(fees()).toEqual([1, 0]);
  EDITION.siteId = siteId;
});

it('pays a newcomer out who may neither bet nor play yet', () => {
  const { edition } = sandbox.documents;
  const { features } = edition;
  sandbox.accounts.change(anna, { is_verified: false });
  ask('deposit_v2', deposit('50'));
  expect(ask('withdraw_v2', withdrawal('120'))).toBe(2538);
  // A new object takes the place of the old one, so `features` still holds what has to be put
  // back. An unverified player can't play the deposit through now, so the payout goes ahead.
  edition.features = { verification_blockers: { enabled: true } };
  expect(ask('withdraw_v2', withdrawal('120'))).toBe(0);
  edition.features = features;
});

it('takes no bets in the hours of the week that the player has off, and pays out then what is not played yet', () => {
  // `getUTCDay` gives 0 for Sunday, which becomes 7, so the week runs from 1 to 7. Tomorrow is
  // then (today % 7) + 1: 3 gives 4, and 7 gives 1.
  const today = new Date().getUTCDay() || 7;
  const outcomes = () => [
    sandbox.accounts.stakeFault(anna, 'Sport', [100]),
    ask('withdraw_v2', withdrawal('120')),
  ];
  ask('deposit_v2', deposit('50'));
  ask('set_client_self_exclusion', timeOff('23:59', (today % 7) + 1));
  expect(outcomes()).toEqual([0, 2538]);
  ask('set_client_self_exclusion', timeOff('23:59', today));
  expect(outcomes()).toEqual([2413, 0]);
});
