import type { Format } from '@/components/fields/use_text_input';
import { toLatinDigits } from '@/values/text';
import { withHomeZero } from '../engine/phone_number';

const PLACES: Record<string, RegExp> = { '9': /\d/, a: /\p{L}/u, '*': /[\p{L}\d]/u };

/**
 * Writes the fixed characters of a mask between those that are typed: "12345" in "99-999" is "12-345". What can't
 * stand in its place is left out, and where nothing was typed there is no text at all.
 */
export function maskFormat(mask: string, places = PLACES): Format {
  const signs = Object.keys(places).join('');
  const parts = mask.match(new RegExp(`[${signs}]|[^${signs}]+`, 'g')) ?? [];
  return (text, isDeleting) => {
    let rest = toLatinDigits(text);
    let written = '';
    let fixed = '';
    for (const part of parts) {
      const place = places[part];
      if (!place) {
        const bare = part.replace(/[^\p{L}\d]+$/u, '');
        // The text may come with the fixed characters, or with some of them while they are being deleted.
        if (rest.startsWith(part)) rest = rest.slice(part.length);
        // "+7916…" is pasted, and filled in by browsers, where the mask has "+7 (999)".
        else if (bare && rest.startsWith(bare)) rest = rest.slice(bare.length);
        else if (part.startsWith(rest)) rest = '';
        fixed = part;
        continue;
      }
      const [typed] = rest.match(place) ?? [];
      if (!typed) break;
      written += fixed + typed;
      fixed = '';
      rest = rest.slice(rest.indexOf(typed) + typed.length);
    }
    // The next fixed characters are there at once, but not while they are being deleted.
    return written && !isDeleting ? written + fixed : written;
  };
}

export const isMaskFilled = (mask: string, text: string): boolean =>
  text.length >= mask.replace(/[^9a*]+$/, '').length;

/** Digits, and the plus that a calling code may begin with. */
export const phoneFormat: Format = (text) =>
  toLatinDigits(text)
    .replace(/[^\d+]/g, '')
    .replace(/(?!^)\+/g, '');

/** The number as it is dialled at home, whether its 0 was typed or not. It may come with its calling code. */
export const homeFormat: Format = (text, isDeleting) =>
  withHomeZero(phoneFormat(text, isDeleting)).slice(0, 15);

export const withoutBlanks: Format = (text) => text.replace(/\s/g, '');
