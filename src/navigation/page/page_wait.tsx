import { SkeletonSport } from '@/components/skeleton/skeleton_sport';
import { MainAppBar } from '../app_bar/main_app_bar';
import { PrimaryAppBar } from '../app_bar/primary_app_bar';
import { MAIN_TABS, type MainTab } from '../main_tabs';
import { Wait } from '../page_view';
import { Page } from './page';

/** Stands in for a page while its code is fetched: there is a way back already. */
export const PageWait = () => (
  <Page appBar={<MainAppBar />}>
    <Wait />
  </Page>
);

/** Stands in for a main tab until its code has come. The bar stays where it is. */
export const TabWait = ({ tab }: { tab: MainTab }) => (
  <Page appBar={<PrimaryAppBar />}>
    {tab === 'home' || MAIN_TABS[tab].product === 'sport' ? <SkeletonSport showHeader /> : <Wait />}
  </Page>
);
