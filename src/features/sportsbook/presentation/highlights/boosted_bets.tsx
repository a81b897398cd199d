/*
 * Draws the games of BoostedSelectionsProvider as a carousel that plays by itself. BoostedBets
 * selects the list of matches and a height worked out from their games, and passes on only ids.
 * Each slide then selects its own game from the same provider by that id.
 */
import { mdiChevronTripleUp } from '@mdi/js';
import { CustomCarouselSlider } from '@/components/carousel/custom_carousel_slider';
import { EmptySection } from '@/components/common/empty_section';
import { Svg } from '@/components/icons/icon';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { BoostedSelectionsProvider } from '@/line/boosted_selections_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import { cardMarketIndex } from '../../shared/widgets/card_market';
import { GameCard } from '../../shared/widgets/game_card';
import styles from '../blocks/blocks.module.css';
import { slideHeight } from './slide_height';

interface BoostedBetsProps {
  limit?: number;
  showHeader?: boolean;
}

/** Games with raised odds; nothing while there are none. */
export function BoostedBets({ limit, showHeader = true }: BoostedBetsProps) {
  const tr = useTr();
  const title = tr('SPORT.PRE_MATCH.HIGHLIGHTS.BOOSTED_ODDS.TITLE');
  const games = useProvider(
    BoostedSelectionsProvider,
    ({ filteredBoostedMatches }) => filteredBoostedMatches,
  );
  // Cut with the same `limit` as the slides below, so the height fits the games that are really
  // drawn; the two cuts must stay alike. Without a limit, `slice(0, undefined)` takes the whole
  // list.
  const height = useProvider(BoostedSelectionsProvider, ({ filteredBoostedMatches, game }) =>
    slideHeight(filteredBoostedMatches.slice(0, limit).map(({ id }) => game(id))),
  );
  // Must stay below the hooks, which React needs in the same order at each render. With a header
  // the result is `false`, which React draws as nothing.
  if (games.length === 0) {
    // An empty place under a tab that the player has chosen would look broken.
    return !showHeader && <EmptySection title={tr('SPORT.EMPTY_LIST_GAME.SUBTITLE_SHORT')} />;
  }
  return (
    <CustomCarouselSlider
      title={title}
      isHeaderHidden={!showHeader}
      icon={<Svg path={mdiChevronTripleUp} size={20} />}
      height={height}
      isPlaying
      onViewAll={() => MainNavigator.push('BoostedBetsGamesListPage')}
      items={games.slice(0, limit).map(({ id }) => <BoostedGame key={id} id={id} />)}
    />
  );
}

function BoostedGame({ id }: { id: number }) {
  const game = useProvider(BoostedSelectionsProvider, (boosted) => boosted.game(id));
  // The lookup can come back empty for an id in the list; the slide then stays blank.
  if (!game) return null;
  return (
    <div className={styles.slide}>
      <GameCard model={game} marketIndex={cardMarketIndex(game)} showHeader roundedCorners pushOddsDown />
    </div>
  );
}
