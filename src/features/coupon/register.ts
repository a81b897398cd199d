import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { locator } from '@/init/locator';
import { CouponProvider } from './presentation/coupon_provider';

export function register(): void {
  locator.register(CouponProvider, () => new CouponProvider(OrbelSocket));
}
