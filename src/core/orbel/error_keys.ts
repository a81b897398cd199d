import type { JsonMap } from '../json';
import { tr } from '../language/tr';
import { log } from '../log';

export const DEFAULT_ERROR = 'ORBEL_ERRORS.DEFAULT';

let texts: typeof import('./orbel_errors_translations') | undefined;

/** From an error's code or name to the key of its text. Undefined until the first error: most starts see none. */
export const errorKeys = () => texts?.OrbelErrorsTranslations.table;

/** One error has one code, also where the back-end calls it by its name. */
export const errorCode = (code: string): string => texts?.errorNumber(code) ?? code;

/** What the player reads of an error. `data`: the answer's. */
export const errorText = (key: string, data: JsonMap, code?: string): string =>
  texts?.errorText(key, data, code) ?? tr(key);

/** Loads the texts of errors. Without them, errors have one text for all. */
export async function loadErrorKeys(): Promise<void> {
  try {
    texts = await import('./orbel_errors_translations');
  } catch (error) {
    log('OrbelSocket', 'the texts of errors could not be loaded', error);
  }
}
