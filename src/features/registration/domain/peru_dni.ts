import type { FormData } from '@/forms/engine/form_element';
import type { PeruDevsPlayerInfoDetails } from '../data/registration_repository';

/** "José  Luis" and "JOSE LUIS" are one name. */
const wordsOf = (text: unknown): string[] =>
  String(text ?? '')
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .toUpperCase()
    .split(/\s+/)
    .filter(Boolean);

const same = (one: readonly string[], other: readonly string[]) =>
  one.length > 0 && one.join(' ') === other.join(' ');

const startsWith = (words: readonly string[], start: readonly string[]) =>
  same(words.slice(0, start.length), start);
const endsWith = (words: readonly string[], end: readonly string[]) =>
  end.length <= words.length && same(words.slice(words.length - end.length), end);

function matchGivenNames(
  first: string[],
  middle: string[],
  registered: string[],
): [first: boolean, middle: boolean] {
  if (same(registered, [...first, ...middle])) return [true, true];
  if (startsWith(registered, first)) return [true, false];
  return [false, middle.length === 0 || endsWith(registered, middle)];
}

const MISMATCH = 'REGISTRATION.VALIDATORS.PERU_DNI';

/**
 * What doesn't agree with the register, by the names of the fields. A form without a middle name holds all given names
 * in the first, and the last name holds both surnames.
 */
export function peruMismatches(
  data: FormData,
  registered: PeruDevsPlayerInfoDetails,
  hasMiddleName: boolean,
): Partial<Record<string, string>> {
  const [isFirst, isMiddle] = matchGivenNames(
    wordsOf(data.first_name),
    wordsOf(data.middle_name),
    wordsOf(registered.name),
  );
  // The register counts in universal time: elsewhere it may be another day.
  const birthDate =
    registered.birthDate === null ? '' : new Date(registered.birthDate * 1000).toISOString().slice(0, 10);
  return {
    ...(!(isFirst && (hasMiddleName || isMiddle)) && { first_name: `${MISMATCH}_FIRST_NAME_MISMATCH` }),
    ...(!isMiddle && { middle_name: `${MISMATCH}_MIDDLE_NAME_MISMATCH` }),
    ...(!same(wordsOf(data.last_name), wordsOf(registered.surnames)) && {
      last_name: `${MISMATCH}_LAST_NAME_MISMATCH`,
    }),
    ...((!birthDate || data.birth_date !== birthDate) && { birth_date: `${MISMATCH}_BIRTH_DATE_MISMATCH` }),
  };
}
