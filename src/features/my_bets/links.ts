import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import { openAccountPage } from '@/features/profile/shared/open_account_page';
import type { AddressOpeners, LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';

const openBuilderBets = () => featureUnloginBlocked(() => MainNavigator.push('BetBuilderBetsPage'));

export const links: LinkOpeners = { 'bet-builder-history': openBuilderBets };

export const addresses: AddressOpeners = {
  'my-bets': () => openAccountPage('bets'),
  'bet-builder-history': openBuilderBets,
};
