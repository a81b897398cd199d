import type { PageEntries } from '@/navigation/pages';
import type { ProductPageProps } from './presentation/product_page';

declare module '@/navigation/pages' {
  interface Pages {
    ProductPage: (args: ProductPageProps) => void;
    ChampionshipPage: (args: { url: string }) => void;
  }
}

// A reload doesn't come back to these pages: their addresses, which can hold the player's token, aren't stored.
export const pages: PageEntries = {
  ProductPage: () => import('./presentation/product_page'),
  ChampionshipPage: () => import('./presentation/championship_page'),
};
