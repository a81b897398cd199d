import { locator } from '@/core/locator';
import { takeFromAddress } from '@/core/session/address_login';
import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import { MainNavigator } from '@/navigation/main_navigator';
import { pageStack } from '@/navigation/page_stack';

/** The client was opened by the link to a bet that somebody has shared. */
class SharedBet {
  constructor() {
    const betId = takeFromAddress('sharedBetId');
    if (betId) void this.open(betId);
  }

  private async open(betId: string): Promise<void> {
    await pageStack.mounted;
    await featureUnloginBlocked(() => MainNavigator.push('BetHistoryPage', { betId }));
  }
}

locator.register(SharedBet, () => new SharedBet(), 'client', { eager: true });
