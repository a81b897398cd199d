import { toLatinDigits, withoutMarks } from '@/values/typed_text';

/**
 * What a code looks like in a message: six digits, also as two groups of three, or else the first number that is long
 * enough. Those in one piece come first: a message can also name a sum, like 250 000. Pairs come last: many a phone number
 * is written in them.
 */
const CODES = [/\b\d{6}\b/, /\b\d{3}[\s\p{Pd}]?\d{3}\b/u, /\b\d{4,8}\b/, /\b\d\d \d\d \d\d\b/];

/** No key writes so many digits at once: they were pasted. */
const PASTED = 4;
/** What is no longer than most codes is one code: phones also fill in the one that a player has begun to type. */
const USUAL_LENGTH = 6;

/**
 * The code in a field that held `before`. Whoever has had another one sent pastes it, and the first may still stand there:
 * then the new one takes its place.
 */
export function changedCode(text: string, before: string): string {
  const isLonger = text.length > USUAL_LENGTH && text.startsWith(before);
  const added = isLonger ? typedCode(text.slice(before.length)) : '';
  return added.length < PASTED ? typedCode(text) : added;
}

/** The code in what was typed or pasted. Phones copy the whole message: "Your code is 123456. It’s good for 2 minutes". */
export function typedCode(text: string): string {
  const typed = withoutMarks(toLatinDigits(text)).trim();
  // Not every script has blanks between its words.
  const isMessage = /\p{L}/u.test(typed) && /[\s:=\p{Lo}]/u.test(typed);
  const [found = typed] = (isMessage && CODES.map((code) => code.exec(typed)).find(Boolean)) || [];
  // Where a code is all digits, signs between and around them are none of it.
  return /\p{L}/u.test(found) ? found.replace(/\s/g, '') : found.replace(/\D/g, '');
}
