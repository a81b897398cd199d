import { UserProvider } from '@/account/user_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import { openOnceKnown } from '@/features/profile/shared/open_account_page';
import type { AddressOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';

/** A tab of the bonuses, by the partner's word for it. False: this player has none. */
const open = (page: string) => async () => {
  let isThere = true;
  await featureUnloginBlocked(async () => {
    if (locator.get(UserProvider).userModel.isBonusAllowed) isThere = await openOnceKnown(page);
    else void MainNavigator.showAlert(tr('DEEP_LINK_INFO.TITLE.BONUSES_NOT_AVAILABLE'));
  });
  return isThere;
};

export const addresses: AddressOpeners = {
  'bonuses/sportsbook': open('sport'),
  'bonuses/casino': open('casino'),
  'bonuses/freespins': open('casino-free-spins'),
  'bonuses/history': open('bonus-history'),
  'bonuses/promo-code': open('promo-code'),
  'bonuses/loyalty': open('loyalty-points'),
  'bonuses/exchange-shop': open('exchange-shop'),
  'bonuses/cashback': () => featureUnloginBlocked(() => MainNavigator.push('CasinoCashoutPage')),
};
