/*
 * Takes bonuses through their life in a BonusBook over real Accounts: offered by give, claimed,
 * started by a deposit, then played through, cancelled or cashed out. A new book and player before
 * each test keep one test's bonuses from holding back another's. Deposits are noted in cents,
 * while moves and profile balances are in units of the currency.
 */
import { beforeEach, expect, it } from 'vitest';
import { Accounts, type Player } from '../core/accounts';
import { BonusBook } from './bonus_book';
import { clayWeek, kickOffReload, tablesWeek, winterReload } from './offers';

let accounts: Accounts;
let book: BonusBook;
let anna: Player;

beforeEach(() => {
  accounts = new Accounts();
  book = new BonusBook(accounts);
  anna = accounts.create({ username: 'anna', balance: 100, casino_balance: 500 });
});

const stake = (sum: number) => accounts.move(anna, -sum, 'casino_balance', { kind: 'Bet', game: 'Reels' });

it('pays a bonus on the first deposit that is large enough, and makes it the player’s own once it is played through', () => {
  const bonus = book.give(anna, winterReload);
  book.noteDeposit(anna, 50_00, 'Casino');
  expect(anna.profile.casino_bonus).toBe(0);
  book.claim(anna, bonus);
  book.noteDeposit(anna, 9_99, 'Casino');
  book.noteDeposit(anna, 20_00, 'Sport');
  expect(anna.profile.casino_bonus).toBe(0);
  book.noteDeposit(anna, 20_00, 'Casino');
  expect([anna.profile.casino_bonus, book.wageringOf(anna, bonus.id)?.toWager]).toEqual([20, 200_00]);

  stake(199.99);
  expect([anna.profile.casino_bonus, book.of(anna)]).toEqual([20, [bonus]]);
  // The last cent of the 200 ends the wagering, and the bonus joins the casino balance: 500 - 200
  // + 20 = 320.
  stake(0.01);
  expect([anna.profile.casino_bonus, anna.profile.casino_balance, book.of(anna)]).toEqual([0, 320, []]);
});

it('takes back what a cancelled bonus has given, and holds others back until then', () => {
  const [bonus, other] = [book.give(anna, winterReload), book.give(anna, tablesWeek)];
  expect(book.hasForDeposit(anna, 'Casino')).toBe(true);
  book.claim(anna, bonus);
  // Only 200 of the 300 count, as noteDeposit caps the deposit at the offer's most.
  book.noteDeposit(anna, 300_00, 'Casino');
  accounts.move(anna, 7, 'casino_bonus_win');
  expect(anna.profile.casino_bonus).toBe(200);
  expect(() => book.claim(anna, other)).toThrow();
  expect(book.hasForDeposit(anna, 'Casino')).toBe(false);

  book.cancel(anna, bonus);
  expect([anna.profile.casino_bonus, anna.profile.casino_bonus_win, anna.profile.casino_balance]).toEqual([
    0, 0, 500,
  ]);
  // Would throw, and so fail the test, if the cancelled bonus still held this one back.
  book.claim(anna, other);
});

it('gives a free bet to the slip or half of it in money, never both', () => {
  const bonus = book.give(anna, clayWeek);
  book.claim(anna, bonus);
  expect(book.inSlip.get(anna)).toMatchObject([{ id: bonus.id, amount: 10 }]);
  book.cashOut(anna, bonus.id);
  expect([anna.profile.balance, book.inSlip.get(anna)]).toEqual([105, []]);
  expect(() => book.cashOut(anna, bonus.id)).toThrow();

  const used = book.give(anna, clayWeek);
  book.claim(anna, used);
  // An emptied slip is what a bet leaves when it has taken the bonus, so of() drops it and cashOut
  // finds nothing.
  book.inSlip.set(anna, []);
  expect(() => book.cashOut(anna, used.id)).toThrow();
});

it('gives nothing to who isn’t verified', () => {
  accounts.change(anna, { is_verified: false });
  expect(() => book.claim(anna, book.give(anna, kickOffReload))).toThrow();
});
