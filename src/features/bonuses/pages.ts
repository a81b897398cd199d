/*
 * Declares the arguments and results of the bonus pages and says how each is loaded, by an
 * `import()` that runs when called.
 */
import { ofProduct, type PageEntries, reopened } from '@/navigation/pages';
import type { BonusIds } from './domain/bonus_model';
import type { BonusesFilterModel } from './history/bonuses_filter';

/**
 * Merges into the shared `Pages`, so a page needs both a signature here and an entry in `pages`.
 */
declare module '@/navigation/pages' {
  interface Pages {
    /** `page` is the tab in front, by the partner's word. */
    BonusesPage: (args?: { page?: string }) => void;
    BonusPage: (args: BonusIds) => void;
    FreeSpinPage: (args: BonusIds) => void;
    /**
     * The returned filter is what `push` gives the history; going back gives none.
     */
    BonusesFilterPage: (args: { filter: BonusesFilterModel }) => BonusesFilterModel;
    /** Cashback of the casino. */
    CasinoCashoutPage: () => void;
  }
}

export const pages: PageEntries = {
  BonusesPage: reopened(() => import('./presentation/bonuses_page')),
  BonusPage: reopened(() => import('./presentation/bonus_page'), 'partnerBonusId'),
  BonusesFilterPage: () => import('./history/bonuses_filter_page'),
  ...ofProduct('casino', {
    FreeSpinPage: reopened(() => import('./presentation/free_spin_page'), 'partnerBonusId'),
    CasinoCashoutPage: reopened(() => import('./cashback/casino_cashout_page')),
  }),
};
