import { CountryEnum } from './countries';

const LONGEST_CODE = 4;

/** "491701234567" as "+49 170 123 45 67". What doesn't begin with a calling code stays as it is. */
export function phoneText(number: string): string {
  const digits = number.replace(/^\+/, '');
  if (!/^[1-9]\d{6,14}$/.test(digits)) return number;
  for (let length = LONGEST_CODE; length > 0; length--) {
    const code = digits.slice(0, length);
    if (CountryEnum.fromCallingCode(Number(code))) return `+${code} ${inGroups(digits.slice(length))}`;
  }
  return number;
}

/** Two pairs at the end, with three before them: so most countries write them. Short numbers have pairs only. */
const inGroups = (digits: string): string =>
  digits.length < 7
    ? digits.replace(/\B(?=(\d{2})+$)/g, ' ')
    : digits.replace(/^(\d*)(\d{3})(\d{2})(\d{2})$/, '$1 $2 $3 $4').trim();
