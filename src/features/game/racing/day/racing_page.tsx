/*
 * Shows two lists of races as tabs, one for horses and one for greyhounds, under an app bar that
 * depends on whether the page is a main tab. Which list is shown lives in a shared notifier and
 * not in the page. The control at the top and the tab view both write to it and both read their
 * index from it, so they stay together.
 */
import { TabBarView } from '@/components/tab_bar/tab_bar_view';
import { Provide, useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { SportBlocker } from '@/features/login/shared/sport_blocker';
import { openSearch } from '@/features/sportsbook/shared/open_sport';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { PrimaryAppBar } from '@/navigation/app_bar/primary_app_bar';
import { AppBarBottomSegmentedControl } from '@/navigation/bars/app_bar_bottom_segmented_control';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { Page } from '@/navigation/page/page';
import { useIsMainTab } from '@/navigation/route_context';
import { HorseRacingProvider, newHorseRacing } from './horse_racing_provider';
import { RacingTypePage } from './racing_type_page';

const { racingIndex, setValue } = NavigationValueNotifier;

/**
 * The one way in which this page changes the tab. The new index comes back through the notifier.
 */
const choose = (index: number) => setValue('racingIndex', { index });
/**
 * Made once outside the component, so each render hands over the same function.
 */
const newHorses = () => newHorseRacing('horseRacing');
const newGreyhounds = () => newHorseRacing('greyhounds');

/** The races of horses and greyhounds. Other screens can choose which of the two is shown. */
export function RacingPage() {
  const tr = useTr();
  const isMainTab = useIsMainTab();
  // Any index other than 1, even none at all, shows the horses.
  const selected = useNotifier(racingIndex, ({ value }) => (value.index === 1 ? 1 : 0));
  // The order has to match that of the children of the tab view: 0 is horses, 1 is greyhounds.
  // Each child has a provider of its own, though both are of the same type.
  const titles = [tr('RACING.HORSE_RACING.TITLE'), tr('RACING.GREYHOUNDS.TITLE')];
  return (
    <Page
      isFilled
      appBar={
        isMainTab ? (
          <PrimaryAppBar onSearchClick={openSearch} />
        ) : (
          <MainAppBar title={tr('RACING.TITLE')} showBalance onSearchClick={openSearch} />
        )
      }
      floating={<FloatingCoupon />}
    >
      <SportBlocker>
        <AppBarBottomSegmentedControl
          titles={titles}
          selectedIndex={selected}
          onChanged={({ index = 0 }) => choose(index)}
        />
        <TabBarView tabs={titles} index={selected} onChanged={choose}>
          <Provide type={HorseRacingProvider} create={newHorses}>
            <RacingTypePage />
          </Provide>
          <Provide type={HorseRacingProvider} create={newGreyhounds}>
            <RacingTypePage />
          </Provide>
        </TabBarView>
      </SportBlocker>
    </Page>
  );
}
