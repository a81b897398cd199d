import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { SportBlocker } from '@/features/login/shared/sport_blocker';
import { PrimaryAppBar } from '@/navigation/app_bar/primary_app_bar';
import { Page } from '@/navigation/page/page';
import { openSearch } from '../shared/open_sport';
import { Prematch } from './prematch/prematch';

/** The main tab of coming games. */
export const PrematchPage = () => (
  <Page appBar={<PrimaryAppBar onSearchClick={openSearch} />} floating={<FloatingCoupon />} isFilled>
    <SportBlocker>
      <Prematch />
    </SportBlocker>
  </Page>
);
