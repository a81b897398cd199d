import { locator } from '@/core/locator';
import { TabStore } from '@/core/storage/tab_store';

/**
 * The page was left or reloaded while a bet was on its way. What became of it has to be said also to a player who
 * doesn't open the slip again.
 */
class LostBets {
  constructor() {
    if (TabStore.get<object | null>('player.placement', null)) void this.follow();
  }

  private async follow(): Promise<void> {
    const { PlacingProvider } = await import('./placing/placing_provider');
    locator.get(PlacingProvider);
  }
}

locator.register(LostBets, () => new LostBets(), { eager: true });
