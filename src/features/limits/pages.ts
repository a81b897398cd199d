/*
 * Adds two pages to the navigation's typed list and says how each is loaded. The declaration ties
 * a name to its arguments and result type, and the dynamic imports below fetch a page's code on
 * demand.
 */
import type { PageEntries } from '@/navigation/pages';
import type { AvailabilitySchedule, Weekday } from './availability/availability_schedule';
import type { LimitsHistoryFilterModel } from './history/limits_history_filter';

declare module '@/navigation/pages' {
  interface Pages {
    DayTimePickerPage: (args: {
      day: Weekday;
      saved?: AvailabilitySchedule | undefined;
    }) => AvailabilitySchedule;
    LimitsHistoryFilterPage: (args: { filter: LimitsHistoryFilterModel }) => LimitsHistoryFilterModel;
  }
}

export const pages: PageEntries = {
  DayTimePickerPage: () => import('./availability/day_time_picker_page'),
  LimitsHistoryFilterPage: () => import('./history/limits_history_filter_page'),
};
