/*
 * Takes withdrawals and keeps them in a book per player, in memory. A request that passes the
 * checks is entered as pending, and its amount leaves the wallet at once. A control command then
 * marks it as paid, or `giveBack` returns the money: when the player cancels, when the payment
 * page reports anything but payment, or when a control command sends it back. Entries are changed
 * in place, so the list that players see follows each step.
 */
import type { Player } from '../core/accounts';
import type { Wallet } from '../core/books';
import { isCodeWanted, Purpose, requireCode } from '../core/confirmations';
import { isOrvane } from '../core/documents';
import { type Json, Refusal } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { money, whole } from '../core/sums';
import { isMap } from '../line/model';
import type { OpenPayment, Word } from './payment_service';
import { findSystem, secondStep } from './payment_systems';
import { readPayment, requireIban, walletOf } from './read_payment';

interface Withdrawal extends Json {
  id: number;
  /**
   * In whole units of the currency, unlike `unplayed`.
   */
  amount: number;
  status: number;
  /**
   * Where the money goes if it comes back.
   */
  wallet: Wallet;
  /** In cents: the part of the amount that hadn't been played through. */
  unplayed: number;
}

const PENDING = 0;
const CANCELLED = -1;
const DECLINED = -2;
const PAID = 3;
const TOO_MUCH = 2052;
const NOT_PLAYED = 2538;
const NOT_FOUND = 2016;
/** Earlier withdrawals, of players who registered long enough ago. */
const OLDER = [
  { status: PAID, amount: 60, system: 'Betting shop', has_secret_key: true },
  { status: DECLINED, amount: 120.5, system: 'Harrow' },
];
const DAY_S = 86_400;
/** In percent. The second partner lets players take out what they haven't played, and keeps this much of it. */
const UNPLAYED_FEE = 5;

/** In cents. */
const feeOn = (unplayed: number, { profile }: Player): number =>
  isOrvane() ? whole((unplayed * UNPLAYED_FEE) / 100, profile.currency) : 0;

