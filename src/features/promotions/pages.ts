import { type PageEntries, reopened } from '@/navigation/pages';

declare module '@/navigation/pages' {
  interface Pages {
    PromotionDetailsPage: (args: { id: number }) => void;
  }
}

export const pages: PageEntries = {
  Promotions: reopened(() => import('./presentation/promotions')),
  PromotionDetailsPage: reopened(() => import('./presentation/promotion_details_page'), 'id'),
};
