/*
 * Checks `TransferProvider` against a scripted connection and a small user object: which amounts
 * pass, which direction is offered, and what is left of the amount after each outcome. Every test
 * starts with a new connection, user and provider, but the configuration and session currency are
 * shared by the module.
 */
import { afterAll, beforeEach, expect, it } from 'vitest';
import { readUser } from '@/account/user_model';
import { CMSConfig } from '@/core/config/cms_config';
import { Config } from '@/core/config/config';
import type { JsonMap } from '@/core/json';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { SessionUserData } from '@/core/session/session_user_data';
import { TransferProvider } from './transfer_provider';

let orbel: ScriptedOrbel;
let transfer: TransferProvider;
let user: User;

/**
 * Has just what the provider takes from the user: the record, the switching flag, and
 * `addListener` from `ChangeNotifier`.
 */
class User extends ChangeNotifier {
  userModel = readUser({ id: 1, balance: 10.999, casino_balance: 0.3 });
  isSwitchingSession = false;
}

afterAll(() => CMSConfig.setFromMap({}));

beforeEach(() => {
  CMSConfig.setFromMap({ accountNavigation: { balance: { pages: ['deposit', 'transfer'] } } });
  orbel = new ScriptedOrbel();
  user = new User();
  transfer = new TransferProvider(orbel, user);
});

it('lets through what is there, to the cent', () => {
  // 10.999 is cut, not rounded: 11.00 would be more than there is.
  expect(transfer.most).toBe('10.99');
  const isValid = (amount: string) => {
    transfer.changeTransferAmount(amount);
    return transfer.isValid;
  };
  // The limit itself passes, as only a greater amount is too much. '11' comes last on purpose: the
  // next expectation still relies on it being typed.
  expect(['', '0', '0.', '0.01', '10.99', '11'].map(isValid)).toEqual([
    false,
    false,
    false,
    true,
    true,
    false,
  ]);
  expect(transfer.isTooMuch).toBe(true);
  transfer.changeActiveProductType();
  // After the turn the limit comes from the casino balance of 0.3.
  expect(['0.3', '0.31'].map(isValid)).toEqual([true, false]);
});

it('moves no money into a casino that is switched off, and winnings to where they can be withdrawn', () => {
  const directionOf = (products: JsonMap) => {
    Config.updateConfig(products);
    // Built anew for each configuration, because `from` and `canTurn` are set at construction.
    const { from, canTurn } = new TransferProvider(orbel, user);
    return [from, canTurn];
  };
  expect(directionOf({ casino: { enabled: false } })).toEqual(['casino', false]);
  expect(directionOf({ sport: { enabled: false } })).toEqual(['sport', true]);
  expect(directionOf({})).toEqual(['sport', true]);
});

it('moves money once, whatever becomes of the answer', async () => {
  transfer.changeTransferAmount('10.50');
  // Not awaited, so the next call meets a transfer that is still under way.
  const first = transfer.transfer();
  expect(await transfer.transfer()).toBeNull();
  expect(orbel.asked('transfer').map(({ params }) => params)).toEqual([
    { amount: 10.5, from_product: 'Sport', to_product: 'Casino' },
  ]);
  orbel.answer('transfer', {}, 20);
  // A refusal keeps the text as typed, which the second transfer then sends again.
  expect([(await first)?.is, transfer.amount]).toEqual(['refused', '10.50']);

  const second = transfer.transfer();
  // A reconnection before the answer leaves the outcome open, and the amount is cleared.
  orbel.reconnect();
  expect([(await second)?.is, transfer.amount, transfer.isInProgress]).toEqual(['unknown', '', false]);

  orbel.inSession = false;
  transfer.changeTransferAmount('1');
  expect((await transfer.transfer())?.is).toBe('notSent');
  // Still two: the one that was 'notSent' never reached the connection.
  expect(orbel.asked('transfer')).toHaveLength(2);
});

it('moves nothing in another wallet that was typed in the last one', async () => {
  transfer.changeTransferAmount('10');
  user.isSwitchingSession = true;
  expect(await transfer.transfer()).toBeNull();
  // The change of currency is what empties the amount; the switching flag alone only blocks
  // sending.
  SessionUserData.currency = 'USD';
  user.isSwitchingSession = false;
  expect(transfer.amount).toBe('');
});
