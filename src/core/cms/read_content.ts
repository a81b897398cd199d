import { asMap } from '../json';

/** Where documents have their content, if it isn't all of them. */
const PLACES = ['data', 'layout', 'games', 'categories', 'providers'];

/**
 * What stands under "data", or else the whole answer. Throws for one without content: also a good status can come with
 * a word on maintenance, which must not read as an empty document.
 */
export function contentOf(answer: unknown): unknown {
  const isContent = Array.isArray(answer) || PLACES.some((place) => place in asMap(answer));
  if (!isContent) throw new TypeError('an answer without content');
  return asMap(answer).data ?? answer;
}
