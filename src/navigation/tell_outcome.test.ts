// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { MainNavigator } from './main_navigator';
import { tellOutcome, toastOutcome } from './tell_outcome';

const alert = vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
const toast = vi.spyOn(MainNavigator, 'showToast').mockReturnValue();

it('leads players who have to be verified first to where they can be, whatever they have asked for', () => {
  const refuse = (code: string) => ({ is: 'refused', text: 'Not now', code }) as const;
  void tellOutcome(refuse('2517'), { title: 'Your order didn’t go through' });
  toastOutcome(refuse('2533'));
  for (const [, options] of alert.mock.calls)
    expect(options?.confirmButton?.title).toBe('USER.VERIFY_ACCOUNT');
  expect(alert).toHaveBeenCalledTimes(2);

  void tellOutcome(refuse('23'));
  expect(alert.mock.lastCall?.[1]).not.toHaveProperty('confirmButton');
  toastOutcome(refuse('23'));
  expect(toast).toHaveBeenCalledOnce();
});
