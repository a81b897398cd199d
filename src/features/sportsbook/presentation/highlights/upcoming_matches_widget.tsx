/*
 * Shows the games that start within a chosen time window as a carousel, together with the buttons
 * for the windows. The outer component creates the `UpcomingEventsProvider` and the inner one
 * reads it from there. The index of the chosen window travels back through `onPeriod`, so that a
 * provider created later can start with it.
 */
import { mdiTimerOutline } from '@mdi/js';
import { useEffect } from 'react';
import { CustomCarouselSlider } from '@/components/carousel/custom_carousel_slider';
import { Svg } from '@/components/icons/icon';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import type { TimePeriod } from '../../domain/time_periods';
import { GameCardOf } from '../../shared/games_list/game_card_of';
import { SportError } from '../../shared/games_list/sport_error';
import styles from '../blocks/blocks.module.css';
import { slideHeight } from './slide_height';
import { TimeFilterListView } from './time_filter_list_view';
import { newUpcomingEvents, UpcomingEventsProvider } from './upcoming_events_provider';

interface UpcomingMatchesWidgetProps {
  /**
   * Goes into the request, and also cuts the slides and the cards that decide the height.
   */
  limit: number;
  periods: readonly TimePeriod[];
  showHeader?: boolean;
}

/** The games that start soon, as cards to swipe through. */
export function UpcomingMatchesWidget({ limit, periods, showHeader = true }: UpcomingMatchesWidgetProps) {
  // An index into `periods`, used only as the start when `create` runs. Where it is missing or out
  // of range, the provider takes the first window.
  const [period, choose] = useReloaded('upcoming.period');
  return (
    <Provide type={UpcomingEventsProvider} create={() => newUpcomingEvents(periods, limit, period)}>
      <UpcomingMatches limit={limit} showHeader={showHeader} onPeriod={choose} />
    </Provide>
  );
}

interface UpcomingMatchesProps {
  limit: number;
  showHeader: boolean;
  onPeriod: (index: number) => void;
}

function UpcomingMatches({ limit, showHeader, onPeriod }: UpcomingMatchesProps) {
  const tr = useTr();
  const provider = useProviderItself(UpcomingEventsProvider);
  const chosen = useProvider(UpcomingEventsProvider, (upcoming) => upcoming.chosen);
  // Runs after the first render too, and so records the window that really took effect: a kept 5
  // with three periods becomes 0. Without periods it records -1, which the provider's constructor
  // accepts as out of range.
  useEffect(() => onPeriod(chosen), [onPeriod, chosen]);
  const games = useProvider(UpcomingEventsProvider, ({ allGames }) => allGames);
  const height = useProvider(UpcomingEventsProvider, ({ allGames, game }) =>
    slideHeight(allGames.slice(0, limit).map(({ id }) => game(id))),
  );
  // An empty answer is not loading: the carousel then gets no items but still has the time
  // buttons, so another window can be tried.
  const status = useProvider(UpcomingEventsProvider, (upcoming) => upcoming.status);
  // Stands below all the hooks, since React needs the same hooks in each render. The time buttons
  // give way to the error as well.
  if (status === 'error') return <SportError onRetry={provider.retry} isBlock />;
  return (
    <CustomCarouselSlider
      title={tr('SPORT.PRE_MATCH.HIGHLIGHTS.UPCOMING_EVENTS.TITLE')}
      isHeaderHidden={!showHeader}
      icon={<Svg path={mdiTimerOutline} size={20} />}
      height={height}
      isPlaying
      isLoading={games.length === 0 && status === 'loading'}
      onViewAll={() =>
        MainNavigator.push('UpcomingMatchesPage', {
          periods: JSON.stringify(provider.periods),
          chosen: provider.chosen,
        })
      }
      belowHeader={<TimeFilterListView provider={provider} />}
      items={games.slice(0, limit).map(({ id }) => (
        <div key={id} className={styles.slide}>
          <GameCardOf id={id} provider={provider} showHeader roundedCorners pushOddsDown />
        </div>
      ))}
    />
  );
}
