import type { Format } from '@/components/fields/use_text_input';
import { maskFormat } from '@/forms/view/formats';

/** Payment systems have an alphabet of their own for what may stand in a place. */
const PLACES = { '9': /\d/, '#': /\d/, A: /[a-zA-Z0-9]/, U: /[A-Z]/, L: /[a-z]/ };

export function paymentMask(mask: string): Format {
  const format = maskFormat(mask, PLACES);
  // Phones write small letters where nobody asks them to.
  const isUpper = mask.includes('U') && !mask.includes('L');
  return (text, isDeleting) => format(isUpper ? text.toUpperCase() : text, isDeleting);
}

const signsOf = (text: string) => text.replace(/[\s.,()/+-]/g, '').toUpperCase();

/** A text that nobody has typed here: it takes on the blanks of the mask, unless that would cost it more than its own. */
export function withMask(mask: string, text: string): string {
  const written = paymentMask(mask)(text, true);
  return signsOf(written).endsWith(signsOf(text)) ? written : text;
}
