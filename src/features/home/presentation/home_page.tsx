import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { BasicLiveGames } from '@/features/sportsbook/shared/basic_live_games';
import { BasicTodayBets } from '@/features/sportsbook/shared/basic_today_bets';
import { PrematchPopularMatches } from '@/features/sportsbook/shared/prematch_popular_matches';
import { PrimaryAppBar } from '@/navigation/app_bar/primary_app_bar';
import { Page } from '@/navigation/page/page';
import styles from './home_page.module.css';

/** What is on now, what is worth a look, and what comes today. */
export const HomePage = () => (
  <Page appBar={<PrimaryAppBar />} floating={<FloatingCoupon />}>
    <div className={styles.blocks}>
      <PrematchPopularMatches />
      <BasicLiveGames showActionBar={false} />
      <BasicTodayBets />
    </div>
  </Page>
);
