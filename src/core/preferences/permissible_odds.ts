/*
 * Asks for the table of fractions and turns the answer into pairs, which `OddsFormatProvider`
 * merges into its map of prices. One bad row costs no more than itself: it is logged and left out.
 */
import { aList, aNumber, anInt, asMap, type JsonMap } from '../json';
import { log } from '../log';
import type { OrbelRequest } from '../orbel/queries';

export const getPermissibleOddsQuery = (): OrbelRequest => ({
  command: 'get_permissible_odds',
  params: {},
  rid: 'GET_PERMISSIBLE_ODDS',
});

/** Each permissible price with its fraction, like "6/4", in the answer's order. Null when there is no table. */
export function readPermissibleOdds({ details }: JsonMap): [price: number, fraction: string][] | null {
  const entries = aList(details);
  // An empty list is still a table, with no rows; null means that the answer held no list.
  if (!entries) return null;
  return entries.flatMap((element) => {
    const { Price, Numerator, Denominator } = asMap(element);
    const [price, above, below] = [aNumber(Price), anInt(Numerator), anInt(Denominator)];
    // Compared with undefined, so that a zero counts as a number that was read.
    if (price !== undefined && above !== undefined && below !== undefined)
      return [[price, `${above}/${below}`]];
    log('OddsFormatProvider', 'a permissible price could not be read');
    return [];
  });
}
