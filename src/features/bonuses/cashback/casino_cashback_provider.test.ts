/*
 * Drives CasinoCashbackProvider through a scripted socket, where the tests decide when each held
 * request is answered, refused or cut off by a reconnect. The variables below are rebuilt before
 * each test, so a test may change the sum due, the user or the wallet. Most tests calculate first,
 * since a payment is judged against the sum that was then read.
 */
import { beforeEach, expect, it } from 'vitest';
import { readUser, type UserModel } from '@/account/user_model';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { accountId, walletChanges } from '@/core/player';
import { CasinoCashbackProvider } from './casino_cashback_provider';

let due: number;
let orbel: ScriptedOrbel;
let cashback: CasinoCashbackProvider;
let user: ChangeNotifier & { userModel: UserModel };
/**
 * The request must be under way before it is answered, so the promise is kept and awaited only
 * after the answer. The Amount is read from due at that moment.
 */
const calculate = async () => {
  const ending = cashback.calculateCashoutBonus();
  orbel.answer('CALCULATE_CASHOUT_BONUS', { details: { Amount: due } });
  await ending;
};

beforeEach(async () => {
  due = 8.5;
  user = Object.assign(new ChangeNotifier(), {
    userModel: readUser({ id: 7, balance: 20, casino_balance: 20 }),
  });
  orbel = new ScriptedOrbel({
    get_casino_cash_out_available_bonuses: {
      details: [{ BonusDefinitionId: 44 }, { BonusDefinitionId: 45 }],
    },
  });
  cashback = new CasinoCashbackProvider(orbel, user);
  // The first listener makes the provider load its offer. The timeout below lets that answer
  // arrive, so that a calculation can go out at once with 44, the first of the two numbers.
  cashback.addListener(() => {});
  await new Promise((resolve) => setTimeout(resolve));
});

it('works the sum out and pays it, and can be asked again when that is refused', async () => {
  const refused = cashback.calculateCashoutBonus();
  expect(cashback.status).toBe('loading');
  orbel.answer('CALCULATE_CASHOUT_BONUS', {}, 3);
  expect(await refused).toMatchObject({ is: 'refused' });
  expect(cashback.status).toBe('init');

  await calculate();
  expect([cashback.status, cashback.sum]).toEqual(['done', 8.5]);
  const paid = cashback.processCasinoBonus();
  expect(orbel.asked('PROCESS_CASHOUT_BONUS')).toMatchObject([{ params: { bonus_definition_id: 44 } }]);
  orbel.answer('PROCESS_CASHOUT_BONUS');
  await paid;
  expect([cashback.status, cashback.sum]).toEqual(['done', 0]);
});

// After a lost answer the provider calculates again and compares with the sum before: 0 is less
// than 8.5, so the payment arrived; 8.5 is not less, so it counts as not sent and the sum stays
// payable.
it.each([
  { left: 0, is: 'done', sum: 0 },
  { left: 8.5, is: 'notSent', sum: 8.5 },
])('finds out whether a payment has arrived whose answer was lost: $is', async ({ left, is, sum }) => {
  await calculate();
  const paid = cashback.processCasinoBonus();
  orbel.reconnect();
  // A server that hasn't heard of the payment is asked once more.
  for (const asked of left ? [2, 3] : [2]) {
    await expect.poll(() => orbel.asked('CALCULATE_CASHOUT_BONUS').length, { timeout: 5_000 }).toBe(asked);
    orbel.answer('CALCULATE_CASHOUT_BONUS', { details: { Amount: left } });
  }
  expect(await paid).toMatchObject({ is });
  // However often the sum is looked up, the payment itself goes out once: a second one could pay
  // twice.
  expect([orbel.asked('PROCESS_CASHOUT_BONUS').length, cashback.sum]).toEqual([1, sum]);
});

it('works it out anew after a refusal, after more games, and in another wallet', async () => {
  await calculate();
  const refused = cashback.processCasinoBonus();
  orbel.answer('PROCESS_CASHOUT_BONUS', {}, 2405);
  await refused;
  expect([cashback.status, cashback.sum]).toEqual(['init', 0]);

  await calculate();
  // A notification without a change of balance must not throw away the sum that the player has
  // read.
  user.notifyListeners();
  expect(cashback.sum).toBe(8.5);
  user.userModel = readUser({ id: 7, balance: 15, casino_balance: 15 });
  user.notifyListeners();
  expect([cashback.status, cashback.sum]).toEqual(['init', 0]);

  // Cashback that has been paid comes into the balance. Only a loss brings more.
  due = 0;
  await calculate();
  const play = (casino_balance: number) => {
    user.userModel = readUser({ id: 7, balance: casino_balance, casino_balance });
    user.notifyListeners();
  };
  // The balance rises from 15 to 23.5 while nothing is due, so the state stays. The fall to 20 is
  // a loss and resets it.
  play(23.5);
  expect(cashback.isNothingDue).toBe(true);
  play(20);
  expect([cashback.status, cashback.isNothingDue]).toEqual(['init', false]);

  due = 8.5;
  await calculate();
  // This request starts in the old wallet and is answered after the change. Its 12 must not show
  // up as a sum of the new wallet.
  const late = cashback.calculateCashoutBonus();
  accountId.value = '8';
  walletChanges.value++;
  expect([cashback.status, cashback.sum]).toEqual(['init', 0]);
  orbel.answer('CALCULATE_CASHOUT_BONUS', { details: { Amount: 12 } });
  await late;
  expect([cashback.status, cashback.sum]).toEqual(['init', 0]);
});

it('says why when nobody can tell what is on offer, and asks again at the next tap', async () => {
  orbel = new ScriptedOrbel();
  cashback = new CasinoCashbackProvider(orbel, user);
  cashback.addListener(() => {});
  // This refuses the load that the listener started. The offer is still unknown, so the next
  // calculation loads it again before anything else.
  orbel.answer('GET_CASHOUT_BONUS', {}, 3);
  const asked = cashback.calculateCashoutBonus();
  orbel.answer('GET_CASHOUT_BONUS', {}, 3);
  expect(await asked).toMatchObject({ is: 'refused' });
  expect([cashback.status, cashback.isNothingDue]).toEqual(['init', false]);
  const again = cashback.calculateCashoutBonus();
  // An empty list is an answer, unlike a refusal: the number becomes 0, nothing is due, and no
  // calculation is sent.
  orbel.answer('GET_CASHOUT_BONUS', { details: [] });
  await again;
  expect([orbel.asked('CALCULATE_CASHOUT_BONUS').length, cashback.isNothingDue]).toEqual([0, true]);
});
