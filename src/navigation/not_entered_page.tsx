import { EmptySection } from '@/components/common/empty_section';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from './app_bar/main_app_bar';
import { MAIN_TABS } from './main_tabs';
import { Page } from './page/page';
import type { PageName } from './pages';

/** In the place of a page that no feature has entered yet. */
export function NotEnteredPage({ name }: { name: PageName }) {
  const tr = useTr();
  const tab = Object.values(MAIN_TABS).find(({ page }) => page === name);
  return (
    <Page
      appBar={
        <MainAppBar
          title={tab && tr(tab.title)}
          showBalance
          appBarBalanceType={tab?.product === 'CASINO_ENABLED' ? 'casino' : 'sport'}
        />
      }
      isFilled
    >
      <EmptySection
        title={tr('NAVIGATION.NOT_ENTERED.TITLE')}
        description={tr('NAVIGATION.NOT_ENTERED.SUB_TITLE')}
        picture="maintenance"
      />
    </Page>
  );
}
