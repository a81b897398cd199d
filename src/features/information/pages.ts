import type { CMSSlugs } from '@/core/cms/cms_page';
import { type PageEntries, reopened } from '@/navigation/pages';

export interface InformationProps {
  /** One of these: a page that every partner has, or the number of any other. */
  slug?: CMSSlugs;
  pageId?: number;
  /** Of a page that is known by its number alone. */
  title?: string;
}

declare module '@/navigation/pages' {
  interface Pages {
    InformationDetailPage: (args: InformationProps) => void;
  }
}

export const pages: PageEntries = {
  InformationDetailPage: reopened(() => import('./presentation/information_detail_page'), 'slug|pageId'),
};
