import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { LoyaltyRules } from './settings';

/** Notices when the player gets to another level, also while the client was away. */
class NewLevels extends ChangeNotifier {
  constructor(user: UserProvider) {
    super();
    let last = user.userModel;
    this.own(
      user.addListener(() => {
        const { id, loyaltyLevelId: old } = last;
        last = user.userModel;
        const level = last.loyaltyLevelId;
        // An account in another currency has a level of its own.
        if (!LoyaltyRules.isLoyaltyV2 || last.id !== id || !old || level === old) return;
        void import('./levels/tell_new_level').then(({ tellNewLevel }) => tellNewLevel(old, level));
      }),
    );
  }
}

locator.register(NewLevels, () => new NewLevels(locator.get(UserProvider)), 'player', { eager: true });
