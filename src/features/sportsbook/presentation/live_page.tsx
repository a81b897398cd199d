import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { GameRow } from './game_row';
import { LiveGamesProvider } from './live_games_provider';
import styles from './live_page.module.css';

/** Every live game of one sport, with the odds of its main market. */
export function LivePage() {
  const tr = useTr();
  const provider = useProvider(LiveGamesProvider);
  const { status, games } = provider.games;
  return (
    <main className={styles.page}>
      <nav className={styles.sports}>
        {provider.sports.sports.map(({ id, name, gamesCount }) => (
          <button
            key={id}
            type="button"
            aria-pressed={id === provider.selectedSportId}
            onClick={() => provider.changeSport(id)}
          >
            {name} {gamesCount}
          </button>
        ))}
      </nav>
      {status === 'error' && (
        <p role="alert">
          {tr('SPORT.ERROR')}
          <button type="button" onClick={provider.games.retry}>
            {tr('COMMON.RETRY')}
          </button>
        </p>
      )}
      <ul className={styles.games}>
        {games.map(({ id }) => (
          <GameRow key={id} id={id} />
        ))}
      </ul>
    </main>
  );
}
