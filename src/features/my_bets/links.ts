import { featureUnloginBlocked, LOGIN_OFFER } from '@/features/login/shared/feature_unlogin_blocked';
import { openAccountPage } from '@/features/profile/shared/open_account_page';
import type { AddressOpeners, LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';
import { MyBetsEdition } from './settings';

const openBuilderBets = () => featureUnloginBlocked(() => MainNavigator.push('BetBuilderBetsPage'));

/** Opens a bet that somebody has shared. */
function openShared({ id = '' }: Readonly<Record<string, string>>) {
  // The page shows the number. Anybody could write words in its place.
  if (!/^\d+$/.test(id)) return false;
  // Where players can't see the bets of others, nobody should register just for this one.
  const offer = MyBetsEdition.isSearchOfOthersBetsEnabled
    ? LOGIN_OFFER
    : { ...LOGIN_OFFER, subTitle: 'MY_BETS.SHARED_BET.LOG_IN' };
  return featureUnloginBlocked(() => MainNavigator.push('BetHistoryPage', { betId: id }), undefined, offer);
}

export const links: LinkOpeners = { 'bet-builder-history': openBuilderBets };

export const addresses: AddressOpeners = {
  'shared-bet/:id': openShared,
  'my-bets': () => openAccountPage('bets'),
  'bet-builder-history': openBuilderBets,
};
