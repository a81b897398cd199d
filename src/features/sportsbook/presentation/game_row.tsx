/*
 * Draws one live game as a list row, with both teams and the prices of its first market. The row
 * is given only an id and looks up the game itself.
 */
import { memo } from 'react';
import { Text } from '@/components/text/text';
import { useNotifier, useProvider } from '@/components/use_provider';
import { formatOdds } from '@/values/format_odds';
import { LiveGamesProvider } from './live_games_provider';
import styles from './live_page.module.css';

/** One game. It is drawn anew when that game changes, whatever else does. */
export const GameRow = memo(function GameRow({ id }: { id: number }) {
  const line = useProvider(LiveGamesProvider, ({ games }) => games);
  const game = useNotifier(line, (games) => games.game(id));
  // The list may still hold the id of a game that is gone; its row is then empty.
  if (!game) return null;
  // Without a market the teams are shown beside an empty box of odds.
  const [market] = game.market;
  return (
    <li className={styles.game}>
      <Text style="bodyS13_16">{game.team1Name}</Text>
      <Text style="bodyS13_16">{game.team2Name}</Text>
      <div className={styles.odds}>
        {market?.events.map((event) => (
          <button key={event.id} type="button" className={styles.price} data-testid="odds" data-id={event.id}>
            {formatOdds(event.price, 0, 2, new Map())}
          </button>
        ))}
      </div>
    </li>
  );
});
