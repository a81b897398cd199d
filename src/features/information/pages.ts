import type { CMSSlugs } from '@/core/cms/cms_page';
import { type PageEntries, reopened } from '@/navigation/pages';

export interface InformationProps {
  /** A page that every partner has. Any other is known by `pageId`. */
  slug?: CMSSlugs;
  pageId?: number;
  /** The title of a page that is known by its number alone. */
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
