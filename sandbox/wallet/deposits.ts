/*
 * Takes a deposit from the client's request to the player's balance. The request passes its checks
 * first, and the kind of the system then decides the way: paid in at once, after a delay, after a
 * second form, or through a page of the payment service that reports back later. Each of these
 * ways ends in `settle`, the one place where the money is booked. The payment itself lives only in
 * memory, in a timer or in the payment service's list of open pages.
 */
import { randomUUID } from 'node:crypto';
import { translated } from '../content/translate_titles';
import type { Player } from '../core/accounts';
import { productOf, type Wallet } from '../core/books';
import { isOrvane } from '../core/documents';
import { type Json, Refusal } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { cents, money } from '../core/sums';
import { isMap } from '../line/model';
import type { OpenPayment } from './payment_service';
import { BET_SHOPS, findSystem, savedFields, secondStep } from './payment_systems';
import { feeOf, readPayment, walletOf } from './read_payment';

/**
 * What `settle` needs later, when the request is long answered. `urls` is for the payment service,
 * which sends the player back to one of them.
 */
interface Payment {
  player: Player;
  amount: number;
  system: ReturnType<typeof findSystem>;
  wallet: Wallet;
  urls: Json;
}

const NO_SHOP = 2028;
const WRONG_CURRENCY = 3001;
/** A transfer takes its time. */
const TRANSFER_MS = 8_000;

/** Money in. It comes when the payment service says so, whatever the payment page tells the client. */
export function enterDeposits(sandbox: Sandbox, openPage: OpenPayment): void {
  const { orbel, accounts, bonuses, documents } = sandbox;

  /** Pays a deposit in, unless the player is excluded, or other deposits have used up the limit meanwhile. */
  const settle = ({ player, amount, system, wallet }: Payment) => {
    // Checked again here because seconds or minutes may lie between the request and the money.
    // There may be no request left to refuse, so the deposit is dropped without a word.
    if (accounts.isExcluded(player)) return;
    if (!accounts.limits.allows(player, 'deposit', [cents(amount, player.profile.currency)])) return;
    // In cents, with the fee taken off. This smaller sum goes to the balance and has to be staked,
    // while the limit above and the bonuses below reckon with the full amount.
    const sum =
      cents(amount, player.profile.currency) - feeOf(cents(amount, player.profile.currency), system, player);
    accounts.move(player, money(sum), wallet, { kind: 'Deposit', system: system.display });
    // A deposit has to be staked once before it can be taken out again.
    accounts.mustPlay(player, sum, wallet);
    // `Number` makes sure that the count is added to, and not joined to a string.
    accounts.change(player, { deposit_count: Number(player.profile.deposit_count) + 1 });
    // Where players don't say which balance a deposit is for, it is good for a bonus of each product.
    const products = isOrvane() ? [productOf({ wallet })] : (['Sport', 'Casino'] as const);
    for (const product of products)
      bonuses.noteDeposit(player, cents(amount, player.profile.currency), product);
  };

  orbel.commands.set('deposit_v2', ({ amount: text, service, payer }, client) => {
    const player = accounts.requirePlayer(client);
    const { owner_id, currency } = player.profile;
    const offered = documents.session.partner_config.mult_wallet_currencies as string[];
    // Only a player with an `owner_id` is held to the session's list of currencies.
    if (owner_id && !offered.includes(currency)) throw new Refusal(WRONG_CURRENCY);
    const details = isMap(payer) ? payer : {};
    const system = findSystem(service, details.forProduct, 'deposits', player);
    const amount = money(readPayment('Deposit', text, system, player));
    accounts.requireDeposit(player, cents(amount, player.profile.currency));
    // Shop ids are compared as strings: '11' finds the shop, the number 11 doesn't. The shops of
    // all cities are searched.
    if (
      system.hasBetShops &&
      !BET_SHOPS.some(({ betshops }) => betshops.some(({ id }) => String(id) === details.office_id))
    ) {
      throw new Refusal(NO_SHOP);
    }
    // The first request of a system in two steps has no branch yet. It gets the second form, and
    // nothing is opened or booked. The second request runs through all the checks again and, with
    // a branch, goes on to the payment page.
    if (system.deposits === 'steps' && !details.bank_branch) {
      return { method: 'formDraw', fields: secondStep('deposit') };
    }
    const urls = isMap(details.status_urls) ? details.status_urls : {};
    const payment = { player, amount, system, wallet: walletOf(details.forProduct, documents), urls };
    if (system.deposits === 'atOnce') {
      settle(payment);
      return { error: false, status: 'finish_status' };
    }
    if (system.deposits === 'waits' || system.deposits === 'tells') {
      // `unref` lets the process end without waiting for the timer; a transfer still under way is
      // then lost.
      setTimeout(() => settle(payment), TRANSFER_MS).unref();
      return {
        // Payment services say in one of two ways that the money is still to come.
        ...(system.deposits === 'waits'
          ? { status: 'pending_message' }
          : { status: 'ok', method: 'message' }),
        message: `${translated('Your payment number is', client.language)} ${randomUUID().slice(0, 8).toUpperCase()}.`,
      };
    }
    const id = openPage({
      ...payment,
      type: 'deposit',
      // Called by the payment service, about a second after the click unless it was told to be
      // later. A transfer adds its 8 seconds to that. After `fail` or `cancel` nothing is booked.
      hear: (word) => {
        if (word === 'pay') settle(payment);
        if (word === 'later') setTimeout(() => settle(payment), TRANSFER_MS).unref();
      },
    });
    const action = `${sandbox.framesOrigin}/pay`;
    const fields = [
      { name: 'payment', value: id },
      { name: 'submit', value: 'Pay' },
    ];
    // The payment service reads the id from the body of a POST and from the query of a GET, so
    // both answers lead to the same page.
    return system.deposits === 'form'
      ? { error: false, action, method: 'POST', fields }
      : { error: 0, action: `${action}?lang=en`, method: 'GET', fields: [{ name: 'payment', value: id }] };
  });

  // Any type other than `withdraw` gets the form for a deposit.
  orbel.commands.set('get_saved_wallet_fields', ({ payment_type }, client) => {
    const { username } = accounts.requirePlayer(client).profile;
    return {
      status: 'ok',
      fields: savedFields(payment_type === 'withdraw' ? 'withdraw' : 'deposit', `${username}@tamberly`),
    };
  });
  orbel.commands.set('accept_terms_conditions', (_params, client) =>
    accounts.change(accounts.requirePlayer(client), { active_step: 0, active_step_state: 0 }),
  );
}
