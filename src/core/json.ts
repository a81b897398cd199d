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

export const asText = <F = ''>(value: unknown, fallback: F = '' as F): string | F =>
  typeof value === 'string' ? value : fallback;

export const asNumber = <F = 0>(value: unknown, fallback: F = 0 as F): number | F =>
  typeof value === 'number' && Number.isFinite(value) ? value : fallback;

export const asInt = <F = 0>(value: unknown, fallback: F = 0 as F): number | F =>
  Number.isSafeInteger(value) ? (value as number) : fallback;

export const asFlag = <F = false>(value: unknown, fallback: F = false as F): boolean | F =>
  typeof value === 'boolean' ? value : fallback;
