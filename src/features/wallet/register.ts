import { afterFirstPrice } from '@/core/first_price';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { HiveService } from '@/core/storage/hive_service';
import { OF_PLAYER_OPEN } from '@/core/storage/of_player';

const KEY = `${OF_PLAYER_OPEN}payments`;

/** Payments that were under way when the page was left, or the player logged out, are followed to their end. */
class OpenPayments extends ChangeNotifier {
  constructor() {
    super();
    this.own(HiveService.onChangeElsewhere(KEY, () => this.look()));
    this.look();
  }

  private look(): void {
    if (HiveService.getFromMain<unknown[]>(KEY, []).length) void this.follow();
  }

  private async follow(): Promise<void> {
    const { Payments } = await import('./payments/payments');
    locator.get(Payments);
  }
}

locator.register(OpenPayments, () => new OpenPayments(), 'player', { eager: true });

void afterFirstPrice()
  .then(() => import('./history/net_balance_history_provider'))
  .then(({ NetBalanceHistoryProvider }) => locator.get(NetBalanceHistoryProvider))
  .catch(() => {});
