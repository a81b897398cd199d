import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { log } from '@/core/log';
import { ChangeNotifier } from '@/core/notifier';
import { Store } from '@/core/storage/store';
import { whenCalm } from '@/navigation/when_calm';
import { LoyaltyRules } from './settings';

/** The level that the player knows of, and whose it is: an account in another currency has one of its own. */
const KEY = 'player.loyalty_level';
/** First the player looks at the bet that has led to the new level. */
const PAUSE_MS = 3_000;

/** Tells players of a new level once they have a moment for it, also when a reload or another tab came between. */
class NewLevels extends ChangeNotifier {
  private isTelling = false;

  constructor(private readonly user: UserProvider) {
    super();
    this.own(user.addListener(() => this.look()));
    void this.look();
  }

  private async look(): Promise<void> {
    if (this.isTelling || !this.hasNews()) return;
    this.isTelling = true;
    try {
      await whenCalm(PAUSE_MS);
      const { tellNewLevel } = await import('./levels/tell_new_level');
      if (this.isDisposed || !this.hasNews()) return;
      const { id, loyaltyLevelId: level } = this.user.userModel;
      await tellNewLevel(Store.get(KEY, { level: 0 }).level, level);
      if (!this.isDisposed) Store.set(KEY, { id, level });
    } catch (error) {
      log('NewLevels', 'a new level could not be told', error);
    } finally {
      this.isTelling = false;
    }
  }

  private hasNews(): boolean {
    const { id, loyaltyLevelId: level } = this.user.userModel;
    if (!LoyaltyRules.isLoyaltyV2 || !id) return false;
    const known = Store.get(KEY, { id: '', level: 0 });
    if (known.id === id) return known.level !== level;
    // The player has only just come to this account: what they find there is no news.
    Store.set(KEY, { id, level });
    return false;
  }
}

locator.register(NewLevels, () => new NewLevels(locator.get(UserProvider)), 'player', { eager: true });
