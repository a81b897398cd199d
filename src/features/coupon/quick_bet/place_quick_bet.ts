import type { CouponProvider } from '../shared/coupon_provider';
import type { OddTap } from '../shared/odd_tap';

export async function placeQuickBet(_coupon: CouponProvider, _tap: OddTap): Promise<void> {}
