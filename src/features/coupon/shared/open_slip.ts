import { CMSConfig } from '@/core/config/cms_config';
import { tr } from '@/core/language/tr';
import { MainNavigator } from '@/navigation/main_navigator';

/** The slip as a sheet, in the form that the partner has chosen; `isSingle`: for the one bet that was tapped. */
export function showExpandedCoupon({ isSingle = false } = {}): Promise<void> {
  if (isSingle) return MainNavigator.showSheet('ExpandedSingleWidget', {});
  const name = CMSConfig.betslipContentTabs.length > 0 ? 'ExpandedCouponWithTabsPage' : 'ExpandedCouponPage';
  const label = tr('COUPON.CHAPTERS.BETSLIP');
  return MainNavigator.showSheet(name, {}, { isDismissible: false, isDraggable: false, label });
}

export const showQuickBetLoadingView = (): Promise<void> =>
  MainNavigator.showSheet('QuickBetSheetLoadingView', {}, { isDismissible: false, isDraggable: false });

export const showQuickBetEditWidget = (): Promise<void> =>
  MainNavigator.showSheet('QuickBetEditWidget', {}, { isDismissible: false });
