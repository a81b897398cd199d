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

/** The slip as a sheet, in the form that the partner has chosen; `isSingle`: for the one bet that was tapped. */
export function showExpandedCoupon({ isSingle = false } = {}): Promise<void> {
  const label = tr('COUPON.CHAPTERS.BETSLIP');
  if (isSingle) return MainNavigator.showSheet('ExpandedSingleWidget', {}, { label });
  const name = CMSConfig.betslipContentTabs.length > 0 ? 'ExpandedCouponWithTabsPage' : 'ExpandedCouponPage';
  const wait = <EarlySlip />;
  return MainNavigator.showSheet(name, {}, { isDismissible: false, isDraggable: false, label, wait });
}

const quickBetSheet = () => ({ isDismissible: false, label: tr('COUPON.QUICK_BET2.INFO.TITLE') });

export const showQuickBetLoadingView = (): Promise<void> =>
  MainNavigator.showSheet('QuickBetSheetLoadingView', {}, { ...quickBetSheet(), isDraggable: false });

export const showQuickBetEditWidget = (): Promise<void> =>
  MainNavigator.showSheet('QuickBetEditWidget', {}, quickBetSheet());
