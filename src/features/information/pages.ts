import { type PageEntries, reopened } from '@/navigation/pages';

export interface InformationProps {
  /** One of `CMSSlugs`, or another name that the partner has given a page. Most are known by `pageId`. */
  slug?: string;
  pageId?: number;
  /** The title of a page that not every partner has. */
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
