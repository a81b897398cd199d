import { type AccountPages, newsOf } from '@/features/profile/shared/account_pages';
import { MainNavigator } from '@/navigation/main_navigator';
import { BonusesProvider } from './domain/bonuses_provider';

const lists = () => import('./presentation/bonus_list');

export const accountPages: AccountPages = {
  bonuses: {
    icon: 'bonus',
    title: 'ACCOUNT_NAVIGATION.MY_BONUSES',
    open: (page) => MainNavigator.push('BonusesPage', { page }),
    pages: {
      sport: {
        title: 'BONUSES.TABS.SPORTSBOOK',
        view: () => lists().then(({ SportsBook }) => SportsBook),
        news: newsOf(BonusesProvider, ({ sportBonuses }) => sportBonuses.data?.length ?? 0),
      },
      casino: {
        title: 'BONUSES.TABS.CASINO_BONUSES',
        view: () => lists().then(({ CasinoBonuses }) => CasinoBonuses),
        news: newsOf(BonusesProvider, ({ casinoBonuses }) => casinoBonuses.data?.length ?? 0),
      },
      'casino-free-spins': {
        title: 'BONUSES.TABS.FREESPINS',
        view: () => import('./presentation/free_spins').then(({ FreeSpins }) => FreeSpins),
        news: newsOf(BonusesProvider, ({ freeSpins }) => freeSpins.length),
      },
    },
  },
};
