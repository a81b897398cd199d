import { useNotifier } from '@/components/use_provider';
import type { GamesProvider } from '../../shared/games_provider';
import { TopGame } from './top_game';

/** The large card of one game of a provider, drawn anew when that game changes. */
export function TopGameOf({ id, provider }: { id: number; provider: GamesProvider }) {
  const game = useNotifier(provider, (own) => own.game(id));
  return game && <TopGame game={game} />;
}
