import { MenuHelper } from '@/account/menu_helper';
import type { AccountPage, AccountPages, AccountSection } from './account_pages';

const features = import.meta.glob<AccountPages>('../../*/account_pages.ts', {
  eager: true,
  import: 'accountPages',
});

/** A section can have its pages from several features. */
function join(tables: readonly AccountPages[]): AccountPages {
  const sections: Record<string, AccountPages[string]> = {};
  for (const [id, section] of tables.flatMap((table) => Object.entries(table))) {
    sections[id] = { ...sections[id], ...section, pages: { ...sections[id]?.pages, ...section.pages } };
  }
  return sections;
}

const entered = join(Object.values(features));

const isWhole = (section: AccountPages[string] | undefined): section is AccountSection =>
  section?.open !== undefined;

export interface OfferedPage extends AccountPage {
  /** The partner's word for the page. */
  id: string;
}

const isOffered = (page: AccountPage | undefined): page is AccountPage =>
  page !== undefined && page.isOffered?.() !== false;

/** The player's account, as features have entered it and the partner has arranged it. */
export const Account = {
  sections: (): readonly (AccountSection & { id: string })[] =>
    MenuHelper.sections().flatMap((id) => {
      const section = entered[id];
      // Some sections have no pages by nature, and only lead somewhere.
      const pages = MenuHelper.pages(id).flatMap((page) => section?.pages[page] ?? []);
      const isHidden = pages.length > 0 && !pages.some(isOffered);
      return isWhole(section) && !isHidden ? { id, ...section } : [];
    }),

  /** `wanted`: the page that a link or a button leads to. */
  pages(section: string, wanted?: string): readonly OfferedPage[] {
    const known = entered[section]?.pages ?? {};
    let ids = MenuHelper.pages(section);
    if (!ids.length) ids = Object.keys(known).filter((id) => known[id]?.isAlwaysFound);
    else if (wanted && known[wanted]?.isAlwaysFound && !ids.includes(wanted)) ids = [wanted];
    return ids.flatMap((id) => {
      const page = known[id];
      return isOffered(page) ? { id, ...page } : [];
    });
  },

  /** Whether the partner has more pages in this section than are offered now. */
  hasOthers: (section: string): boolean =>
    MenuHelper.pages(section).some((id) => entered[section]?.pages[id]?.isOffered?.() === false),

  has: (section: string, page: string): boolean => Account.pages(section).some(({ id }) => id === page),

  /** Opens a page by its word alone, as partners' links name it. False: the partner has none. */
  open(page: string): boolean {
    const id = Object.keys(entered).find((name) => Account.pages(name, page).some((one) => one.id === page));
    const section = id === undefined ? undefined : entered[id];
    if (!isWhole(section)) return false;
    const { open = () => section.open(page) } = section.pages[page] ?? {};
    open();
    return true;
  },
};
