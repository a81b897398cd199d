// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { showExpandedCoupon } from '@/features/coupon/shared/open_slip';
import { CMSPopupProvider } from '@/features/popups/shared/cms_popup_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import { pageStack } from '@/navigation/page_stack';
import { finishRegistration } from './finish_registration';

/**
 * With `isIn` true, `finishRegistration` skips the login. The second test turns it off to send the
 * player through one.
 */
const account = { is: 'open', isIn: true, canLogin: true, username: 'anna', password: '' } as const;
const popups = { showAfterRegistration: async () => {} };
locator.register(CMSPopupProvider, () => popups as CMSPopupProvider, 'client');

it('asks for nothing more who has joined to place a bet', async () => {
  locator.register(UserProvider, () => ({ isLoggedIn: true }) as UserProvider, 'client');
  const greet = vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
  const finish = () => finishRegistration(account, () => false);
  pageStack.mount();
  // An open slip makes `isLedOn` true, so a toast takes the place of the greeting.
  void showExpandedCoupon();
  await finish();
  expect(greet).not.toHaveBeenCalled();
  // The first run has opened the slip again behind the closed form. It has to be closed here, or
  // the second run would take the same way as the first.
  MainNavigator.popUntil();
  await finish();
  expect(greet).toHaveBeenCalledOnce();
});

it('leaves the form once the player has read why they can’t come in yet', async () => {
  const refusal = { is: 'refused', text: 'Busy', code: '3', isLost: false };
  // Nobody is logged in and `viewer` has no `isOnBreak`, so after the refused login the code
  // reaches its last branch, which opens the login page.
  const user = { isLoggedIn: false, viewer: {}, loginByRequestData: async () => refusal };
  locator.register(UserProvider, () => user as unknown as UserProvider, 'client');
  let read = () => {};
  // The alert counts as unread until the test calls `read`, which leaves time to see that the form
  // is still there.
  const tell = vi
    .spyOn(MainNavigator, 'showAlert')
    .mockReturnValue(new Promise<void>((resolve) => (read = resolve)));
  const leave = vi.spyOn(MainNavigator, 'popUntil');
  const finishing = finishRegistration({ ...account, isIn: false }, () => false);
  await vi.waitFor(() => expect(tell).toHaveBeenCalled());
  expect(leave).not.toHaveBeenCalled();
  read();
  await finishing;
  expect(leave).toHaveBeenCalled();
  expect(MainNavigator.currentRoute).toBe('LoginPage');
});
