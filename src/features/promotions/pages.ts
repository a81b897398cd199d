/*
 * Names the list of promotions and the page of a single one for the navigator, loads their code on
 * demand, and types the arguments of the latter.
 */
import { type PageEntries, reopened, withPopups } from '@/navigation/pages';

declare module '@/navigation/pages' {
  interface Pages {
    PromotionDetailsPage: (args: { id: number }) => void;
  }
}

export const pages: PageEntries = {
  Promotions: withPopups(
    reopened(() => import('./presentation/promotions')),
    'promotions',
  ),
  PromotionDetailsPage: reopened(() => import('./presentation/promotion_details_page'), 'id'),
};
