import { log } from '../log';

export const DEFAULT_ERROR = 'ORBEL_ERRORS.DEFAULT';

let keys: ReadonlyMap<string | null, string> | undefined;

/** From an error's code or name to the key of its text. Unknown until the first error: most starts see none. */
export const errorKeys = () => keys;

/** Without them, errors have one text for all. */
export async function loadErrorKeys(): Promise<void> {
  try {
    keys = (await import('./orbel_errors_translations')).OrbelErrorsTranslations.table;
  } catch (error) {
    log('OrbelSocket', 'the texts of errors could not be loaded', error);
  }
}
