import { useEffect } from 'react';
import type { Loadable } from '@/components/common/kept';
import { SeeAllWidget } from '@/components/common/see_all_widget';
import { useNotifier } from '@/components/use_provider';
import { CasinoGridHorizontalGamesWidget, SkeletonCasinoGamesListTop } from '../shared/casino_games_grid';
import { type CasinoGameModel, uniteGames } from '../shared/game_model';
import styles from './games_row.module.css';

interface GamesRowProps {
  answer: Loadable<readonly CasinoGameModel[]>;
  /** Translated. */
  title: string;
  onTap?: () => unknown;
  /** See `CasinoGameItem`. */
  origin?: string;
  rows?: number;
  /** Mostly there are no games: the row takes no room before one is known. */
  isRare?: boolean;
}

/** A strip of games under its title. Without games, or when they can't be had, it takes no room. */
export function GamesRow({
  answer,
  title,
  onTap,
  origin = 'top_slots',
  rows = 1,
  isRare = false,
}: GamesRowProps) {
  const games = useNotifier(answer, ({ data }) => data);
  const hasFailed = useNotifier(answer, ({ status }) => status === 'error');
  useEffect(() => void answer.load(), [answer]);
  if (games ? !games.length : hasFailed || isRare) return null;
  return (
    <section className={styles.row}>
      <div className={styles.head}>
        <SeeAllWidget title={title} {...(onTap && { onTap })} />
      </div>
      {games ? (
        // Of two games that have become one, the catalogue may give that twice.
        <CasinoGridHorizontalGamesWidget games={uniteGames(games)} origin={origin} rows={rows} />
      ) : (
        <SkeletonCasinoGamesListTop />
      )}
    </section>
  );
}
