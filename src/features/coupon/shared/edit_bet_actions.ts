import { BetTypeEnum } from '@/bets/bet_types';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';
import { MainTabsService } from '@/navigation/main_tabs';
import { CouponProvider } from './coupon_provider';
import type { OddTap } from './odd_tap';
import { showExpandedCoupon } from './open_slip';

/** A placed bet, as far as the slip can take it over. */
export interface BetToReuse {
  id: number;
  type: BetTypeEnum | undefined;
  /** What it is worth now. */
  cashOut: number;
  /** Those that aren't decided yet. */
  selections: readonly OddTap[];
}

const SPORT_TABS = ['sport', 'live', 'prematch'] as const;

export type BetHistoryActionEnum = 'repeat' | 'edit';

/** Opens a placed bet in the slip: to place it again, or to change it. */
export async function onBetHistoryActionTap(action: BetHistoryActionEnum, bet: BetToReuse): Promise<void> {
  const coupon = locator.get(CouponProvider);
  MainNavigator.popUntil();
  coupon.setEditBet(null);
  coupon.clearCouponSelections();
  coupon.addSelections(bet.selections);
  if (action === 'edit') {
    const eventIds = bet.selections.map(({ eventId }) => eventId);
    coupon.setEditBet({ oldBetId: bet.id, oldBetAmount: bet.cashOut, eventIds });
    // Not every edition has one tab for all sports.
    const tab = SPORT_TABS.find(MainTabsService.existsInBottomNav);
    if (tab) MainTabsService.changeTab(tab);
  } else {
    const type = bet.selections.length === 1 ? BetTypeEnum.single : bet.type;
    const tab = coupon.enabledCouponTabs.find(({ betTypes }) => type && betTypes.includes(type));
    if (tab) coupon.changeCouponTab(tab.tabType);
  }
  await showExpandedCoupon();
}

export function cancelBetEditing(): void {
  const coupon = locator.get(CouponProvider);
  if (!coupon.editBet) return;
  coupon.setEditBet(null);
  coupon.clearCouponSelections();
}

/** For whoever is about to leave the sportsbook while a bet is being edited. */
export const showEditBetAlert = (): Promise<void> =>
  MainNavigator.showAlert(tr('Editbet.PERMISSION_ERROR.TITLE'), {
    confirmButton: { title: tr('Editbet.PERMISSION_ERROR.SETTINGS'), style: 'constructive' },
    cancelButton: {
      title: tr('Editbet.PERMISSION_ERROR.DECLINE'),
      style: 'ok',
      onTap: cancelBetEditing,
    },
  });
