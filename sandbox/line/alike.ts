import { namesOf } from './translate';

/** In shorter words no mistakes are looked for: too many others are nearly the same. */
const LEAST_FOR_MISTAKE = 6;

const LETTERS: Record<string, string> = { ß: 'ss', ø: 'o', æ: 'ae', ı: 'i', ł: 'l', đ: 'd' };

const plain = (text: string): string =>
  text
    .normalize('NFD')
    .replaceAll(/\p{M}/gu, '')
    .toLowerCase()
    .replaceAll(/[ßøæıłđ]/g, (letter) => LETTERS[letter] ?? letter);

/** Whether `typed` begins `name`, with one letter too many, too few, wrong or in its neighbour's place. */
function isNearlyStart(name: string, typed: string): boolean {
  let same = 0;
  while (same < typed.length && typed[same] === name[same]) same++;
  const left = typed.slice(same);
  const rest = name.slice(same);
  return (
    rest.startsWith(left.slice(1)) ||
    rest.slice(1).startsWith(left) ||
    rest.slice(1).startsWith(left.slice(1)) ||
    (left[1] === rest[0] && left[0] === rest[1] && rest.slice(2).startsWith(left.slice(2)))
  );
}

/** Finds names that hold one of these texts, in any language, with or without accents, also with one mistake in it. */
export function isAlike(texts: readonly unknown[]): (name: unknown) => boolean {
  const wanted = [...new Set(texts.map((text) => plain(String(text))))].filter(Boolean);
  const known = new Map<unknown, boolean>();
  const holds = (name: string) =>
    wanted.some(
      (text) =>
        name.includes(text) ||
        (text.length >= LEAST_FOR_MISTAKE &&
          [...name.matchAll(/[\p{L}\p{N}]+/gu)].some(({ index }) => isNearlyStart(name.slice(index), text))),
    );
  return (name) => {
    const is = known.get(name) ?? namesOf(String(name)).map(plain).some(holds);
    known.set(name, is);
    return is;
  };
}
