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
export const aNumber = (value: unknown) => (Number.isFinite(value) ? (value as number) : undefined);
export const anInt = (value: unknown) => (Number.isSafeInteger(value) ? (value as number) : undefined);
export const aFlag = (value: unknown) => (typeof value === 'boolean' ? value : undefined);
export const anObject = (value: unknown) => (isMap(value) ? value : undefined);
/** Some services write numbers as texts: 5 and "5". */
export const aWrittenNumber = (value: unknown) =>
  aNumber(typeof value === 'string' && value.trim() ? Number(value) : value);
export const aWrittenInt = (value: unknown) => {
  const number = aWrittenNumber(value);
  return number === undefined ? undefined : Math.trunc(number);
};

export const asText = <F = ''>(value: unknown, fallback: F = '' as F): string | F => aText(value) ?? fallback;

/** Sums of money, for instance: one that comes as a text must not read as nothing. */
export const asNumber = <F = 0>(value: unknown, fallback: F = 0 as F): number | F =>
  aWrittenNumber(value) ?? fallback;

export const asInt = <F = 0>(value: unknown, fallback: F = 0 as F): number | F => anInt(value) ?? fallback;

export const asFlag = <F = false>(value: unknown, fallback: F = false as F): boolean | F =>
  aFlag(value) ?? fallback;
