import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { PrimaryAppBar } from '@/navigation/app_bar/primary_app_bar';
import { StickySections } from '../shared/games_list/sticky_sections';
import { LiveV2 } from './live/live_v2';
import styles from './sport_page.module.css';

/** The main tab of live games. */
export const LivePage = () => (
  <div className={styles.page}>
    {/* Sticks to the top of its own box only, so that it makes room for games. */}
    <div>
      <PrimaryAppBar />
    </div>
    <LiveV2 navigationType="livePageIndex" Games={StickySections} />
    <FloatingCoupon />
  </div>
);
