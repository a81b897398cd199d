import { aText } from './json';

const CODE = /<(style|script)\b[\s\S]*?<\/\1\s*>/gi;
const ENDS_OF_LINES = /<(br|\/(p|div|li|tr|h\d))\b/gi;
const ENDS_OF_CELLS = /<\/t[hd]\b/gi;

/** Whether a text that can be plain or HTML has to be shown as HTML. */
export const hasTags = (text: string): boolean => /<[a-z][\s\S]*>/i.test(text);

/** The bare words of a text that can be plain or HTML. Its lines stay lines. */
export function wordsOf(text: string): string {
  if (!hasTags(text) && !/&#?\w+;|\u00a0/.test(text)) return text;
  const html = text.replace(CODE, '');
  const isTyped = html.search(ENDS_OF_LINES) < 0;
  // Where HTML has lines of its own, those of its code say nothing.
  const lines = isTyped ? html : html.replace(/\s+/g, ' ').replace(ENDS_OF_LINES, '\n$&');
  const { body } = new DOMParser().parseFromString(lines.replace(ENDS_OF_CELLS, ' $&'), 'text/html');
  return (body.textContent ?? '')
    .replace(/\s+/g, (gap) => (!gap.includes('\n') ? ' ' : isTyped ? gap : '\n'))
    .trim();
}

/**
 * For all that others have written and players read as bare words: names, titles, labels, notes. Editors and back-ends
 * write them for web pages, too: "Fish &amp; Chips".
 */
export const asWords = <F = ''>(value: unknown, fallback: F = '' as F): string | F => {
  const text = aText(value);
  return text === undefined ? fallback : wordsOf(text).trim();
};

/** For texts that are shown as HTML if they are. Empty for one that shows nothing: editors leave "<p>&nbsp;</p>" behind. */
export const asHtml = (value: unknown): string => {
  const text = aText(value) ?? '';
  return /<(img|iframe|oembed|video|svg)\b/i.test(text) || text.replace(/<[^<>]*>|&nbsp;|\s/gi, '')
    ? text
    : '';
};
