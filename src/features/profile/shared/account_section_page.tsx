import { type ComponentType, Fragment, type ReactNode, useCallback, useEffect, useState } from 'react';
import { RECORD_PATIENCE_MS } from '@/account/record_comes';
import { UserProvider } from '@/account/user_provider';
import { EmptySection } from '@/components/common/empty_section';
import { TabBarView } from '@/components/tab_bar/tab_bar_view';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { useNotifier, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { partnerDocument } from '@/core/config/feature_settings';
import { arePartnerRulesKnown } from '@/core/config/partner_rules';
import { ForPlayers } from '@/features/login/shared/login_first';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { PagePart } from '@/navigation/page/page_part';
import { pageStack } from '@/navigation/page_stack';
import { Wait } from '@/navigation/page_view';
import { useRoute } from '@/navigation/route_context';
import { Account, type OfferedPage } from './account';
import { ForRecord } from './for_record';
import { useAccountPages } from './use_account_pages';
import { useNews } from './use_news';

interface AccountSectionPageProps {
  /** The partner's word for the section. */
  section: string;
  title: string;
  /** The partner's word for the page in front. */
  page?: string;
  showBalance?: boolean;
  /** Stands around the tabs, and can cover them while the player can't use them. */
  frame?: ComponentType<{ children: ReactNode }>;
}

/** A section of the account: a tab for each of its pages, as the partner has them. */
export function AccountSectionPage({
  section,
  title,
  page,
  showBalance,
  frame: Frame = Fragment,
}: AccountSectionPageProps) {
  const tr = useTr();
  const pages = useAccountPages(section, page).filter(({ view }) => view);
  const [first, second] = pages;
  return (
    <Page
      appBar={<MainAppBar title={first && !second ? tr(first.title) : title} showBalance={showBalance} />}
      isFilled
    >
      <ForPlayers>
        <Frame>
          <Tabs pages={pages} wanted={page} mayGrow={Account.hasOthers(section)} />
        </Frame>
      </ForPlayers>
    </Page>
  );
}

interface TabsProps {
  pages: readonly OfferedPage[];
  wanted?: string;
  /** More pages may be offered once the player and the partner's rules are known. */
  mayGrow: boolean;
}

function Tabs({ pages, wanted, mayGrow }: TabsProps) {
  const tr = useTr();
  const [current, setCurrent] = useState(wanted);
  const news = useNews(pages);
  const index = Math.max(
    0,
    pages.findIndex(({ id }) => id === current),
  );
  const route = useRoute();
  const ids = pages.map(({ id }) => id).join(' ');
  const goTo = useCallback(
    (wanted?: string) => {
      // A page for which this partner has no tab isn't noted: as the wanted one it would stand there in place of all
      // others.
      const page = ids.split(' ').find((id) => id === wanted);
      setCurrent(page);
      if (route) pageStack.moveWithin(route, { page });
    },
    [route, ids],
  );
  const goToIndex = (next: number) => goTo(pages[next]?.id);
  // Loads the code of all tabs ahead. What fails now is loaded again when its tab is opened.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once is enough
  useEffect(() => {
    for (const { view } of pages) view?.().catch(() => {});
  }, []);
  const titles = pages.map(({ title }) => tr(title));
  const hasRecord = useProvider(UserProvider, ({ userModel }) => userModel.id !== '');
  const isKnown = useNotifier(partnerDocument, arePartnerRulesKnown) && hasRecord;
  // The record may stay away. Whoever wants to take a break must find the way to it all the same.
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), RECORD_PATIENCE_MS);
    return () => clearTimeout(timer);
  }, []);
  // A tab that came late would push others aside, and after a reload it may be the one that was open.
  if (!isKnown && mayGrow && !(isLate && pages.length)) {
    return (
      <ForRecord>
        <Wait />
      </ForRecord>
    );
  }
  // An address can lead to a page that this partner doesn't have.
  if (!pages.length) return isKnown && <EmptySection title={tr('NAVIGATION.NO_SUCH_PAGE')} />;
  return (
    <>
      {pages.length > 1 && (
        <TextTabBarButton
          isScrollable={pages.length > 3}
          tabs={titles}
          index={index}
          onTap={goToIndex}
          badgeCounts={news}
        />
      )}
      <TabBarView tabs={titles} index={index} onChanged={goToIndex}>
        {pages.map(({ id, view }) => view && <PagePart key={id} load={view} props={{ goTo }} />)}
      </TabBarView>
    </>
  );
}
