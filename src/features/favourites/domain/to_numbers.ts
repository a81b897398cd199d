/** Ids are kept as text, and asked for as numbers. Other clients may have kept some that are none. */
export const toNumbers = (ids: Iterable<string>): number[] =>
  [...ids].map(Number).filter((id) => Number.isSafeInteger(id) && id > 0);
