/*
 * Lets players stake NVT and take it back, and tells them their stake, orders and rewards. Each
 * player has a book in memory, which the commands share. Staking and unstaking move the same sum
 * in opposite directions between the book and the balance, while a reward comes from a control
 * command and leaves the stake as it is.
 */
import type { Player } from '../core/accounts';
import { type Json, Refusal } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { money, readSum } from '../core/sums';

const WRONG_AMOUNT = 2400;
const NO_BALANCE = 20;
const WRONG_CURRENCY = 1070;
/** In percent a year. */
const RATE = '12.5';
const TOKEN_PRICE = 0.5;
/** An order stays under way for so long. */
const PROCESS_MS = 10_000;

interface Book {
  /** In cents. */
  staked: number;
  orders: { id: number; at: Date; type: string; amount: number }[];
  rewards: Json[];
}

/**
 * In UTC and to the minute: the first 16 characters of the ISO form end before the seconds.
 */
const write = (date: Date) => date.toISOString().slice(0, 16).replace('T', ' ');

/** Money that a player sets aside, and what it earns. */
export function enterStaking({ orbel, accounts, control }: Sandbox): void {
  const owner = accounts.find('player');
  if (owner) {
    // Staking is refused in any other currency, so the player gets a second account that holds
    // NVT.
    accounts.create({ username: 'player NVT', currency: 'NVT', balance: 500, owner_id: owner.id });
  }
  const books = new WeakMap<Player, Book>();
  const bookOf = (player: Player): Book => {
    const book = books.get(player) ?? { staked: 0, orders: [], rewards: [] };
    // A new book has to be stored, or what the caller changes in it would be lost.
    books.set(player, book);
    return book;
  };

  for (const [type, sign] of Object.entries({ stake: 1, unstake: -1 })) {
    orbel.commands.set(type, ({ amount }, client) => {
      const player = accounts.requirePlayer(client);
      const book = bookOf(player);
      const sum = readSum(amount, player.profile.currency);
      if (player.profile.currency !== 'NVT') throw new Refusal(WRONG_CURRENCY);
      if (!sum) throw new Refusal(WRONG_AMOUNT);
      // A stake is limited by the available balance, an unstake by what is staked, so `staked`
      // can't fall below zero.
      if (sum > (sign > 0 ? accounts.available(player) : book.staked)) throw new Refusal(NO_BALANCE);
      book.staked += sign * sum;
      // Newest first. The number comes from the length before the order is added: 7001, then 7002.
      book.orders.unshift({ id: 7001 + book.orders.length, at: new Date(), type, amount: money(sum) });
      accounts.move(player, money(-sign * sum), 'balance', { kind: 'Staking' });
    });
  }
  orbel.commands.set('get_stake_balance', (_params, client) => ({
    data: { balance: money(bookOf(accounts.requirePlayer(client)).staked), nextReward: '', rate: RATE },
  }));
  // Whether an order is done is worked out at each request: 4 seconds after it was made its
  // `order_id` is 0, from 10 seconds on it is its own number.
  orbel.commands.set('get_stake_history', (_params, client) => {
    const player = accounts.requirePlayer(client);
    return {
      data: bookOf(player).orders.map(({ id, at, type, amount }) => ({
        date: write(at),
        client_id: String(player.id),
        type,
        amount,
        order_id: Date.now() - at.getTime() < PROCESS_MS ? 0 : id,
      })),
    };
  });
  orbel.commands.set('get_stake_rewards', (_params, client) => ({
    data: bookOf(accounts.requirePlayer(client)).rewards,
  }));
  orbel.commands.set('get_rates', () => ({ details: { currencies: [{ amount: TOKEN_PRICE }] } }));

  control.set('payStakeReward', ({ username, amount }) => {
    const player = accounts.named(username);
    bookOf(player).rewards.unshift({ date: write(new Date()), client_id: player.id, fee: amount });
    accounts.move(player, Number(amount), 'balance', { kind: 'Staking' });
  });
}
