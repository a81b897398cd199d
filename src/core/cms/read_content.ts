import { aList, asMap } from '../json';

/** The keys under which documents have their content. */
const PLACES = ['data', 'layout', 'games', 'categories', 'providers'];

/**
 * What stands under "data", or else the whole answer. Throws for an answer without content: one with a good status
 * may be only a word on maintenance, which must not read as an empty document.
 */
export function contentOf(answer: unknown): unknown {
  const isContent = aList(answer) !== undefined || PLACES.some((place) => place in asMap(answer));
  if (!isContent) throw new TypeError('an answer without content');
  return asMap(answer).data ?? answer;
}
