/** HomeTeamID → HOME_TEAM_ID, IBANCheckError → IBAN_CHECK_ERROR: how the keys of texts write a name. */
export const toTextKey = (name: string): string =>
  name.replace(/[a-z\d](?=[A-Z])|[A-Z](?=[A-Z][a-z])/g, '$&_').toUpperCase();

/** homeTeamId → home_team_id. A text with an underscore counts as converted. */
export const toSnakeCase = (text: string): string =>
  text.includes('_') ? text : text.replace(/[a-z\d](?=[A-Z])/g, '$&_').toLowerCase();

export const capitalize = (text: string): string =>
  text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();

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

/** Fills the matches of `pattern` with `values` in turn; those without a value stay. */
export function replacePlaceholders(text: string, values: readonly string[], pattern: RegExp): string {
  const rest = values.values();
  return text.replace(pattern, (placeholder) => rest.next().value ?? placeholder);
}

/** More lines than anybody can pay for: a hundred selections make numbers of twenty digits. */
const MOST_COUNTED = 99_999;

/** How often: "x6". */
export const toTimes = (count: number): string => (count > MOST_COUNTED ? `x${MOST_COUNTED}+` : `x${count}`);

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

/** Decodes a piece of an address. One that is badly written, as with a bare "%", stays as it is. */
export function decode(piece: string): string {
  try {
    return decodeURIComponent(piece);
  } catch {
    return piece;
  }
}

export const toHex = (bytes: Uint8Array): string =>
  Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