/** Money out. The amount leaves the balance at once, and comes back with a withdrawal that is cancelled. */
export function enterWithdrawals(sandbox: Sandbox, openPage: OpenPayment): void {
  const { orbel, accounts, documents, messages, control } = sandbox;
  const { partner_config } = documents.session;
  const restrictions = partner_config.sms_restrictions as number[] | undefined;
  // This code is only asked for where the payment system wants one.
  partner_config.sms_restrictions = [...(restrictions ?? []), Purpose.withdrawalPayment];

  const books = new WeakMap<Player, Withdrawal[]>();
  // Shared by all players, so that no two withdrawals have the same id.
  let nextId = 7_310_000;
  const request = (
    system: string,
    amount: number,
    status: number,
    more: Json & { wallet?: Wallet; unplayed?: number } = {},
  ): Withdrawal => {
    const date = Math.floor(Date.now() / 1000);
    // `more` comes last, so that a wallet or unplayed sum in it replaces the defaults.
    return {
      id: nextId++,
      date,
      paid_time: status === PAID ? date : 0,
      status,
      amount,
      payment_system_name: system,
      name: '',
      is_cancelable: status === PENDING,
      wallet: 'balance',
      unplayed: 0,
      ...more,
    };
  };
  const bookOf = (player: Player): Withdrawal[] => {
    // In seconds, as the dates of withdrawals are. Without a readable date this is NaN, no
    // comparison with it holds, and the player gets no earlier withdrawals.
    const since = Date.parse(String(player.profile.reg_date)) / 1000;
    const older = () =>
      OLDER.map(({ status, amount, system, ...more }, i) => {
        const one = request(system, amount, status, more);
        // The first is dated two days back, the second three. A player who registered two and a
        // half days ago gets only the first.
        return { ...one, date: Number(one.date) - (i + 2) * DAY_S };
      });
    // The earlier withdrawals are chosen once, when the book is first needed. They stand newest
    // first, and new ones are put in front of them.
    const book = books.get(player) ?? older().filter(({ date }) => date > since);
    books.set(player, book);
    return book;
  };

  const giveBack = (player: Player, one: Withdrawal, status: number) => {
    // No longer cancelable, so that the player can't get the same money back twice.
    Object.assign(one, { status, is_cancelable: false });
    const system = String(one.payment_system_name);
    accounts.move(player, one.amount, one.wallet, { kind: 'Withdrawal cancelled', system });
    // The duty to play the money through returns with it. Otherwise withdrawing and cancelling
    // would be a way to shed it.
    if (one.unplayed) accounts.mustPlay(player, one.unplayed, one.wallet);
  };

  /** Players who may neither bet nor play can't play money through, and so can take out all of it. */
  const isShutOut = (player: Player) =>
    (['Sport', 'Casino'] as const).every((product) => accounts.productFault(player, product));

  orbel.commands.set('withdraw_v2', ({ amount: text, service, payee }, client) => {
    const player = accounts.requirePlayer(client);
    const details = isMap(payee) ? payee : {};
    const system = findSystem(service, details.forProduct, 'withdraws', player);
    const wallet = walletOf(details.forProduct, documents);
    const sum = readPayment('Withdraw', text, system, player);
    const available = accounts.available(player, wallet);
    if (sum > available) throw new Refusal(TOO_MUCH);
    // Played money goes out first. With 10000 cents available, 3000 of them unplayed, a withdrawal
    // of 8000 takes the 7000 played ones and 1000 unplayed.
    const unplayed = Math.max(0, sum - (available - accounts.unplayed(player, wallet)));
    if (unplayed && !isOrvane() && !isShutOut(player)) throw new Refusal(NOT_PLAYED);
    const amount = money(sum);
    // The first of two steps: the client gets the fields to fill in, and nothing is booked until
    // it asks again with an IBAN.
    if (system.withdraws === 'steps' && !details.iban) {
      return { method: 'formDraw', fields: secondStep('withdraw') };
    }
    if (details.iban !== undefined) requireIban(details.iban);
    // One code is enough, also where both purposes want one.
    const purposes = [Purpose.withdraw, ...(system.smsConfirmation ? [Purpose.withdrawalPayment] : [])];
    const purpose = purposes.find((one) => isCodeWanted({ documents }, player.profile, one, player.confirms));
    if (purpose) requireCode({ documents, messages }, player, purpose, details.confirmation_code);
    const fee = isShutOut(player) ? 0 : feeOn(unplayed, player);
    // Only a precheck with a fee ends here. For 8000 cents with 1000 unplayed, the fee is 50
    // cents: 0.63 percent, which leaves 7950 to transfer.
    if (details.precheck && fee) {
      const CommissionPercentage = Math.round((fee / sum) * 10_000) / 100;
      return { Data: { CommissionPercentage, TransferableAmount: money(sum - fee) } };
    }
    // The checks and the early answers stand above, so a request that ends in one of them leaves
    // no entry and takes no money.
    const one = request(system.display, amount, PENDING, { wallet, unplayed });
    bookOf(player).unshift(one);
    // The unplayed part no longer has to be played through here; the entry remembers it for
    // `giveBack`.
    accounts.letGo(player, unplayed, wallet);
    accounts.move(player, -amount, wallet, { kind: 'Withdrawal', system: system.display });
    if (system.withdraws !== 'page') return { error: false, method: 'message', status: 'ok' };
    // It is in the books before the player has confirmed it on the page of the payment service.
    const urls = isMap(details.status_urls) ? details.status_urls : {};
    // Acts only while the withdrawal is pending, so a word that comes after it was cancelled or
    // paid moves no money. `pay` changes nothing: the entry stays pending until `payWithdrawals`.
    const hear = (word: Word) => {
      if (word !== 'pay' && one.status === PENDING)
        giveBack(player, one, word === 'cancel' ? CANCELLED : DECLINED);
    };
    const value = openPage({ type: 'withdrawal', player, amount, system, urls, hear });
    const fields = [{ name: 'payment', value }];
    return { error: false, action: `${sandbox.framesOrigin}/pay`, method: 'GET', fields };
  });

  orbel.commands.set('get_client_withdrawable_balance', ({ product }, client) => {
    const player = accounts.requirePlayer(client);
    const wallet = walletOf(product, documents);
    const unplayed = isShutOut(player) ? 0 : accounts.unplayed(player, wallet);
    // With 10000 cents available and 3000 unplayed, the limit is 7000 cents, or all 10000 where
    // unplayed money can go out for a fee, here 150.
    const Limit = money(accounts.available(player, wallet) - (isOrvane() ? 0 : unplayed));
    const UnplayedFee = money(feeOn(unplayed, player));
    const FeePercentage = isOrvane() ? UNPLAYED_FEE : 0;
    return { details: { Limit, UnplayedAmount: money(unplayed), UnplayedFee, FeePercentage } };
  });
  orbel.commands.set('get_withdrawals', (_params, client) => ({
    result_status: 'OK',
    withdrawal_requests: { request: bookOf(accounts.requirePlayer(client)) },
  }));
  orbel.commands.set('withdraw_cancel', ({ id }, client) => {
    const player = accounts.requirePlayer(client);
    // Unknown ids and withdrawals that are already finished are refused alike.
    const wanted = bookOf(player).find((one) => one.id === id && one.is_cancelable);
    if (!wanted) throw new Refusal(NOT_FOUND);
    giveBack(player, wanted, CANCELLED);
  });
  orbel.commands.set('get_client_request_secret', ({ request_id }, client) => {
    // Looks only in the player's own book; an id that isn't there gets an empty key, as does a
    // withdrawal without one.
    const wanted = bookOf(accounts.requirePlayer(client)).find(({ id }) => id === request_id);
    return { details: { SecretKey: wanted?.has_secret_key ? `VC-${wanted.id}-4K7M` : '' } };
  });
  /** {"username": "player"}: pays out the player's open withdrawals. */
  control.set('payWithdrawals', ({ username }) => {
    for (const one of bookOf(accounts.named(username))) {
      // No money moves here, since it left the balance with the request.
      if (one.status === PENDING) Object.assign(one, { status: PAID, is_cancelable: false });
    }
  });
  /** {"username": "player"}: the latest withdrawal is declined, or comes back though it was paid. */
  control.set('returnWithdrawal', ({ username }) => {
    const player = accounts.named(username);
    // The book is newest first, so this finds the latest one that hasn't been returned yet.
    const one = bookOf(player).find(({ status }) => status === PENDING || status === PAID);
    if (one) giveBack(player, one, DECLINED);
  });
}
