import { MapParsingHelper } from '@/values/map_parsing';
import { asList, isMap, type JsonMap } from '../json';
import { log } from '../log';

/** The first value that is there: the service writes most keys in two spellings. */
export const firstOf = MapParsingHelper.getValue;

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
