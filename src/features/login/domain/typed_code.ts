import { toLatinDigits, withoutMarks } from '@/values/text';

/**
 * What a code looks like in a message: six digits, also as two groups of three, or else the first number that is long
 * enough.
 */
const CODES = [/\b\d{3}[\s\p{Pd}]?\d{3}\b/u, /\b\d{4,8}\b/];

/** The code in what was typed or pasted. Phones copy the whole message: "Your code is 123456. It’s good for 2 minutes". */
export function typedCode(text: string): string {
  const typed = withoutMarks(toLatinDigits(text)).trim();
  const isMessage = /\p{L}/u.test(typed) && /\s/.test(typed);
  const [found = typed] = (isMessage && CODES.map((code) => code.exec(typed)).find(Boolean)) || [];
  const code = found.replace(/\s/g, '');
  return code.replace(/^(\d+)\p{Pd}(\d+)$/u, '$1$2');
}
