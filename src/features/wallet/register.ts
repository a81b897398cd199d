import { locator } from '@/core/locator';
import { HiveService } from '@/core/storage/hive_service';
import { OF_PLAYER_OPEN } from '@/core/storage/of_player';

/** Payments that were under way when the page was left, or the player logged out, are followed to their end. */
class OpenPayments {
  constructor() {
    if (HiveService.getFromMain<unknown[]>(`${OF_PLAYER_OPEN}payments`, []).length) void this.follow();
  }

  private async follow(): Promise<void> {
    const { Payments } = await import('./payments/payments');
    locator.get(Payments);
  }
}

locator.register(OpenPayments, () => new OpenPayments(), 'player', { eager: true });
