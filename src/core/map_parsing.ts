import { toSnakeCase } from '@/values/text';
import { aNumber, asList, aWholePart, isMap, type JsonMap } from './json';
import { log } from './log';

/** Readers for services that write one field in several ways: "firstDeposit" and "first_deposit", 5 and "5". */
export const MapParsingHelper = {
  /** The first value under one of these keys. 0 and "" are values, too. */
  getValue: (map: JsonMap, ...keys: string[]): unknown =>
    keys.map((key) => map[key]).find((value) => value != null),

  parseNum: (value: unknown, fallback: number): number => aNumber(value) ?? fallback,
  parseDouble: (value: unknown): number => aNumber(value) ?? 0,
  parseInt: (value: unknown): number => aWholePart(value) ?? 0,

  parseDoubleList: (value: unknown): number[] => asList(value).flatMap((element) => aNumber(element) ?? []),
  parseIntList: (value: unknown): number[] => MapParsingHelper.parseDoubleList(value).map(Math.trunc),
};

export const { getValue } = MapParsingHelper;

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

/** For lists that players rely on: a list with entries, none of which could be read, must not be shown as empty. */
export function demandSome<T>(list: unknown, read: readonly T[]): readonly T[] {
  if (!read.length && asList(list).length) throw new TypeError('nothing of a list could be read');
  return read;
}

/** Takes the innermost list out of lists that wrap it: [[[1, 2]]] → [1, 2]. */
export function checkFirstElemIsList(value: unknown): unknown[] {
  if (!Array.isArray(value)) return [];
  return Array.isArray(value[0]) ? checkFirstElemIsList(value[0]) : value;
}

export const keysToSnakeCase = (map: JsonMap): JsonMap =>
  Object.fromEntries(Object.entries(map).map(([key, value]) => [toSnakeCase(key), value]));
