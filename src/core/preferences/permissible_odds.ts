import { asMap, type JsonMap } from '../json';
import { log } from '../log';
import type { OrbelRequest } from '../orbel/queries';

export const getPermissibleOddsQuery = (): OrbelRequest => ({
  command: 'get_permissible_odds',
  params: {},
  rid: 'GET_PERMISSIBLE_ODDS',
});

/** Each permissible price with its fraction, "6/4", in the order in which they came. Null when there is no table. */
export function readPermissibleOdds({ details }: JsonMap): [price: number, fraction: string][] | null {
  if (!Array.isArray(details)) return null;
  return details.flatMap((element) => {
    const { Price, Numerator, Denominator } = asMap(element);
    if (typeof Price === 'number' && Number.isInteger(Numerator) && Number.isInteger(Denominator)) {
      return [[Price, `${Numerator}/${Denominator}`]];
    }
    log('OddsFormatProvider', 'a permissible price could not be read');
    return [];
  });
}
