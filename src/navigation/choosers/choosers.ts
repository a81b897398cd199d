import { push, pushFullscreen } from '../open_page';
import { sheets } from '../sheets';
import type { Period } from './period';
import type { SelectPageProps } from './select_page';

/** Pages of `MainNavigator` that close with what was chosen on them; with nothing when the player went back. */
export const choosers = {
  openSelectableBottomSheet: <T>(page: SelectPageProps<T>): Promise<readonly T[] | undefined> =>
    push('SelectPage', page as SelectPageProps<unknown>) as Promise<readonly T[] | undefined>,

  customCalendar: (chosen?: Date): Promise<Date | undefined> => pushFullscreen('NorvoCalendar', { chosen }),

  norvoRoundedCalendar: (title: string, chosen?: Period): Promise<Period | undefined> =>
    pushFullscreen('NorvoRoundedCalendar', { title, chosen }),

  showFilePickerSelect: (): Promise<File | undefined> =>
    sheets.showSheet('CustomFilePickerSheet', {}, { ground: 'none' }),
};
