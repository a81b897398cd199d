import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { LongList } from '@/components/common/long_list';
import { Spinner } from '@/components/common/spinner';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { useTr } from '@/components/use_tr';
import { CasinoGameItem } from './casino_game_item';
import styles from './casino_games_grid.module.css';
import type { CasinoGameModel } from './game_model';
import type { GamesList } from './games_list';
import { useGames } from './use_games';

interface GamesProps {
  games: readonly CasinoGameModel[];
  /** See `CasinoGameItem`. */
  origin: string;
}

const idOf = ({ externalGameId }: CasinoGameModel) => externalGameId;
/** Two side by side on the narrowest phone. */
const TILE_WIDTH = 144;

/** Any number of games, two or more side by side. */
export const CasinoGamesGrid = ({ games, origin, onNearEnd }: GamesProps & { onNearEnd?: () => void }) => (
  <div className={styles.grid}>
    <LongList
      items={games}
      keyOf={idOf}
      height={130}
      tileWidth={TILE_WIDTH}
      gap={8}
      {...(onNearEnd && { onNearEnd })}
    >
      {(game) => <CasinoGameItem game={game} origin={origin} />}
    </LongList>
  </div>
);

/** A few games, all of which are in the page. */
export const FewCasinoGames = ({ games, origin }: GamesProps) => (
  <div className={`${styles.grid} ${styles.few}`}>
    {games.map((game) => (
      <CasinoGameItem key={idOf(game)} game={game} origin={origin} />
    ))}
  </div>
);

/** A strip of `rows` lines that scrolls sideways. */
export const CasinoGridHorizontalGamesWidget = ({
  games,
  origin,
  rows = 1,
}: GamesProps & { rows?: number }) => (
  <div
    className={styles.strip}
    style={{ gridTemplateRows: `repeat(${Math.max(1, Math.min(rows, games.length))}, 138px)` }}
  >
    {games.map((game) => (
      <CasinoGameItem key={idOf(game)} game={game} origin={origin} cornerRadius={16} />
    ))}
  </div>
);

const blanks = (count: number, radius: number) =>
  Array.from({ length: count }, (_, i) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: all alike
    <SkeletonBlock key={i} height="auto" radius={radius} className={styles.blank} />
  ));

export const SkeletonCasinoGamesList = ({ count = 12 }: { count?: number }) => (
  <SkeletonArea className={`${styles.grid} ${styles.few}`}>{blanks(count, 10)}</SkeletonArea>
);

export const SkeletonCasinoGamesListTop = () => (
  <SkeletonArea className={styles.strip}>{blanks(3, 16)}</SkeletonArea>
);

/** The texts that are shown: the live casino has some of its own. */
export type CasinoTexts = 'CASINO.SLOTS' | 'CASINO.LIVE';

interface PagedGamesProps {
  list: GamesList;
  /** See `CasinoGameItem`. */
  origin: string;
}

/** The games of a list that are here, and the next page as soon as its end comes near. */
export function MoreGames({ list, origin }: PagedGamesProps) {
  const tr = useTr();
  const { games, nextStatus } = list;
  return (
    <>
      <CasinoGamesGrid games={games} origin={origin} onNearEnd={() => list.more()} />
      {nextStatus === 'loading' && <Spinner size={36} className={styles.more} />}
      {nextStatus === 'error' && (
        <div className={styles.more}>
          <NorvoButton style="quiet" text={tr('CASINO.SLOTS.NO_GAME_RETRY')} onTap={() => list.more()} />
        </div>
      )}
    </>
  );
}

/** The games of a list in all its states: on their way, none, which `texts` tell, failed, and page after page. */
export function PagedGames({
  list,
  origin,
  texts = 'CASINO.SLOTS',
}: PagedGamesProps & { texts?: CasinoTexts }) {
  const tr = useTr();
  const { games, status } = list;
  useGames(list);
  if (status === 'error') {
    return <ErrorPageStateDisplay title={tr('DEFUALT_ERRORS.TITLE')} onRetry={() => list.load()} />;
  }
  if (status !== 'loaded') return <SkeletonCasinoGamesList />;
  if (!games.length) {
    return (
      // Nobody has searched: to try another word would be no advice.
      <EmptySection title={tr('CASINO.NO_RESULTS_ERROR.TITLE')} picture="no_results">
        <NorvoButton style="secondary" text={tr(`${texts}.NO_GAME_RETRY`)} onTap={() => list.load()} />
      </EmptySection>
    );
  }
  return <MoreGames list={list} origin={origin} />;
}
