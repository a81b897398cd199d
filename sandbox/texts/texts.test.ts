/*
 * Checks the texts against the keys that the client's sources name, and the other languages
 * against English. The tests gather the offending keys in a list and expect it to be empty, so a
 * failure shows all of them at once.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { expect, it } from 'vitest';
import { textFiles, texts } from '../core/texts';

const TEXTS = fileURLToPath(new URL('.', import.meta.url));
const SOURCE = fileURLToPath(new URL('../../src', import.meta.url));
/**
 * Each folder beside this test counts as a language, so a folder for anything else would be tested
 * as one too.
 */
const others = readdirSync(TEXTS, { withFileTypes: true }).flatMap((entry) =>
  entry.isDirectory() ? [entry.name] : [],
);
const english = texts('en');

/**
 * Finds a key as whole parts of a longer one: `CUP.STATE` is in `CUP.STATE_1` and
 * `A.CUP.STATE.OPEN`, but not in `CUP.STATES`.
 */
const part = (key: string) => new RegExp(`(^|\\.)${key.replaceAll('.', '\\.')}([._]|$)`);

it('has an English text for every key that the client names', () => {
  // Dotted upper-case literals, and whatever is handed to `tr` as it stands.
  const keys = /(['"])([A-Z][A-Z0-9_]+(?:\.[\w-]+)+)\1|\btr\((['"])([^'"]+)\3/g;
  const known = Object.keys(english);
  const missing = readdirSync(SOURCE, { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
    .flatMap((file) =>
      [...readFileSync(join(SOURCE, file), 'utf8').matchAll(keys)]
        .map((match) => match[2] ?? match[4] ?? '')
        // A literal may also be a part of keys that are built.
        .filter((key) => !(key in english) && !known.some((other) => part(key).test(other)))
        .map((key) => `${key} (${file})`),
    );
  expect(missing).toEqual([]);
});

it('tells partners only of keys that there are', () => {
  const added = readFileSync(join(TEXTS, 'added_keys.txt'), 'utf8').trim().split('\n');
  expect(added.filter((key) => !(key in english))).toEqual([]);
});

it.each(['en', ...others])('has each key in one file only: %s', (language) => {
  const home = new Map<string, string>();
  const twice = textFiles(language).flatMap(([file, texts]) =>
    Object.keys(texts).flatMap((key) => {
      const other = home.get(key);
      // Set even if the key was there, so a third file is reported together with the second.
      home.set(key, file);
      return other ? [`${key} (${other}, ${file})`] : [];
    }),
  );
  expect(twice).toEqual([]);
});

it.each(others)('has all texts of the client: %s', (language) => {
  const own = texts(language);
  expect(Object.keys(english).filter((key) => !(key in own))).toEqual([]);
});

it.each(others)('puts in the same as English: %s', (language) => {
  // Names are sorted, as word order differs between languages: `{a} of {b}` equals `{b}: {a}`. A
  // plural counts by its variable alone.
  const placeholders = (text = '') =>
    [...text.matchAll(/\{([^{},]+)(?:, plural,(?: =?\w+ \{[^{}]*\})+)?\}/g)]
      .map((match) => match[1])
      .sort()
      .join();
  // A key that English lacks is listed here as well.
  const differing = Object.entries(texts(language)).flatMap(([key, text]) =>
    key in english && placeholders(text) === placeholders(english[key])
      ? []
      : [`${key}: "${text}" for "${english[key]}"`],
  );
  expect(differing).toEqual([]);
});
