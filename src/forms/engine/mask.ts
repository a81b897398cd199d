import { leftToRight } from '@/core/language/tr';
import { CountryEnum } from '@/values/countries';
import { fromAbroad, splitPhone } from '@/values/phone_number';
import { toLatinDigits } from '@/values/typed_text';

/** What a mask lets stand in its places, by the signs that it writes for them. */
type Places = Readonly<Record<string, RegExp>>;

const PLACES: Places = { '9': /\d/, a: /\p{L}/u, '*': /[\p{L}\d]/u };

/** Signs that only part the groups of a number, however it is copied. */
const BETWEEN = /[\s\p{Cf}\p{Pd}.,:/()+]/gu;

/** "+91" of "+91 99999 99999", where the first 9 is no place. */
function callingCodeOf(mask: string): string {
  const [, digits = ''] = /^\+(\d+)/.exec(mask) ?? [];
  const split = splitPhone(digits);
  return split ? `+${split.country.callingCode}` : '';
}

export interface Mask {
  /** What the player needn't type: "+7 (" of "+7 (999) 999-99". It keeps its order in texts that run from right to left. */
  readonly hint: string;
  /** Whether the mask begins with a calling code. */
  readonly isCalled: boolean;
  /** A keyboard of digits, where only those are typed. Others hold back a word, and so its form, until it is finished. */
  readonly inputMode: 'tel' | 'numeric' | undefined;
  /** Writes the fixed characters between those that are typed. A text for which there is no room stays as it is. */
  format(text: string, isDeleting: boolean): string;
  /** Whether a key has a place anywhere in the mask. */
  takes(key: string): boolean;
  /** Whether all places are taken: always, where there is no mask. */
  isFilled(text: string): boolean;
  /** Whether the text can't be a number. Only a mask with a calling code tells: others may be for shorter numbers. */
  isWrongNumber(text: string): boolean;
}

/** `read` makes of a text what is meant by it: other scripts have digits of their own. */
export function readMask(mask: string, places = PLACES, read = toLatinDigits): Mask {
  const signs = Object.keys(places).join('');
  const called = callingCodeOf(mask);
  const parts = mask.slice(called.length).match(new RegExp(`[${signs}]|[^${signs}]+`, 'g')) ?? [];
  const body = parts[0] && !places[parts[0]] ? parts.slice(1) : parts;
  const start = mask.slice(0, mask.length - body.join('').length);
  const itsPlaces = body.flatMap((part) => places[part] ?? []);
  const code = start.replace(BETWEEN, '');
  const isCalled = code !== '' && start.startsWith('+');
  const country = isCalled ? CountryEnum.fromCallingCode(Number(code)) : undefined;
  const hasLetters = itsPlaces.some((place) => place.test('a') || place.test('A'));

  /** A number may begin like its calling code. Only the length tells whether the code is there. */
  const isWhole = (digits: string) =>
    digits.startsWith(code) && digits.length === code.length + itsPlaces.length;

  /** What is typed behind the start of the mask; null where the text begins with another calling code. */
  const behindStart = (text: string): string | null => {
    const typed = text.replace(BETWEEN, '');
    const behind = typed.startsWith(code) ? typed.slice(code.length) : null;
    // A mere "0" may be the beginning of the "07" in "07999 999999".
    if (!isCalled) return behind ?? (code.startsWith(typed) ? null : typed);
    if (typed.startsWith(`00${code}`)) return typed.slice(code.length + 2);
    if (!/^\s*\+/.test(text)) return isWhole(typed) ? behind : typed;
    // The code may stand there twice. If it has only one digit, that can be a slip of the finger, and nothing is cut off.
    return behind && code.length > 1 && isWhole(behind) ? behind.slice(code.length) : behind;
  };

  /** Null where there is no room for all of the text. */
  const write = (text: string, isDeleting: boolean): string | null => {
    let rest = behindStart(text);
    if (!rest) return rest;
    // "0712 345678" behind "+254". Other digits that are dialled at home, like the 8 in Russia, also begin numbers.
    if (country && rest.startsWith('0')) rest = fromAbroad(rest, country) || rest;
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
    hint: start && leftToRight(start),
    isCalled,
    inputMode: hasLetters ? undefined : start.startsWith('+') ? 'tel' : 'numeric',
    format: (text, isDeleting) => write(read(text), isDeleting) ?? read(text),
    takes: (key) => mask.includes(key) || itsPlaces.some((place) => place.test(read(key))),
    isFilled: (text) => !mask || write(read(text), false)?.length === mask.length,
    isWrongNumber: (text) => isCalled && text !== '' && write(read(text), true) === null,
  };
}
