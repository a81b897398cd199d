import { asText } from '../json';

const CODE = /<(style|script)\b[\s\S]*?<\/\1\s*>/gi;
const ENDS_OF_BLOCKS = /<(br|\/(p|div|li|h\d|tr|td|th))\b/gi;

/** The bare words of a partner's HTML, on one line. */
export const plainText = (html: unknown): string => {
  const text = asText(html).replace(CODE, '').replace(ENDS_OF_BLOCKS, ' $&');
  const { body } = new DOMParser().parseFromString(text, 'text/html');
  return (body.textContent ?? '').replace(/\s+/g, ' ').trim();
};

/** Whether a text that can be plain or HTML would show its code if it were taken for plain. */
export const containsHtml = (text: string): boolean => /<[a-z][\s\S]*>|&#?\w+;/i.test(text);

/** The bare words of a text that can be plain or HTML. */
export const wordsOf = (text: string): string => (containsHtml(text) ? plainText(text) : text);

/** Whether a partner's HTML shows nothing: editors write "<p>&nbsp;</p>" for an empty field. */
export const isBlank = (html: string): boolean =>
  !/<(img|iframe|video|svg)\b/i.test(html) && html.replace(/<[^<>]*>|&nbsp;|\s/gi, '') === '';
