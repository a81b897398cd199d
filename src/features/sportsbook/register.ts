import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { locator } from '@/init/locator';
import { LiveGamesProvider } from './presentation/live_games_provider';

export function register(): void {
  locator.register(LiveGamesProvider, () => new LiveGamesProvider(OrbelSocket));
}
