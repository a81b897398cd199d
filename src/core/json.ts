/** Readers for data from outside: socket, HTTP, storage, links. Past them, types are believed. */
export type JsonMap = Record<string, unknown>;

export const isMap = (value: unknown): value is JsonMap =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const isEmpty = (map: JsonMap): boolean => Object.keys(map).length === 0;

/** The browser's own error quotes the text, which can hold a token and would stand in the log. */
export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    throw new SyntaxError('not valid JSON');
  }
}

export const asMap = (value: unknown): JsonMap => (isMap(value) ? value : {});

export const asList = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

// Undefined where the value is of another kind.
export const aText = (value: unknown) => (typeof value === 'string' ? value : undefined);
/** Some back-ends write numbers as texts: 5 and "5". */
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
export const aFlag = (value: unknown) => (typeof value === 'boolean' ? value : undefined);
export const anObject = (value: unknown) => (isMap(value) ? value : undefined);

export const asText = <F = ''>(value: unknown, fallback: F = '' as F): string | F => aText(value) ?? fallback;

export const asNumber = <F = 0>(value: unknown, fallback: F = 0 as F): number | F =>
  aNumber(value) ?? fallback;

export const asInt = <F = 0>(value: unknown, fallback: F = 0 as F): number | F => anInt(value) ?? fallback;

/** For flags that come as true, as 1 or as "1". */
export const isSet = (value: unknown): boolean => value === true || asInt(value) > 0;

export const asFlag = <F = false>(value: unknown, fallback: F = false as F): boolean | F =>
  aFlag(value) ?? fallback;
