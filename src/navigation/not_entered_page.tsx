import { EmptySection } from '@/components/common/empty_section';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from './app_bar/main_app_bar';
import { MAIN_TABS } from './main_tabs';
import { Page } from './page/page';
import type { PageName } from './pages';

interface NotEnteredPageProps {
  name: PageName;
  /** The partner doesn't have the page. */
  isOff: boolean;
}

/** Stands in for a page that no feature has entered yet, or that this edition doesn't have. */
export function NotEnteredPage({ name, isOff }: NotEnteredPageProps) {
  const tr = useTr();
  const tab = Object.values(MAIN_TABS).find(({ page }) => page === name);
  return (
    <Page
      appBar={
        <MainAppBar
          title={tab && tr(tab.title)}
          showBalance
          appBarBalanceType={tab?.product === 'casino' ? 'casino' : undefined}
        />
      }
      isFilled
    >
      <EmptySection
        title={tr(isOff ? 'NAVIGATION.NO_SUCH_PAGE' : 'NAVIGATION.NOT_ENTERED.TITLE')}
        description={isOff ? undefined : tr('NAVIGATION.NOT_ENTERED.SUB_TITLE')}
        picture="maintenance"
      />
    </Page>
  );
}
