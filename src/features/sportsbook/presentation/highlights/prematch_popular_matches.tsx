/*
 * Puts the promoted games of the surrounding `PrematchHighlightsProvider` into a carousel, under a
 * title that leads to the page with the list. The provider gives the ids, and each slide looks up
 * its own game by id. A failed request shows an error with a retry in place of the cards.
 */
import { CustomCarouselSlider } from '@/components/carousel/custom_carousel_slider';
import { SeeAllWidget } from '@/components/common/see_all_widget';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { GameCardOf } from '../../shared/games_list/game_card_of';
import { SportError } from '../../shared/games_list/sport_error';
import styles from '../blocks/blocks.module.css';
import { PrematchHighlightsProvider } from '../prematch_highlights_provider';
import { slideHeight } from './slide_height';

/**
 * Cuts both the slides and the cards that decide the height, so a game without a slide can't make
 * the carousel taller.
 */
const MOST = 10;

/** The games that the partner promotes, one at a time. */
export function PrematchPopularMatches() {
  const title = useTr()('SPORT.PRE_MATCH.HIGHLIGHTS.POPULAR_MATCHES.TITLE');
  const provider = useProviderItself(PrematchHighlightsProvider);
  const games = useProvider(PrematchHighlightsProvider, (highlights) => highlights.games);
  const status = useProvider(PrematchHighlightsProvider, (highlights) => highlights.status);
  // One card with a text or a percentage among those shown makes it 196 for all; otherwise it is
  // 174. A game that isn't found counts as one without.
  const height = useProvider(PrematchHighlightsProvider, ({ games, game }) =>
    slideHeight(games.slice(0, MOST).map(({ id }) => game(id))),
  );
  // Only a finished answer without games hides the section. While games are awaited the title
  // stays over a loading carousel, and an error has to get past this line to offer its retry.
  if (games.length === 0 && status === 'loaded') return null;
  return (
    <section>
      <div className={styles.title}>
        <SeeAllWidget title={title} onTap={() => MainNavigator.push('PopularMatchesGamesListPage')} />
      </div>
      {status === 'error' ? (
        <SportError onRetry={provider.retry} isBlock />
      ) : (
        <CustomCarouselSlider
          title={title}
          isHeaderHidden
          height={height}
          isPlaying
          isLoading={games.length === 0}
          items={games.slice(0, MOST).map(({ id }) => (
            <div key={id} className={styles.slide}>
              <GameCardOf id={id} provider={provider} showHeader roundedCorners pushOddsDown />
            </div>
          ))}
        />
      )}
    </section>
  );
}
