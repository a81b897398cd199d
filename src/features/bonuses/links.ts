/*
 * Maps addresses of the bonuses to what opens them. Each opener goes through
 * `featureUnloginBlocked` first, and all but cashback then through `openForBonuses`, before a page
 * is shown.
 */
import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import { openOnceKnown } from '@/features/profile/shared/open_account_page';
import type { AddressOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';
import { openForBonuses } from './shared/are_bonuses_refused';

/** Opens a tab of the bonuses, by the partner's word for it. False: this player has no such tab. */
const open = (page: string) => async () => {
  // Stays true if `show` never runs, so being held back by either check isn't reported as a
  // missing tab.
  let isThere = true;
  const show = async () => {
    // Kept in the outer variable, because the result of the wrappers isn't used.
    isThere = await openOnceKnown(page);
  };
  await featureUnloginBlocked(() => openForBonuses(show));
  return isThere;
};

export const addresses: AddressOpeners = {
  bonuses: () => featureUnloginBlocked(() => openForBonuses(() => MainNavigator.push('BonusesPage'))),
  'bonuses/sportsbook': open('sport'),
  'bonuses/casino': open('casino'),
  'bonuses/freespins': open('casino-free-spins'),
  'bonuses/history': open('bonus-history'),
  'bonuses/promo-code': open('promo-code'),
  'bonuses/request': open('bonus-request'),
  'bonuses/loyalty': open('loyalty-points'),
  'bonuses/exchange-shop': open('exchange-shop'),
  'bonuses/cashback': () => featureUnloginBlocked(() => MainNavigator.push('CasinoCashoutPage')),
};
