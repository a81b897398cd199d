/*
 * Shows the games of the coming days, either as a page with its bars or bare inside another page.
 * `LiveCalendar` creates the provider that the day buttons and the list of games share. The
 * selected day travels from the provider through an effect into the reloaded value, and comes back
 * from there as the first day of a new provider.
 */
import { useEffect } from 'react';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { SportBlocker } from '@/features/login/shared/sport_blocker';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { GamesOfSports } from '../../shared/games_list/games_of_sports';
import { StickySections } from '../../shared/games_list/sticky_sections';
import { useSharedSport } from '../../shared/sport_tabs/use_shared_sport';
import { SportHeadMarketActionBar } from '../../shared/widgets/sport_head_market_action_bar';
import { useReloadedMarket } from '../../shared/widgets/use_reloaded_market';
import { DayEventFilterWidget } from './day_event_filter_widget';
import { LiveCalendarProvider, newLiveCalendar } from './live_calendar_provider';

export const LiveCalendarPage = () => (
  <Page
    appBar={<MainAppBar title={useTr()('LIVE_CALENDAR.LIVE_CALENDAR')} showBalance />}
    floating={<FloatingCoupon />}
  >
    <SportBlocker>
      <LiveCalendar />
    </SportBlocker>
  </Page>
);

/** What is played in the next seven days: a page, or a tab of another one. */
export function LiveCalendar() {
  // The kept day is a midnight in milliseconds. The provider takes it only if it is still one of
  // its seven days, else it opens today.
  const [day, keepDay] = useReloaded('calendar.day');
  return (
    <Provide type={LiveCalendarProvider} create={() => newLiveCalendar(day)}>
      <Games onDay={keepDay} />
    </Provide>
  );
}

function Games({ onDay }: { onDay: (day: number) => void }) {
  const provider = useProviderItself(LiveCalendarProvider);
  const day = useProvider(LiveCalendarProvider, ({ selectedDay }) => selectedDay);
  // Reported from an effect and not from the tap, because the provider also moves the day by
  // itself, at midnight or when the clock is shifted.
  useEffect(() => onDay(day), [onDay, day]);
  const choose = useSharedSport(provider, 'liveCalendarIndex');
  useReloadedMarket(provider.headMarket, 'calendar');
  return (
    <>
      <DayEventFilterWidget provider={provider} />
      <GamesOfSports provider={provider} onSport={choose} ActionBar={SportHeadMarketActionBar}>
        <StickySections provider={provider} />
      </GamesOfSports>
    </>
  );
}
