import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { PrimaryAppBar } from '@/navigation/app_bar/primary_app_bar';
import { Prematch } from './prematch/prematch';
import styles from './sport_page.module.css';

/** The main tab of coming games. */
export const PrematchPage = () => (
  <div className={`${styles.page} ${styles.filled}`}>
    <PrimaryAppBar />
    <Prematch />
    <FloatingCoupon />
  </div>
);
