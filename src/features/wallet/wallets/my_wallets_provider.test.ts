/*
 * Checks how the back-end's numbers become catalogue numbers, and how a refused deletion is
 * judged.
 */
import { expect, it } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { MyWalletsProvider, paymentIdOf } from './my_wallets_provider';

it('knows the payment system of a wallet by the partner’s own numbers', () => {
  // For partner 1 both 731 and '731' give 1433; 5 is in no list, and partner 2 has no table, so
  // both give 0.
  expect([paymentIdOf(731, 1), paymentIdOf('731', 1), paymentIdOf(5, 1), paymentIdOf(731, 2)]).toEqual([
    1433, 1433, 0, 0,
  ]);
  // Other partners have numbers of their own.
  expect([paymentIdOf(9101, 4), paymentIdOf(9101, 7)]).toEqual([101, 101]);
});

it('counts one that was deleted on another device as deleted', async () => {
  const orbel = new ScriptedOrbel({
    get_payment_wallets: () => ({ details: [{ Id: 1 }, { Id: 2, IsDeleted: true }, { WalletId: 'x' }] }),
  });
  const wallets = new MyWalletsProvider(orbel);
  const deletion = wallets.deletePaymentWallet(2);
  // The refusal still ends as `done`, because the list marks 2 as deleted.
  orbel.answer('delete_player_payment_wallet', {}, 16);
  expect((await deletion).is).toBe('done');
  expect(wallets.data).toEqual([{ id: 1, paymentId: 0, walletId: '' }]);
  wallets.dispose();
});
