import { log } from '../log';
import type { DateNames } from './date_names';

/** Names of months and days by locale. */
export const knownNames = new Map<string, DateNames>();

/** Languages of which browsers know no date names. */
const UNKNOWN_TO_BROWSERS = ['ckb', 'ku', 'kmr', 'ht', 'wo'];

/** Call it before dates are shown in a language. False when the names of its months and days can't be had now. */
export async function prepareDates(locale: string): Promise<boolean> {
  const [language = ''] = locale.split('-');
  if (!UNKNOWN_TO_BROWSERS.includes(language)) return true;
  try {
    const { extraDateNames } = await import('./date_names');
    knownNames.set(locale, extraDateNames[language] as DateNames);
    return true;
  } catch (error) {
    log('prepareDates', 'no names of months and days', error);
    return false;
  }
}
