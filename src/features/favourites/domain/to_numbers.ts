/** Ids are kept as text, and asked for as numbers. Others may have kept what is none. */
export const toNumbers = (ids: Iterable<string>): number[] =>
  [...ids].map(Number).filter((id) => Number.isSafeInteger(id) && id > 0);
