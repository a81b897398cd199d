/*
 * Feeds the provider a delivered list and then an error, and expects the list to outlast the
 * error.
 */
import { expect, it } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { NetBalanceHistoryProvider } from './net_balance_history_provider';

it('keeps the last entries that were delivered, but for those without a date or number', () => {
  const orbel = new ScriptedOrbel();
  const history = new NetBalanceHistoryProvider(orbel);
  // The second entry has no Date and is dropped; the first has no PaymentMethod, which reads as
  // empty text.
  const Objects = [{ Date: 5, DocumentId: 7, InAmount: 2.5, TypeName: 'Deposit' }, { DocumentId: 8 }];
  orbel.say('GET_NET_BALANCE_HISTORY', { details: { Objects } });
  orbel.say('GET_NET_BALANCE_HISTORY', {}, 3);
  expect(history.netBalanceHistoryList).toEqual([
    { date: 5, documentId: 7, inAmount: 2.5, paymentMethod: '', typeName: 'Deposit' },
  ]);
});
