import { RegexHelper } from '@/values/input_regex';
import { toLatinDigits } from '@/values/text';
import type { Format } from './use_text_input';

/** A number. Many keyboards have a comma as their only separator, and some have digits of their own. */
export const amountFormat: Format = (text) =>
  toLatinDigits(text)
    .replace(/\s/g, '')
    .replace(/[,٫]/, '.')
    .match(/^\d*\.?\d*/)?.[0] ?? '';

/** "0,5" is 0.5, and there are no half cents. */
export const moneyFormat: Format = (text, isDeleting) =>
  RegexHelper.money.exec(amountFormat(text, isDeleting))?.[0] ?? '';

export const digitsFormat: Format = (text) => toLatinDigits(text).replace(/\D/g, '');
