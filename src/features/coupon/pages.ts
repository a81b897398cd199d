import type { PageEntries } from '@/navigation/pages';

export const pages: PageEntries = {
  ExpandedCouponPage: () => import('./presentation/expanded_coupon_page'),
  ExpandedCouponWithTabsPage: () => import('./presentation/expanded_coupon_page'),
};
