import type { PageEntries } from '@/navigation/pages';
import type { LimitsHistoryFilterModel } from './history/limits_history_filter';

declare module '@/navigation/pages' {
  interface Pages {
    LimitsHistoryFilterPage: (args: { filter: LimitsHistoryFilterModel }) => LimitsHistoryFilterModel;
  }
}

export const pages: PageEntries = {
  LimitsHistoryFilterPage: () => import('./history/limits_history_filter_page'),
};
