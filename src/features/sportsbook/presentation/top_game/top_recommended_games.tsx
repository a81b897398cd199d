/*
 * Shows recommended games as a carousel of large cards. The outer component creates the provider
 * from the props; the inner one reads its games and status and draws an error, nothing at all, or
 * the carousel. The cards get only an id and the provider, and each follows its own game from
 * there.
 */
import { mdiViewCarouselOutline } from '@mdi/js';
import { CustomCarouselSlider } from '@/components/carousel/custom_carousel_slider';
import { Svg } from '@/components/icons/icon';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { SportError } from '../../shared/games_list/sport_error';
import {
  newRecommendedSport,
  type RecommendedOptions,
  RecommendedSportProvider,
} from '../highlights/recommended_sport_provider';
import { TopGameOf } from './top_game_of';

interface TopRecommendedGamesProps extends RecommendedOptions {
  /**
   * In milliseconds, as it becomes the carousel's `pauseMs`.
   */
  rotationPeriod: number;
  showTitle: boolean;
  showCount: boolean;
}

/** Games that the partner or the back-end recommends, as large cards. */
export const TopRecommendedGames = (props: TopRecommendedGamesProps) => (
  <Provide type={RecommendedSportProvider} create={() => newRecommendedSport(props)}>
    <RecommendedGames {...props} />
  </Provide>
);

/**
 * The three props for display are taken out here. What remains in `options` is passed on to the
 * page with all games, so a new display prop has to be taken out as well.
 */
function RecommendedGames({ rotationPeriod, showTitle, showCount, ...options }: TopRecommendedGamesProps) {
  const tr = useTr();
  const provider = useProviderItself(RecommendedSportProvider);
  const games = useProvider(RecommendedSportProvider, ({ allGames }) => allGames);
  const status = useProvider(RecommendedSportProvider, (recommended) => recommended.status);
  // Comes first, so an error replaces the cards even if games are already there.
  if (status === 'error') return <SportError onRetry={provider.retry} isBlock />;
  // An empty list alone isn't enough to hide the block: before the answer it is empty too, and the
  // carousel then shows that it is loading.
  if ((status === 'loaded' || status === 'gameNotFound') && games.length === 0) return null;
  return (
    <CustomCarouselSlider
      title={tr(options.suggestedBets ? 'TOP.SUGGESTED_BETS' : 'TOP.RECOMMENDED_MATCHES')}
      isTitleHidden={!showTitle}
      isCountHidden={!showCount}
      icon={<Svg path={mdiViewCarouselOutline} size={20} />}
      height={224}
      isPlaying
      pauseMs={rotationPeriod}
      isLoading={games.length === 0}
      onViewAll={() => MainNavigator.push('RecommendedGamesPage', options)}
      items={games.map(({ id }) => <TopGameOf key={id} id={id} provider={provider} />)}
    />
  );
}
