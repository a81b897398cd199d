/*
 * Shows the live casino, either as a main tab or as a page pushed on top of others, with the
 * partner's landing blocks above the games browser. The landing provider is registered when the
 * module loads and fetched from the locator on render. Being a main tab or not decides two things:
 * which app bar is shown, and whether the chosen category outlasts the page.
 */
import { useEffect } from 'react';
import { useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { locator } from '@/core/locator';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { PrimaryAppBar } from '@/navigation/app_bar/primary_app_bar';
import { PageBuilderProvider } from '@/navigation/blocks/page_builder_provider';
import { PageBuilderWidget } from '@/navigation/blocks/page_builder_widget';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { Page } from '@/navigation/page/page';
import { useIsMainTab } from '@/navigation/route_context';
import { GamesBrowser } from '../browser/games_browser';
import { CasinoSettings } from '../settings';
import { CasinoGameTypesEnum } from '../shared/game_model';

/**
 * Empty on purpose: the class itself is the key in the locator, so this landing page gets an entry
 * apart from other PageBuilderProviders.
 */
class LiveCasinoBuilderProvider extends PageBuilderProvider {}

locator.register(
  LiveCasinoBuilderProvider,
  () => new LiveCasinoBuilderProvider(OrbelSocket, 'liveCasinoLandingPage'),
  'client',
);

/** Tables with people at them. */
export function CasinoLivePage() {
  const tr = useTr();
  const isMainTab = useIsMainTab();
  const landing = useProviderItself(LiveCasinoBuilderProvider);
  // When this is off, the spread below adds no `navigationType` at all, so the browser isn't tied
  // to the stored tab value.
  const hasCategories = CasinoSettings.isLiveCasinoCategoriesFilterEnabled;
  // The cleanup exists only for the pushed page. As a main tab the effect returns early, and the
  // category the player chose stays when the tab is left.
  useEffect(() => {
    if (isMainTab) return;
    // The next visit begins with all tables.
    return () => NavigationValueNotifier.setValue('casinoLiveTabBarIndex');
  }, [isMainTab]);
  return (
    <Page
      appBar={
        isMainTab ? (
          <PrimaryAppBar appBarBalanceType="casino" />
        ) : (
          <MainAppBar title={tr('CASINO.TABS.LIVE_CASINO')} />
        )
      }
      floating={<FloatingCoupon />}
    >
      <PageBuilderWidget provider={landing} />
      <GamesBrowser
        view={CasinoGameTypesEnum.liveCasino}
        origin="CASINO_LIVE"
        {...(hasCategories && { navigationType: 'casinoLiveTabBarIndex' })}
      />
    </Page>
  );
}
