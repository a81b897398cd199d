/** Ends after so long, with `value`: also as the limit in a race. */
export const pause = <T = void>(ms: number, value?: T): Promise<T> =>
  new Promise((resolve) => setTimeout(resolve, ms, value));
