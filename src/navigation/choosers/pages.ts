/*
 * Registers the choosers twice under the same names: the augmented interface types what each page
 * takes and closes with, and the map imports a page's code only when its loader is called.
 */
import type { PageEntries } from '../pages';
import type { Period } from './period';
import type { SelectPageProps } from './select_page';

declare module '../pages' {
  interface Pages {
    SelectPage: (args: SelectPageProps<unknown>) => readonly unknown[];
    NorvoCalendar: (args: { chosen?: Date }) => Date;
    NorvoRoundedCalendar: (args: { title: string; chosen?: Period }) => Period;
    CustomFilePickerSheet: () => File;
  }
}

export const pages: PageEntries = {
  SelectPage: () => import('./select_page'),
  NorvoCalendar: () => import('./norvo_calendar'),
  NorvoRoundedCalendar: () => import('./norvo_rounded_calendar'),
  CustomFilePickerSheet: () => import('./custom_file_picker_sheet'),
};
