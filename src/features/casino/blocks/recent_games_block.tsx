/*
 * Hands the shared provider of recent games to a GamesRow, which stays hidden during loading
 * unless the last successful answer had games.
 */
import { useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { GamesRow } from './games_row';
import { RecentPlayedCasinoGamesProvider } from './recent_games';
import { RecentGamesPlace } from './recent_games_place';

/** What the player has played last. */
export function Block() {
  const tr = useTr();
  return (
    <GamesRow
      isRare={!RecentGamesPlace.isKept()}
      answer={useProviderItself(RecentPlayedCasinoGamesProvider)}
      title={tr('CASINO.CASINO_SLOTS_TOP_CATEGORY.LAST_PLAYED')}
      origin="CASINO_SLOTS_GAMES_PAGE"
    />
  );
}
