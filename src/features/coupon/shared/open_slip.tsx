import { CMSConfig } from '@/core/config/cms_config';
import { tr } from '@/core/language/tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { pageStack } from '@/navigation/page_stack';
import type { PageName } from '@/navigation/pages';
import { EarlySlip } from './early_slip';

const SLIP_PAGES: readonly PageName[] = [
  'ExpandedCouponPage',
  'ExpandedCouponWithTabsPage',
  'ExpandedSingleWidget',
];

/** Whether the slip is open, also beneath a page that was opened from it. */
export const isSlipOpen = (): boolean => pageStack.routes.some(({ name }) => SLIP_PAGES.includes(name));

/**
 * The slip as a sheet, in the form that the partner has chosen. `isSingle`: for the one bet that was tapped.
 * `atFirstTab`: where the sheet has more than the slip, it begins with what the partner has put first.
 */
export function showExpandedCoupon({ isSingle = false, atFirstTab = false } = {}): Promise<void> {
  const label = tr('COUPON.CHAPTERS.BETSLIP');
  if (isSingle) return MainNavigator.showSheet('ExpandedSingleWidget', {}, { label });
  const look = { isDismissible: false, isDraggable: false, label, wait: <EarlySlip /> };
  return CMSConfig.betslipContentTabs.length > 0
    ? MainNavigator.showSheet('ExpandedCouponWithTabsPage', { atFirstTab }, look)
    : MainNavigator.showSheet('ExpandedCouponPage', {}, look);
}

const quickBetSheet = () => ({ isDismissible: false, label: tr('COUPON.QUICK_BET2.INFO.TITLE') });

export const showQuickBetLoadingView = (): Promise<void> =>
  MainNavigator.showSheet('QuickBetSheetLoadingView', {}, { ...quickBetSheet(), isDraggable: false });

export const showQuickBetEditWidget = (): Promise<void> =>
  MainNavigator.showSheet('QuickBetEditWidget', {}, quickBetSheet());
