/** How many ways there are to pick `size` out of `count`. Exact as long as a number can be. */
export function combinationsCount(count: number, size: number): number {
  let ways = 1n;
  for (let i = 1; i <= size; i++) ways = (ways * BigInt(count - size + i)) / BigInt(i);
  return Number(ways);
}

/** How many orders there are in which the first `places` can be filled by so many runners. */
export const ordersCount = (runners: number, places: number): number =>
  Array.from({ length: places }, (_, place) => runners - place).reduce((ways, left) => ways * left, 1);

/** The lines of all sizes from `minFold` to `maxFold`. */
export function getCombinationsCountForDimension(maxFold: number, minFold: number, count: number): number {
  let lines = 0;
  for (let size = minFold; size <= Math.min(maxFold, count); size++) lines += combinationsCount(count, size);
  return lines;
}

/** The products of every `size` of the factors, added up, without making a single one of them. */
export function sumOfProducts(factors: readonly number[], size: number): number {
  const sums = [1, ...new Array<number>(size).fill(0)];
  for (const factor of factors) {
    for (let k = size; k > 0; k--) sums[k] = (sums[k] ?? 0) + factor * (sums[k - 1] ?? 0);
  }
  return sums[size] ?? 0;
}

/** The products of every `size` of the factors, added up, each rounded for itself to `decimals`. */
export function sumOfRoundedProducts(
  factors: readonly number[],
  size: number,
  round: (product: number) => number,
  decimals: number,
): number {
  // Whole units add up without the noise of binary fractions.
  const unit = 10 ** decimals;
  let units = 0;
  const walk = (from: number, left: number, product: number): void => {
    if (left === 0) {
      units += Math.round(round(product) * unit);
      return;
    }
    for (let i = from; i <= factors.length - left; i++) {
      walk(i + 1, left - 1, product * (factors[i] as number));
    }
  };
  walk(0, size, 1);
  return units / unit;
}
