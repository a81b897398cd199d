import { toLatinDigits } from '@/values/text';
import { splitPhone } from './phone_number';

/** What a mask lets stand in its places, by the signs that it writes for them. */
type Places = Readonly<Record<string, RegExp>>;

const PLACES: Places = { '9': /\d/, a: /\p{L}/u, '*': /[\p{L}\d]/u };

/** However a number is copied, this only parts its groups. */
const BETWEEN = /[\s\p{Cf}\p{Pd}.,:/()+]/gu;

/** "+91" of "+91 99999 99999", where the first 9 is no place. */
function callingCodeOf(mask: string): string {
  const [, digits = ''] = /^\+(\d+)/.exec(mask) ?? [];
  const { phoneCode } = splitPhone(digits, undefined) ?? {};
  return phoneCode ? `+${phoneCode.callingCode}` : '';
}

export interface Mask {
  /** What the player needn't type: "+7 (" of "+7 (999) 999-99". It keeps its order in texts that run from right to left. */
  readonly hint: string;
  /** Whether it begins with a calling code. */
  readonly isCalled: boolean;
  /** Where only digits are typed. Other keyboards also hold back a word, and so its form, until it is finished. */
  readonly inputMode: 'tel' | 'numeric' | undefined;
  /** Writes the fixed characters between those that are typed. A text for which there is no room stays as it is. */
  format(text: string, isDeleting: boolean): string;
  /** Whether a key has a place anywhere. */
  takes(key: string): boolean;
  isFilled(text: string): boolean;
  /** Behind a calling code a mask tells how long the number is. Other numbers may be longer than those that it was written for. */
  isWrongNumber(text: string): boolean;
}

/** `read`: the text as it is meant. */
export function readMask(mask: string, places = PLACES, read = toLatinDigits): Mask {
  const signs = Object.keys(places).join('');
  const called = callingCodeOf(mask);
  const parts = mask.slice(called.length).match(new RegExp(`[${signs}]|[^${signs}]+`, 'g')) ?? [];
  const body = parts[0] && !places[parts[0]] ? parts.slice(1) : parts;
  const start = mask.slice(0, mask.length - body.join('').length);
  const itsPlaces = body.flatMap((part) => places[part] ?? []);
  const code = start.replace(BETWEEN, '');
  const isCalled = code !== '' && start.startsWith('+');
  const hasLetters = itsPlaces.some((place) => place.test('a') || place.test('A'));

  /** A number may begin like its calling code. Only its length tells. */
  const isWhole = (digits: string) =>
    digits.startsWith(code) && digits.length === code.length + itsPlaces.length;

  /** What is typed behind the start of the mask; null where the text begins with another calling code. */
  const behindStart = (text: string): string | null => {
    const typed = text.replace(BETWEEN, '');
    const behind = typed.startsWith(code) ? typed.slice(code.length) : null;
    // Of "07" in "07999 999999" the 0 alone may be the beginning.
    if (!isCalled) return behind ?? (code.startsWith(typed) ? null : typed);
    if (typed.startsWith(`00${code}`)) return typed.slice(code.length + 2);
    if (!/^\s*\+/.test(text)) return isWhole(typed) ? behind : typed;
    // A code of one digit that stands there twice can be a slip of the finger.
    return behind && code.length > 1 && isWhole(behind) ? behind.slice(code.length) : behind;
  };

  /** Null where there is no room for all of the text. */
  const write = (text: string, isDeleting: boolean): string | null => {
    let rest = behindStart(text);
    if (!rest) return rest;
    let written = '';
    let fixed = start;
    for (const part of body) {
      const place = places[part];
      if (!place) {
        const own = part.replace(BETWEEN, '');
        if (rest.startsWith(own)) rest = rest.slice(own.length);
        else if (isDeleting && own.startsWith(rest)) rest = '';
        fixed = part;
        continue;
      }
      const [typed] = rest;
      if (!typed) break;
      if (!place.test(typed)) return null;
      written += fixed + typed;
      fixed = '';
      rest = rest.slice(typed.length);
    }
    if (rest) return null;
    // The next fixed characters are there at once, but not while they are being deleted.
    return isDeleting ? written : written + fixed;
  };

  return {
    hint: start && `\u2066${start}\u2069`,
    isCalled,
    inputMode: hasLetters ? undefined : start.startsWith('+') ? 'tel' : 'numeric',
    format: (text, isDeleting) => write(read(text), isDeleting) ?? read(text),
    takes: (key) => mask.includes(key) || itsPlaces.some((place) => place.test(read(key))),
    isFilled: (text) => write(read(text), false)?.length === mask.length,
    isWrongNumber: (text) => isCalled && text !== '' && write(read(text), true) === null,
  };
}
