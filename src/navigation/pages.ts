import type { ComponentType, ReactNode } from 'react';
import type { ProductType } from '@/account/wallets';
import { Config } from '@/core/config/config';
import type { AlertSystemProps } from './dialog/alert_system';
import type { HangingPanelProps } from './dialog/hanging_panel';
import type { PopupWidgetProps } from './dialog/popup_widget';

/**
 * Every page, sheet and dialog by name: a function from its arguments to what it closes with. A feature adds its own
 * beside the entry that loads them, in its `pages.ts`:
 *
 *   declare module '@/navigation/pages' {
 *     interface Pages {
 *       LeaguePage: (args: LeagueProps) => void;
 *     }
 *   }
 *   export const pages: PageEntries = { LeaguePage: () => import('./presentation/league_page') };
 *
 * A reload comes back to those that are `reopened`.
 */
export interface Pages {
  HomePage: () => void;
  LivePage: () => void;
  CasinoLivePage: () => void;
  PrematchPage: () => void;
  SportPage: () => void;
  PokerPage: (args?: { title?: string }) => void;
  CasinoPage: () => void;
  RacingPage: () => void;
  Games: () => void;
  Promotions: () => void;
  BetHistoryPage: (args?: { resultType?: string | number; betId?: string }) => void;
  MenuPage: () => void;

  /** `page` is the tab in front, by the partner's word. */
  WalletsPage: (args?: { page?: string }) => void;
  /** A deposit, and beside it a transfer from the other balance. Call `openDeposit` to open it. */
  DepositTransferWrapper: (args?: { productType?: ProductType }) => void;
  /** Hangs below the balance in the bar, which is drawn again in the same place. */
  BalancePanel: (args: HangingPanelProps & { product: ProductType }) => void;
  /** Hangs below its button in the bar. */
  SmartPanel: (args: HangingPanelProps) => void;

  AlertSystem: (args: AlertSystemProps) => void;
  PopupWidget: (args: Omit<PopupWidgetProps, 'onClose'>) => 'button';
  AppDatePicker: (args: { firstDate: Date; initialDate: Date; lastDate: Date }) => Date;
  /** Shows what it is given. */
  Content: (args: { children: ReactNode }) => void;
}

export type PageName = keyof Pages;
export type PageArgs<N extends PageName> = Parameters<Pages[N]>;
export type PageResult<N extends PageName> = ReturnType<Pages[N]>;
/** What the page's component takes. */
export type PageProps<N extends PageName> =
  Parameters<Pages[N]> extends [] ? object : NonNullable<Parameters<Pages[N]>[0]>;

/** Fetches a page's module when the page is first opened. It exports the component under the page's name. */
interface PageEntry<N extends PageName> {
  (): Promise<Record<N, ComponentType<PageProps<N>>>>;
  /** The arguments without which a reload or an address can't open it again. Without a list neither ever does. */
  needs?: readonly string[];
  /** The partner's words for the page, for its pop-ups. Of several words a pop-up must name all. */
  popups?: readonly string[];
  /** Whether the partner has the page: else there is none, whatever leads there. */
  isOffered?: () => boolean;
}

export type PageEntries = { [N in PageName]?: PageEntry<N> };

/**
 * Marks a page to which a reload comes back, and which has an address. Such a page closes without a result, since
 * nobody would hear it, and can do with the arguments in `needs` alone. Of "slug|pageId" one is enough.
 */
export const reopened = <Load extends () => Promise<object>>(load: Load, ...needs: readonly string[]) =>
  Object.assign(load, { needs });

/** Has the partner's pop-ups shown over a page: `LivePage: withPopups(reopened(() => import('./live_page')), 'live')`. */
export const withPopups = <Load extends () => Promise<object>>(load: Load, ...popups: readonly string[]) =>
  Object.assign(load, { popups });

/** Marks pages that only some partners have: elsewhere they can't be opened, whatever leads there. */
export function offeredIf(isOffered: () => boolean, entries: PageEntries): PageEntries {
  for (const entry of Object.values(entries)) Object.assign(entry, { isOffered });
  return entries;
}

/** Marks pages that belong to one product. */
export const ofProduct = (product: ProductType, entries: PageEntries): PageEntries =>
  offeredIf(() => Config.hasProduct(product), entries);
