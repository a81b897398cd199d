import { type Mask, readMask } from '@/forms/engine/mask';
import { toLatinDigits } from '@/values/text';

/** Payment systems have an alphabet of their own for what may stand in a place. */
const PLACES = { '9': /\d/, '#': /\d/, A: /[a-zA-Z0-9]/, U: /[A-Z]/, L: /[a-z]/ };

/** On letters it stands before the number, and no country is called so. */
const TITLE = /^\s*IBAN[^\p{L}\d]*(?=[A-Z]{2}\d)/u;

export function paymentMask(mask: string): Mask {
  // Phones write small letters where nobody asks them to.
  const isUpper = mask.includes('U') && !mask.includes('L');
  return readMask(mask, PLACES, (text) => {
    const typed = toLatinDigits(text);
    return isUpper ? typed.toUpperCase().replace(TITLE, '') : typed;
  });
}
