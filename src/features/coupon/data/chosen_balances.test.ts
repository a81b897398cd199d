/*
 * Checks that a balance chosen for a bet comes back to the account that saved it, and to no other.
 */
import { expect, it } from 'vitest';
import { accountId } from '@/core/player';
import { EMPTY_DRAFT } from '../domain/bet_draft';
import { ChosenBalances } from './chosen_balances';

it('has no balance pay in one wallet that was chosen in another', () => {
  accountId.value = 'euros';
  ChosenBalances.save(new Map([['multiple', { ...EMPTY_DRAFT, balance: 'targetBalanceSwitcher' }]]));
  // Each call loads anew and compares accounts, hence the two answers.
  const paysAfterReload = () => ChosenBalances.load().get('multiple')?.balance;
  expect(paysAfterReload()).toBe('targetBalanceSwitcher');
  accountId.value = 'dollars';
  expect(paysAfterReload()).toBeUndefined();
});
