import type { ComponentType } from 'react';
import type { IconName } from '@/components/icons/icon';
import { locator, type Type } from '@/core/locator';
import type { ChangeNotifier } from '@/core/notifier';

export interface AccountViewProps {
  /** Turns to another page of the same section, by its word. */
  goTo: (page: string) => void;
}

interface News {
  provider: () => ChangeNotifier;
  count: () => number;
  look: () => unknown;
}

/**
 * How much is new on a page: `news: newsOf(BonusesProvider, ({ bonuses }) => bonuses.length)`. `look`: asks anew when
 * the player sees the count, where the back-end doesn't tell of changes.
 */
export const newsOf = <T extends ChangeNotifier>(
  type: Type<T>,
  count: (provider: T) => number,
  look: (provider: T) => unknown = () => {},
): News => ({
  provider: () => locator.get(type),
  count: () => count(locator.get(type)),
  look: () => look(locator.get(type)),
});

export interface AccountPage {
  /** The key of a text. */
  title: string;
  icon?: IconName;
  /** What the page's tab shows. The view fills the height that it is given, and scrolls by itself. */
  view?: () => Promise<ComponentType<AccountViewProps>>;
  /** For a page that has no tab among the others of its section. */
  open?: () => unknown;
  news?: News;
  /** Whether this player gets the page, where the partner's document offers it. */
  isOffered?: () => boolean;
  /** Links and buttons find the page also where the partner has no tab for it. */
  isAlwaysFound?: boolean;
}

export interface AccountSection {
  /** The key of a text. */
  title: string;
  icon: IconName;
  /** Opens the section, with the page of this word in front. */
  open: (page?: string) => unknown;
  pages: Readonly<Record<string, AccountPage>>;
}

/**
 * What a feature adds to the player's account, by the partner's words for its sections and their pages. In its
 * `account_pages.ts`:
 *
 *   export const accountPages: AccountPages = {
 *     profile: {
 *       pages: {
 *         'win-loss': {
 *           icon: 'report',
 *           title: 'USER.USER_PAGE.WIN_LOSS.TITLE',
 *           view: () => import('./win_loss/win_loss_page').then(({ WinLossPage }) => WinLossPage),
 *         },
 *       },
 *     },
 *   };
 *
 * The menu of the account, the tabs and partners' links read it. Which of them there are, and in which order, says the
 * partner's document. One feature also names the section's title, its icon and what opens it.
 */
export type AccountPages = Readonly<Record<string, Partial<AccountSection> & Pick<AccountSection, 'pages'>>>;
