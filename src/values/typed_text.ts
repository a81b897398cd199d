// Texts as people type and copy them.

/** Letters that not every keyboard has, with what is typed in their place. The last four are Arabic and Persian. */
const TYPED: Readonly<Record<string, string>> = Object.fromEntries(
  'ß:ss æ:ae œ:oe ø:o ł:l đ:d ı:i ə:e \u0629:\u0647 \u0649:\u064a \u06cc:\u064a \u06a9:\u0643'
    .split(' ')
    .map((pair) => pair.split(':')),
);
const NOT_EVERYWHERE = new RegExp(`[${Object.keys(TYPED).join('')}]`, 'g');

/**
 * A text as it is searched, without marks, apostrophes and capitals: "são" is found by "SAO", "أهداف" by "اهداف", and
 * "Wrocław" by "wroclaw".
 */
export const fold = (text: string): string =>
  withoutMarks(text)
    .normalize('NFD')
    .replace(/[\p{M}'’‘ʼ`´]/gu, '')
    .replace(/\s+/g, ' ')
    .toLowerCase()
    .replace(NOT_EVERYWHERE, (letter) => TYPED[letter] ?? letter);

/**
 * Removes marks that nobody sees, and that are copied along with names and numbers: for the direction of a
 * text, or where a line may break.
 */
export const withoutMarks = (text: string): string =>
  text.replace(/[\u00ad\u061c\u200b\u200e\u200f\u202a-\u202e\u2060-\u206f\ufeff]/g, '');

/**
 * "١٢٣" → "123": some keyboards write other digits, and the back-end reads only Latin ones. Japanese
 * keyboards write signs wide, too.
 */
export const toLatinDigits = (text: string): string =>
  text
    .replace(/[٠-٩۰-۹๐-๙០-៩]/g, (digit) => String(digit.charCodeAt(0) & 0xf))
    // The rows of India's scripts begin six places further on.
    .replace(/[०-९০-৯੦-੯೦-೯]/g, (digit) => String((digit.charCodeAt(0) & 0xf) - 6))
    .replace(/[！-～]/g, (wide) => String.fromCharCode(wide.charCodeAt(0) - 0xfee0));
