type Fields = Record<string, unknown>;

/** Whether a value is a list or a plain object. Of others, equal fields don't say that they are equal. */
const isPlain = (value: unknown): value is Fields =>
  typeof value === 'object' &&
  value !== null &&
  (Array.isArray(value) || [Object.prototype, null].includes(Object.getPrototypeOf(value)));

/**
 * Whether two arguments are equal in all that can be compared: callbacks are made anew for each call. `open`: the
 * objects that are being compared already.
 */
export function sameArgs(one: unknown, other: unknown, open: readonly unknown[] = []): boolean {
  if (typeof one === 'function' && typeof other === 'function') return true;
  // Some objects refer to each other, and would be compared for ever.
  if (Object.is(one, other) || open.includes(one)) return true;
  if (one instanceof Date && other instanceof Date) return one.getTime() === other.getTime();
  if (!isPlain(one) || !isPlain(other)) return false;
  const keys = Object.keys(one);
  return (
    keys.length === Object.keys(other).length &&
    keys.every((key) => sameArgs(one[key], other[key], [...open, one]))
  );
}
