// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { showExpandedCoupon } from '@/features/coupon/shared/open_slip';
import { CMSPopupProvider } from '@/features/popups/shared/cms_popup_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import { pageStack } from '@/navigation/page_stack';
import { finishRegistration } from './finish_registration';

it('asks for nothing more who has joined to place a bet', async () => {
  locator.register(UserProvider, () => ({ isLoggedIn: true }) as UserProvider, 'client');
  const popups = { showAfterRegistration: async () => {} };
  locator.register(CMSPopupProvider, () => popups as CMSPopupProvider, 'client');
  const greet = vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
  const account = { is: 'open', isIn: true, canLogin: true, username: 'anna', password: '' } as const;
  const finish = () => finishRegistration(account, () => false);
  pageStack.mount();
  void showExpandedCoupon();
  await finish();
  expect(greet).not.toHaveBeenCalled();
  MainNavigator.popUntil();
  await finish();
  expect(greet).toHaveBeenCalledOnce();
});
