import { OddsFormat } from './odds_format';
import { round } from './round';

/** From each permissible price to its fraction, "6/4", in the order in which they came. */
export type FractionalPrices = ReadonlyMap<number, string>;

/**
 * The text of a decimal price in the player's odds format. Runs for every price on screen, at every change.
 * `isCombined`: the price is made of several, so that no table has it.
 */
export function formatOdds(
  price: number,
  formatCode: number,
  priceDecimals: number,
  fractionalPrices: FractionalPrices,
  isCombined = false,
): string {
  // What pays back less than the stake, as after half a loss, would seem to be a long shot in other formats.
  if (price < 1) return toDecimal(price, priceDecimals);
  switch (formatCode) {
    case OddsFormat.fractional.code:
      if (!fractionalPrices.size) return toDecimal(price, priceDecimals);
      return (isCombined ? undefined : findFraction(price, fractionalPrices)) ?? `${round(price - 1, 2)}/1`;
    case OddsFormat.american.code:
      if (price >= 2) return `+${fixed((price - 1) * 100, 0)}`;
      // A price of 1 wins nothing, which this format can't say.
      return price === 1 ? toDecimal(price, priceDecimals) : fixed(-100 / (price - 1), 0);
    case OddsFormat.hongKong.code:
      return fixed(round(price - 1, priceDecimals), 2);
    case OddsFormat.malay.code:
      return toMalay(price > 2 ? 1 / (1 - price) : price - 1, priceDecimals);
    case OddsFormat.indo.code:
      if (price >= 2) return fixed(price - 1, 3);
      return price === 1 ? toDecimal(price, priceDecimals) : fixed(1 / (1 - price), 3);
    default:
      return toDecimal(price, priceDecimals);
  }
}

const fixed = (value: number, decimals: number) => round(value, decimals).toFixed(decimals);

/** A long shot has as many decimals as it needs: "-0.004", not "0.00". */
function toMalay(value: number, priceDecimals: number): string {
  let decimals = priceDecimals;
  while (value !== 0 && decimals < 8 && round(value, decimals) === 0) decimals++;
  return fixed(value, decimals);
}

/** Two decimals; more only where the third one says something. */
function toDecimal(price: number, priceDecimals: number): string {
  const rounded = round(price, priceDecimals);
  const hasThird = priceDecimals > 2 && Math.round(rounded * 1000) % 10 !== 0;
  return rounded.toFixed(hasThird ? priceDecimals : 2);
}

/**
 * The fraction of the highest permissible price that isn't above `price`. Below all of them, the
 * first one; above all of them, none.
 */
function findFraction(price: number, fractionalPrices: FractionalPrices): string | undefined {
  let [best, highest] = [0, 0];
  for (const permissible of fractionalPrices.keys()) {
    if (permissible <= price && permissible > best) best = permissible;
    if (permissible > highest) highest = permissible;
  }
  if (price > highest) return undefined;
  if (best) return fractionalPrices.get(best);
  const [first] = fractionalPrices.values();
  return first;
}
