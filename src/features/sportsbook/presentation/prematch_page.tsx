import { PrimaryAppBar } from '@/components/app_bar/primary_app_bar';
import { FloatingCoupon } from '@/features/coupon/presentation/coupon_provider_widget';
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
