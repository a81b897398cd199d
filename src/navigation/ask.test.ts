/*
 * Checks that agree counts a yes only while the account is still the one in which it was asked.
 */
import { expect, it, vi } from 'vitest';
import { accountId } from '@/core/player';
import { agree } from './ask';
import { MainNavigator } from './main_navigator';

it('takes no yes to a price of another account', async () => {
  const buttons = {
    confirmButton: { title: 'Join', style: 'constructive' as const },
    cancelButton: { title: 'No', style: 'cancel' as const },
  };
  const answers: boolean[] = [];
  // The first round changes nothing and gives true; the second switches the account before the
  // tap, so the same yes gives false.
  for (const whileOpen of [() => {}, () => (accountId.value = '8')]) {
    vi.spyOn(MainNavigator, 'showAlert').mockImplementation(async (_, { confirmButton } = {}) => {
      whileOpen();
      confirmButton?.onTap?.();
    });
    answers.push(await agree('Fee: 5 €', buttons));
  }
  expect(answers).toEqual([true, false]);
});
