import type { Player } from '../core/accounts';
import { Purpose, requireCode } from '../core/confirmations';
import { type Json, Refusal } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { money } from '../core/sums';
import { isMap } from '../line/model';
import { INVALID_SYSTEM } from './deposits';
import { secondStep, systemBy } from './payment_systems';
import { readPayment } from './read_payment';

interface Withdrawal extends Json {
  id: number;
  amount: number;
  status: number;
}

/** A code is asked for where the payment system wants one. */
const CODE_PER_PAYMENT = 31;
const PENDING = 0;
const CANCELLED = -1;
const PAID = 3;
const TOO_MUCH = 2052;
const NOT_PLAYED = 2538;
const WRONG_CODE = 2474;
const NOT_FOUND = 2016;
/** Withdrawals of whoever has been here for a while. */
const OLDER = [
  { status: PAID, amount: 60, system: 'Betting shop', has_secret_key: true },
  { status: -2, amount: 120.5, system: 'Harrow' },
];
const DAY_S = 86_400;

/** Money out. The amount leaves the balance at once, and comes back with a withdrawal that is cancelled. */
export function enterWithdrawals({ orbel, accounts, documents, messages, control }: Sandbox): void {
  const { partner_config } = documents.session;
  const restrictions = partner_config.sms_restrictions as number[] | undefined;
  partner_config.sms_restrictions = [...(restrictions ?? []), CODE_PER_PAYMENT];

  const books = new WeakMap<Player, Withdrawal[]>();
  let nextId = 7_310_000;
  const request = (system: string, amount: number, status: number, more: Json = {}): Withdrawal => {
    const date = Math.floor(Date.now() / 1000);
    return {
      id: nextId++,
      date,
      paid_time: status === PAID ? date : 0,
      status,
      amount,
      payment_system_name: system,
      name: '',
      is_cancelable: status === PENDING,
      ...more,
    };
  };
  const bookOf = (player: Player): Withdrawal[] => {
    const since = Date.parse(String(player.profile.reg_date)) / 1000;
    const older = () =>
      OLDER.map(({ status, amount, system, ...more }, i) => {
        const one = request(system, amount, status, more);
        return { ...one, date: Number(one.date) - (i + 2) * DAY_S };
      });
    const book = books.get(player) ?? older().filter(({ date }) => date > since);
    books.set(player, book);
    return book;
  };

  orbel.commands.set('withdraw_v2', ({ amount: text, service, payee }, client) => {
    const player = accounts.requirePlayer(client);
    const system = systemBy(service);
    const details = isMap(payee) ? payee : {};
    if (!system?.withdraws || system.withdraws === 'refuses') throw new Refusal(INVALID_SYSTEM);
    const sum = readPayment('Withdraw', text, system, player);
    if (sum > accounts.available(player)) throw new Refusal(TOO_MUCH);
    if (sum > accounts.available(player) - accounts.unplayed(player)) throw new Refusal(NOT_PLAYED);
    const amount = money(sum);
    if (system.withdraws === 'steps' && !details.iban) {
      return { method: 'formDraw', fields: secondStep('withdraw') };
    }
    const isConfirmed = messages.isCodeOf(details.confirmation_code, player.profile.username);
    if (system.smsConfirmation && !isConfirmed) throw new Refusal(WRONG_CODE);
    requireCode({ documents, messages }, player, Purpose.withdraw, details.confirmation_code);
    bookOf(player).unshift(request(system.display, amount, PENDING));
    accounts.move(player, -amount, 'balance', { kind: 'Withdrawal', system: system.display });
    return { method: 'message', status: 'ok' };
  });

  orbel.commands.set('get_client_withdrawable_balance', (_params, client) => {
    const player = accounts.requirePlayer(client);
    const unplayed = accounts.unplayed(player);
    const Limit = money(accounts.available(player) - unplayed);
    return { details: { Limit, UnplayedAmount: money(unplayed), UnplayedFee: 0, FeePercentage: 0 } };
  });
  orbel.commands.set('get_withdrawals', (_params, client) => ({
    result_status: 'OK',
    withdrawal_requests: { request: bookOf(accounts.requirePlayer(client)) },
  }));
  orbel.commands.set('withdraw_cancel', ({ id }, client) => {
    const player = accounts.requirePlayer(client);
    const wanted = bookOf(player).find((one) => one.id === id && one.is_cancelable);
    if (!wanted) throw new Refusal(NOT_FOUND);
    Object.assign(wanted, { status: CANCELLED, is_cancelable: false });
    const system = String(wanted.payment_system_name);
    accounts.move(player, wanted.amount, 'balance', { kind: 'Withdrawal cancelled', system });
  });
  orbel.commands.set('get_client_request_secret', ({ request_id }, client) => {
    const wanted = bookOf(accounts.requirePlayer(client)).find(({ id }) => id === request_id);
    return { details: { SecretKey: wanted?.has_secret_key ? `VC-${wanted.id}-4K7M` : '' } };
  });
  /** {"username": "player"}: pays out what they have asked for. */
  control.set('payWithdrawals', ({ username }) => {
    for (const one of bookOf(accounts.named(username))) {
      if (one.status === PENDING) Object.assign(one, { status: PAID, is_cancelable: false });
    }
  });
}
