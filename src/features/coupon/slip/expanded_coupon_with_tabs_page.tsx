export { ExpandedCouponPage as ExpandedCouponWithTabsPage } from './expanded_coupon_page';
