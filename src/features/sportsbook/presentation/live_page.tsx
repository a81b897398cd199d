import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { SportBlocker } from '@/features/login/shared/sport_blocker';
import { PrimaryAppBar } from '@/navigation/app_bar/primary_app_bar';
import { Page } from '@/navigation/page/page';
import { StickySections } from '../shared/games_list/sticky_sections';
import { openSearch } from '../shared/open_sport';
import { SportHeadMarketActionBar } from '../shared/widgets/sport_head_market_action_bar';
import { LiveV2 } from './live/live_v2';

/** The main tab of live games. */
export const LivePage = () => (
  <Page
    // In a box of its own the bar scrolls away, and makes room for games.
    appBar={
      <div>
        <PrimaryAppBar onSearchClick={openSearch} />
      </div>
    }
    floating={<FloatingCoupon />}
  >
    <SportBlocker>
      <LiveV2 navigationType="livePageIndex" Games={StickySections} ActionBar={SportHeadMarketActionBar} />
    </SportBlocker>
  </Page>
);
