import { PrimaryAppBar } from '@/components/app_bar/primary_app_bar';
import { FloatingCoupon } from '@/features/coupon/presentation/coupon_provider_widget';
import { BasicLiveGames } from '@/features/sportsbook/presentation/live/basic_live_games';
import { BasicTodayBets } from '@/features/sportsbook/presentation/prematch/basic_today_bets';
import { PrematchPopularMatches } from '@/features/sportsbook/presentation/prematch/prematch_popular_matches';
import styles from './home_page.module.css';

/** What is on now, what is worth a look, and what comes today. */
export const HomePage = () => (
  <div className={styles.page}>
    <PrimaryAppBar />
    <div className={styles.blocks}>
      <PrematchPopularMatches />
      <BasicLiveGames showActionBar={false} />
      <BasicTodayBets />
    </div>
    <FloatingCoupon />
  </div>
);
