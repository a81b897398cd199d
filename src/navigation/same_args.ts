type Fields = Record<string, unknown>;

/** Lists, and objects that are written as they stand. What others are made of doesn't say whether they are equal. */
const isPlain = (value: unknown): value is Fields =>
  typeof value === 'object' &&
  value !== null &&
  (Array.isArray(value) || [Object.prototype, null].includes(Object.getPrototypeOf(value)));

/** Equal in all that can be compared: callbacks are made anew for each call. `open` are those being compared. */
export function sameArgs(one: unknown, other: unknown, open: readonly unknown[] = []): boolean {
  if (typeof one === 'function' && typeof other === 'function') return true;
  // Some refer to each other.
  if (Object.is(one, other) || open.includes(one)) return true;
  if (one instanceof Date && other instanceof Date) return one.getTime() === other.getTime();
  if (!isPlain(one) || !isPlain(other)) return false;
  const keys = Object.keys(one);
  return (
    keys.length === Object.keys(other).length &&
    keys.every((key) => sameArgs(one[key], other[key], [...open, one]))
  );
}
