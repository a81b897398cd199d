/*
 * Draws the results of a games search from two sources: the search gives the text and the total,
 * and its list gives the games and the load status. Games and status are judged apart, so games
 * found so far stay in sight while loading goes on or after an error. The skeleton and the empty
 * notice appear only without games. A retry goes through the search's ask, which loads from the
 * first page without the pause for typing.
 */
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { MoreGames, SkeletonCasinoGamesList } from './casino_games_grid';
import type { GamesSearch } from './games_search';
import styles from './search_casino.module.css';
import { useGames } from './use_games';

interface SearchCasinoProps {
  search: GamesSearch;
  /** For the search of one category, which may lack a game that another has. */
  openAll?: (() => void) | undefined;
}

/** What a search for games has found. */
export function SearchCasino({ search, openAll }: SearchCasinoProps) {
  const tr = useTr();
  // The count can exceed the games that are here: with 26 loaded of 32, the heading says 32.
  const { found, count, text } = search;
  const { games, status } = found;
  // Listens to the list and not to the search, whose count and text are read anew with each
  // drawing.
  useGames(found);
  return (
    <div className={styles.results}>
      {games.length > 0 && (
        <>
          <Text as="h2" style="bodyB18" maxLines={2} className={styles.found} aria-live="polite">
            {tr('SEARCH.CASINO_SEARCH.SEARCH_DESCRIPTION', { text, counter: count })}
          </Text>
          <MoreGames list={found} origin="casino_games_search_group" />
        </>
      )}
      {status === 'loading' && !games.length && <SkeletonCasinoGamesList />}
      {status === 'loaded' && !games.length && (
        <EmptySection
          title={tr('CASINO.NO_RESULTS_ERROR.TITLE')}
          description={tr('CASINO.NO_RESULTS_ERROR.SUBTITLE')}
          picture="no_results"
        >
          {openAll && <NorvoButton style="secondary" text={tr('CASINO.TABS.ALL')} onTap={openAll} />}
        </EmptySection>
      )}
      {status === 'error' && (
        <ErrorPageStateDisplay title={tr('SEARCH.CASINO_SEARCH.ERROR')} onRetry={search.ask} />
      )}
    </div>
  );
}
