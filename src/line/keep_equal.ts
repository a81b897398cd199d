type Parts = Record<string | number, unknown>;

const isObject = (value: unknown): value is Parts => typeof value === 'object' && value !== null;

/**
 * `next`, with each part that equals the one in `old` replaced by that one; `old` itself where nothing differs. A view
 * then sees by identity what it has to draw anew. For plain data that was just made: it writes into `next`.
 */
export function keepEqual<T>(old: unknown, next: T): T {
  if (Object.is(old, next) || !isObject(old) || !isObject(next)) return next;
  if (Array.isArray(old) !== Array.isArray(next)) return next;
  const parts: Parts = next;
  const keys = Object.keys(parts);
  let isEqual = keys.length === Object.keys(old).length;
  for (const key of keys) {
    const part = parts[key];
    const kept = keepEqual(old[key], part);
    if (!Object.is(kept, old[key])) isEqual = false;
    else if (isObject(part)) parts[key] = kept;
  }
  return isEqual ? (old as T) : next;
}

export const hasSameItems = (a: readonly unknown[], b: readonly unknown[]): boolean =>
  a.length === b.length && a.every((item, index) => item === b[index]);

/** `compute`, which works again only when it gets another argument than the last time. */
export function forLatest<A, R>(compute: (argument: A) => R): (argument: A) => R {
  let last: { argument: A; result: R } | undefined;
  return (argument) => {
    if (!last || last.argument !== argument) last = { argument, result: compute(argument) };
    return last.result;
  };
}
