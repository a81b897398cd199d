import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { playerStorage } from '@/core/player';
import { OF_PLAYER_OPEN, OF_PLAYER_ORDER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';
import { TabStore } from '@/core/storage/tab_store';
import { pageStack } from '@/navigation/page_stack';

/** What became of a cash-out is said also to a player who has reloaded the page meanwhile, or lost the browser. */
class LostCashOuts {
  constructor() {
    const isOurs = TabStore.get<object | null>(`${OF_PLAYER_OPEN}cash_out`, null) !== null;
    if (isOurs || Store.keys().some((key) => key.startsWith(`${OF_PLAYER_ORDER}cash_out.`)))
      void this.follow();
  }

  private async follow(): Promise<void> {
    await pageStack.mounted;
    const [{ CashOutProvider }, { sayCashOut }] = await Promise.all([
      import('@/bets/cash_out/cash_out_provider'),
      import('./cash_out/say_cash_out'),
    ]);
    const provider = locator.get(CashOutProvider);
    const told = new Set<unknown>();
    const tell = () => {
      for (const end of provider.lost) {
        if (!told.has(end)) void end.then((outcome) => sayCashOut(outcome));
        told.add(end);
      }
    };
    provider.addListener(tell);
    tell();
  }
}

locator.register(LostCashOuts, () => new LostCashOuts(), 'player', { eager: true });

/** What a rule has cashed out is said also to a player who was away meanwhile. */
class RulesAtWork extends ChangeNotifier {
  constructor() {
    super();
    const look = () => {
      if (Store.get<string[]>(`${OF_PLAYER_OPEN}ruled_bets`, []).length) void this.follow();
    };
    // The rules of a player who has been logged out come back with them.
    this.own(playerStorage.addListener(look));
    look();
  }

  private async follow(): Promise<void> {
    await pageStack.mounted;
    const { RuleSales } = await import('./domain/rule_sales');
    locator.get(RuleSales);
  }
}

locator.register(RulesAtWork, () => new RulesAtWork(), 'player', { eager: true });
