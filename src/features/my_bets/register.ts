import { locator } from '@/core/locator';
import { takeFromAddress } from '@/core/session/address_login';
import { featureUnloginBlocked, LOGIN_OFFER } from '@/features/login/shared/feature_unlogin_blocked';
import { MainNavigator } from '@/navigation/main_navigator';
import { pageStack } from '@/navigation/page_stack';
import { MyBetsEdition } from './settings';

/** The client was opened by the link to a bet that somebody has shared. */
class SharedBet {
  constructor() {
    const betId = takeFromAddress('sharedBetId');
    if (betId) void this.open(betId);
  }

  private async open(betId: string): Promise<void> {
    await pageStack.mounted;
    // Else a stranger would join for it.
    const offer = MyBetsEdition.SEARCH_ANOTHER_USER_BET_ENABLED
      ? LOGIN_OFFER
      : { ...LOGIN_OFFER, subTitle: 'MY_BETS.SHARED_BET.LOG_IN' };
    await featureUnloginBlocked(() => MainNavigator.push('BetHistoryPage', { betId }), undefined, offer);
  }
}

locator.register(SharedBet, () => new SharedBet(), 'client', { eager: true });
