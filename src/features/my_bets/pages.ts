/*
 * Merges the arguments and results of this feature's pages and dialogs into the shared Pages
 * interface, and maps page names to dynamic imports for the product 'sport'. The imports at the
 * top are mostly types, so registering the entries loads none of the screens: a screen's module is
 * fetched when its loader runs.
 */
import type { BetHistoryEventModel } from '@/bets/record/bet_history_model';
import { ofProduct, type PageEntries, reopened } from '@/navigation/pages';
import type { CashOutSheetProps } from './cash_out/cash_out_sheet';
import type { BetHistoryFilterModel } from './domain/bet_history_filter';
import type { BetHistoryFilterProps } from './filter/filter_frame';

declare module '@/navigation/pages' {
  interface Pages {
    /**
     * The return type is what the page closes with, here a filter model. Pages that return void
     * give nothing back to whoever opened them.
     */
    BetHistoryFilter: (args: BetHistoryFilterProps) => BetHistoryFilterModel;
    BetBuilderBetsPage: () => void;
    BetBuilderFilterPage: (args: BetHistoryFilterProps) => BetHistoryFilterModel;
    CashOutSheet: (args: CashOutSheetProps) => void;
    /** Closes with true once there is a new rule. */
    AutoCashoutScreen: (args: CashOutSheetProps) => boolean;
    BetExplainPopup: (args: { leg: BetHistoryEventModel }) => void;
    ShareLinkDialog: (args: { link: string }) => void;
  }
}

export const pages: PageEntries = ofProduct('sport', {
  BetHistoryPage: reopened(() => import('./history/bet_history_page')),
  BetHistoryFilter: () => import('./filter/bet_history_filter_page'),
  BetBuilderBetsPage: reopened(() => import('./history/bet_builder_bets_page')),
  BetBuilderFilterPage: () => import('./filter/bet_builder_filter_page'),
  CashOutSheet: () => import('./cash_out/cash_out_sheet'),
  AutoCashoutScreen: () => import('./cash_out/auto_cashout_screen'),
  BetExplainPopup: () => import('./explain/bet_explain_popup'),
  ShareLinkDialog: () => import('./share/share_link_dialog'),
});
