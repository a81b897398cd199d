import { CMSConfig } from '@/core/config/cms_config';
import type { FormElementRules } from '@/forms/engine/form_document';
import { patternOf } from '@/forms/engine/rules';
import { RegistrationSettings } from '../settings';

// Without "l", "1" and "I", "0" and "O": whoever copies a password by hand would take one for the other.
const LETTERS = 'abcdefghijkmnopqrstuvwxyz';
const CAPITALS = 'ABCDEFGHJKLMNPQRSTUVWXYZ';
const DIGITS = '23456789';
const SYMBOLS = '!@#$%^&*()_+~`|}{[]:;?><,./-=';

const TRIES = 10;
const MOST = 64;

/** A random number below `size`, each as likely as the others. */
function random(size: number): number {
  const limit = 2 ** 32 - (2 ** 32 % size);
  let drawn: number;
  do [drawn = 0] = crypto.getRandomValues(new Uint32Array(1));
  while (drawn >= limit);
  return drawn % size;
}

const randomText = (alphabet: string, length: number): string =>
  Array.from({ length }, () => alphabet[random(alphabet.length)]).join('');

/** "24 My Site!" → "MySite": what a name may begin with. */
function readablePrefix(text: string): string {
  const plain = text.replace(/[^a-z\d]/gi, '');
  const start = plain.search(/[a-z]/i);
  return start < 0 ? `User${plain}` : plain.slice(start);
}

/** Some forms write 0 for a length without a limit. */
function isAllowed(name: string, rules: FormElementRules): boolean {
  const { length, minLength, maxLength, pattern } = rules;
  if (name.length !== (length?.value || name.length)) return false;
  if (name.length < (minLength?.value ?? 0) || name.length > (maxLength?.value || name.length)) return false;
  return ((pattern?.value && patternOf(pattern.value)) || /^[a-z][\w-]*$/i).test(name);
}

/** A name that the rules of the form let pass; empty where there is none, and the player has to find one. */
export function generateUsername(rules: FormElementRules): string {
  const { prefix, suffixLength, useNumbersOnly } = RegistrationSettings.oneClickUsernameOptions;
  const alphabet = useNumbersOnly ? DIGITS : LETTERS + DIGITS;
  const { length, minLength, maxLength } = rules;
  const own = readablePrefix(prefix || CMSConfig.siteName);
  const starts = [own, 'User', 'user'].flatMap((start) => [`${start}_`, start]);
  for (const start of [...starts, 'u']) {
    const wanted = Math.max(start.length + suffixLength, minLength?.value ?? 0);
    const target = length?.value || Math.min(wanted, maxLength?.value || wanted);
    const rest = Math.min(Math.max(target - start.length, 1), MOST);
    for (let tries = 0; tries < TRIES; tries++) {
      const name = start + randomText(alphabet, rest);
      if (isAllowed(name, rules)) return name;
    }
  }
  return '';
}

/** A password with something of every kind that the partner wants. */
export function generatePassword(): string {
  const { useLower, useUpper, useNumber, useSymbol, length } = RegistrationSettings.oneClickPasswordOptions;
  const kinds = [
    ...(useUpper ? [CAPITALS] : []),
    ...(useLower ? [LETTERS] : []),
    ...(useNumber ? [DIGITS] : []),
    ...(useSymbol ? [SYMBOLS] : []),
  ];
  if (!kinds.length) kinds.push(LETTERS, DIGITS);
  const signs = kinds.map((kind) => randomText(kind, 1));
  signs.push(...randomText(kinds.join(''), Math.max(0, length - signs.length)));
  for (let last = signs.length - 1; last > 0; last--) {
    const other = random(last + 1);
    [signs[last], signs[other]] = [signs[other] ?? '', signs[last] ?? ''];
  }
  return signs.join('');
}
