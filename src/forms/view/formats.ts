import type { Format } from '@/components/fields/use_text_input';
import { toLatinDigits } from '@/values/text';
import { withHomeZero } from '../engine/phone_number';

/** Digits, and the plus that a calling code may begin with. */
export const phoneFormat: Format = (text) =>
  toLatinDigits(text)
    .replace(/[^\d+]/g, '')
    .replace(/(?!^)\+/g, '');

/** The number as it is dialled at home, whether its 0 was typed or not. It may come with its calling code. */
export const homeFormat: Format = (text, isDeleting) => withHomeZero(phoneFormat(text, isDeleting));

export const withoutBlanks: Format = (text) => text.replace(/\s/g, '');
