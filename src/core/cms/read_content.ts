import { MapParsingHelper } from '@/core/map_parsing';
import { asList, asMap, isMap, type JsonMap } from '../json';
import { log } from '../log';

/** The first value that is there: the service writes most keys in two spellings. */
export const firstOf = MapParsingHelper.getValue;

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

/** Reads each entry of a list, and leaves out those that are of no use: one bad entry must not cost the others. */
export function readEach<T>(name: string, list: unknown, read: (entry: JsonMap) => T | null): T[] {
  return asList(list).flatMap((entry) => {
    try {
      const item = isMap(entry) ? read(entry) : null;
      if (item !== null) return [item];
      log(name, 'skipped an entry that is of no use');
    } catch (error) {
      log(name, 'skipped an entry that could not be read', error);
    }
    return [];
  });
}
