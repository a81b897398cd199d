/*
 * Shows the promotion categories as tabs, with one list of promotions for each. The chosen tab
 * isn't held here but in NavigationValueNotifier, so links from elsewhere and taps or swipes on
 * this page steer the same value. PromotionsPage turns that value into an index, hands it to both
 * the bar and the view, and clears it on leaving.
 */
import { useEffect } from 'react';
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { TabBarView } from '@/components/tab_bar/tab_bar_view';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { useNotifier, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { normalizeSlug } from '@/core/cms/menus';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { PrimaryAppBar } from '@/navigation/app_bar/primary_app_bar';
import { NavigationValueNotifier, TabNavigationIndexModel } from '@/navigation/navigation_value_notifier';
import { Page } from '@/navigation/page/page';
import { useIsMainTab } from '@/navigation/route_context';
import type { CMSPromotionCategoryModel } from '../data/promotions';
import { CMSPromotionProvider } from '../domain/cms_promotion_provider';
import { PromotionsList, PromotionsSkeleton } from './promotions_list';

export function Promotions() {
  const isMainTab = useIsMainTab();
  const title = useTr()('PROMOTIONS.TITLE');
  return (
    <Page isFilled appBar={isMainTab ? <PrimaryAppBar /> : <MainAppBar title={title} />}>
      <Categories />
    </Page>
  );
}

const Categories = () => (
  <Kept
    answer={useProviderItself(CMSPromotionProvider)}
    errorTitle="PROMOTIONS.GENERAL_ERROR_TITLE"
    errorSubtitle="PROMOTIONS.GENERAL_ERROR_SUBTITLE"
    skeleton={<PromotionsSkeleton />}
    empty={<EmptySection title={useTr()('PROMOTIONS.SEARCH_ERROR')} picture="no_results" />}
  >
    {(categories) => <PromotionsPage categories={categories} />}
  </Kept>
);

function PromotionsPage({ categories }: { categories: readonly CMSPromotionCategoryModel[] }) {
  const wanted = useNotifier(NavigationValueNotifier.promotionsScreenIndex, ({ value }) => value);
  const { key } = wanted;
  // A link may name its tab by key, and then key and slugs both pass through normalizeSlug, so
  // that differences it levels out don't prevent a match. Without a key the value is passed on as
  // it is.
  const index = TabNavigationIndexModel.tabIndex(
    key === undefined ? wanted : { key: normalizeSlug(key) },
    () => undefined,
    ({ slug }) => normalizeSlug(slug),
    categories,
  );
  // Position is enough here, because the index comes from the tabs on screen.
  const open = (next: number) => NavigationValueNotifier.setValue('promotionsScreenIndex', { index: next });
  // The next visit begins with the first tab, unless a link names one.
  useEffect(() => () => NavigationValueNotifier.setValue('promotionsScreenIndex'), []);
  // Titles and panels are both mapped from categories in the same order, so one index fits both.
  const titles = categories.map(({ title }) => title);
  return (
    <>
      <TextTabBarButton isScrollable tabs={titles} index={index} onTap={open} />
      <TabBarView tabs={titles} index={index} onChanged={open}>
        {categories.map(({ slug }) => (
          <PromotionsList key={slug} category={slug} />
        ))}
      </TabBarView>
    </>
  );
}
