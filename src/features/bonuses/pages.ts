import { type PageEntries, reopened } from '@/navigation/pages';
import type { BonusIds } from './domain/bonuses_queries';

declare module '@/navigation/pages' {
  interface Pages {
    /** `page` is the tab in front, by the partner's word. */
    BonusesPage: (args?: { page?: string }) => void;
    BonusPage: (args: BonusIds) => void;
    FreeSpinPage: (args: { id: number }) => void;
  }
}

export const pages: PageEntries = {
  BonusesPage: reopened(() => import('./presentation/bonuses_page')),
  BonusPage: reopened(() => import('./presentation/bonus_page'), 'partnerBonusId'),
  FreeSpinPage: reopened(() => import('./presentation/free_spin_page'), 'id'),
};
