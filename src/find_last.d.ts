/** All that Safari 15.4 and Chrome 105 have of the year 2023. `toSorted` and the like came later. */
interface ReadonlyArray<T> {
  findLast<S extends T>(isMeant: (value: T, index: number) => value is S): S | undefined;
  findLast(isMeant: (value: T, index: number) => unknown): T | undefined;
  findLastIndex(isMeant: (value: T, index: number) => unknown): number;
}

interface Array<T> extends ReadonlyArray<T> {}

interface Float64Array {
  findLastIndex(isMeant: (value: number) => unknown): number;
}
