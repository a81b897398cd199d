import { type Mask, readMask } from '@/forms/engine/mask';
import { toLatinDigits } from '@/values/typed_text';

/** What may stand in each place of a mask, by the letters that payment systems use for it. */
const PLACES = { '9': /\d/, '#': /\d/, A: /[a-zA-Z0-9]/, U: /[A-Z]/, L: /[a-z]/ };

/** "IBAN", as bills print it before the number. No country has the code "IB", so it can't be a part of that. */
const TITLE = /^\s*IBAN[^\p{L}\d]*(?=[A-Z]{2}\d)/u;

export function paymentMask(mask: string): Mask {
  // Phones write small letters where nobody asks them to.
  const isUpper = mask.includes('U') && !mask.includes('L');
  return readMask(mask, PLACES, (text) => {
    const typed = toLatinDigits(text);
    return isUpper ? typed.toUpperCase().replace(TITLE, '') : typed;
  });
}
