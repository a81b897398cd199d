/*
 * Describes the pages about bonuses as a table: how to open them, their titles, the component of
 * each, and for some a count of news and a condition for being offered. Views are loaded by
 * dynamic import, so the code of a page is fetched only when its view is asked for. Conditions are
 * functions, so they read the configuration and the player at the time of the call and not when
 * this module loads.
 */
import { UserProvider } from '@/account/user_provider';
import { hasTokens, TOKEN } from '@/account/wallets';
import { Config } from '@/core/config/config';
import { PartnerConfig } from '@/core/config/partner_config';
import { locator } from '@/core/locator';
import { type AccountPages, newsOf } from '@/features/profile/shared/account_pages';
import { MainNavigator } from '@/navigation/main_navigator';
import { BonusesProvider } from './domain/bonuses_provider';
import { BonusSettings } from './settings';

/**
 * Two of the pages live in this one module. A module is loaded only once, so opening the second
 * needs no further download.
 */
const lists = () => import('./presentation/bonus_list');
/** What the partner gives needn't change any balance, which would tell of it. */
const newsOfBonuses = (count: (bonuses: BonusesProvider) => number) =>
  newsOf(BonusesProvider, count, (bonuses) => bonuses.growOld());

export const accountPages: AccountPages = {
  bonuses: {
    icon: 'bonus',
    title: 'ACCOUNT_NAVIGATION.MY_BONUSES',
    open: (page) => MainNavigator.push('BonusesPage', { page }),
    pages: {
      sport: {
        title: 'BONUSES.TABS.SPORTSBOOK',
        view: () => lists().then(({ SportsBook }) => SportsBook),
        news: newsOfBonuses(({ sportBonuses }) => sportBonuses.data?.length ?? 0),
        isOffered: () => Config.isSportEnabled,
      },
      casino: {
        title: 'BONUSES.TABS.CASINO_BONUSES',
        view: () => lists().then(({ CasinoBonuses }) => CasinoBonuses),
        news: newsOfBonuses(({ casinoBonuses }) => casinoBonuses.data?.length ?? 0),
        isOffered: () => Config.isCasinoEnabled,
      },
      'casino-free-spins': {
        title: 'BONUSES.TABS.FREESPINS',
        view: () => import('./presentation/free_spins').then(({ FreeSpins }) => FreeSpins),
        news: newsOfBonuses(({ newFreeSpins }) => newFreeSpins.data?.length ?? 0),
        // Needs both: the casino itself, and a partner whose free spins can be claimed.
        isOffered: () => Config.isCasinoEnabled && PartnerConfig.isFreespinClaimable,
      },
      'promo-code': {
        title: 'BONUSES.TABS.PROMO_CODE',
        view: () => import('./presentation/promo_code').then(({ PromoCode }) => PromoCode),
      },
      'bonus-history': {
        title: 'BONUSES.TABS.BONUSES_HISTORY',
        view: () => import('./history/bonuses_history').then(({ BonusesHistory }) => BonusesHistory),
      },
      'bonus-request': {
        title: 'BONUSES.TABS.SPORTSBOOK.BONUS_REQUEST',
        view: async () =>
          BonusSettings.bonusRequestExternalUrl
            ? (await import('./requests/external_bonus_request_page')).ExternalBonusRequestPage
            : (await import('./requests/bonus_request_page')).BonusRequestPage,
        // The order of the checks matters. A player in a further wallet is refused first, unless
        // the setting opens the page to all wallets, and this holds even where an external page is
        // configured. Only then does an external address settle it with a yes.
        isOffered: () => {
          const { userModel, parentCurrency } = locator.get(UserProvider);
          const isForAllWallets = BonusSettings.isShowBonusRequestOnChildCurrency;
          if (parentCurrency && !isForAllWallets) return false;
          if (BonusSettings.bonusRequestExternalUrl) return true;
          // The client's own page is only for players who have tokens, and those are mostly in a further wallet.
          return isForAllWallets ? hasTokens(userModel, parentCurrency) : userModel.currency === TOKEN;
        },
      },
    },
  },
};
