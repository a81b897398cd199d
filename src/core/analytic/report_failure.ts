import { log } from '../log';
import { MainAnalytic } from './main_analytic';

const MOST_LETTERS = 200;
const told = new Set<string>();

/**
 * Tells the partner's reports of an error that nobody has caught, each once in a run: else only players
 * would know of a page that fails. Without addresses, which can carry a token, and without quoted
 * words, which may be the player's.
 */
export function reportFailure(where: string, message: string, error: unknown): void {
  log(where, message, error);
  const text = String(error)
    .replace(/\w+:\/\/\S*|"[^"]*"?/g, '…')
    .slice(0, MOST_LETTERS);
  const name = `${where} ${text}`;
  if (told.has(name)) return;
  told.add(name);
  MainAnalytic.clientError(where, text, import.meta.env.APP_VERSION);
}
