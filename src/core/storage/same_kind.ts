/** `0` stands for any number, `''` for any text. */
export type Widened<T> = T extends string
  ? string
  : T extends number
    ? number
    : T extends boolean
      ? boolean
      : T;

/** The stored value, if it is of the fallback's kind: another version of the client may have written it. */
export function sameKind<T>(value: unknown, fallback: T): Widened<T> {
  const same =
    value !== null && typeof value === typeof fallback && Array.isArray(value) === Array.isArray(fallback);
  return (same ? value : fallback) as Widened<T>;
}
