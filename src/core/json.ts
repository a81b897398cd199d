/**
 * Readers for data from outside: socket, HTTP, storage, links. Past them, types are believed. Back-ends write one value in
 * several ways: 5 and "5", true and 1, null and 0.
 */
export type JsonMap = Record<string, unknown>;

export const isMap = (value: unknown): value is JsonMap =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const isEmpty = (map: JsonMap): boolean => Object.keys(map).length === 0;

/** Throws without the text: the browser's own error quotes it, and a token in it would stand in the log. */
export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    throw new SyntaxError('not valid JSON');
  }
}

export const asMap = (value: unknown): JsonMap => (isMap(value) ? value : {});

/** The objects in a map, like the games in the line's "game". */
export const mapsIn = (value: unknown): JsonMap[] => Object.values(asMap(value)).filter(isMap);

// These give undefined for a value of another kind.
/** PHP writes a list from which something was taken out as an object: {"0": …, "2": …}. */
export const aList = (value: unknown): unknown[] | undefined => {
  if (Array.isArray(value)) return value;
  const places = Object.keys(asMap(value));
  return places.length && places.every((place) => /^\d+$/.test(place))
    ? Object.values(asMap(value))
    : undefined;
};
export const aText = (value: unknown): string | undefined =>
  typeof value === 'number' ? String(value) : typeof value === 'string' ? value : undefined;
export const aNumber = (value: unknown): number | undefined => {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return Number.isFinite(number) ? (number as number) : undefined;
};
export const anInt = (value: unknown): number | undefined => {
  const number = aNumber(value);
  return Number.isSafeInteger(number) ? number : undefined;
};
/** 1.7 counts as 1. */
export const aWholePart = (value: unknown): number | undefined => {
  const number = aNumber(value);
  return number === undefined ? undefined : Math.trunc(number);
};
/** For ids, counts and limits, where 0 is a way to write "none". */
export const aboveZero = (value: unknown): number | undefined => {
  const number = aNumber(value);
  return number !== undefined && number > 0 ? number : undefined;
};
export function aFlag(value: unknown): boolean | undefined {
  if (typeof value === 'boolean') return value;
  const number = aNumber(value);
  if (number !== undefined) return number !== 0;
  const word = aText(value)?.toLowerCase();
  return word === 'true' || (word === 'false' ? false : undefined);
}
export const anObject = (value: unknown) => (isMap(value) ? value : undefined);

export const asList = (value: unknown): unknown[] => aList(value) ?? [];

export const asText = <F = ''>(value: unknown, fallback: F = '' as F): string | F => aText(value) ?? fallback;

/** An id, as a text, since some ids are no numbers. Empty for none, which back-ends also write as 0. */
export const asId = (value: unknown): string => {
  const id = asText(value);
  return id === '0' ? '' : id;
};

/** NaN for what is no date. A mere number is none: browsers take "0", which says "none", for a day in 2000. */
export const parseDate = (value: unknown): number => {
  const text = asText(value);
  return /\D/.test(text) ? Date.parse(text) : Number.NaN;
};

export const asNumber = <F = 0>(value: unknown, fallback: F = 0 as F): number | F =>
  aNumber(value) ?? fallback;

export const asInt = <F = 0>(value: unknown, fallback: F = 0 as F): number | F => anInt(value) ?? fallback;

export const asFlag = <F = false>(value: unknown, fallback: F = false as F): boolean | F =>
  aFlag(value) ?? fallback;
