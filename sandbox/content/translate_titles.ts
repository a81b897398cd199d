import { Body } from '../core/http';
import type { Json } from '../core/orbel';
import titles from './titles.json' with { type: 'json' };

const LANGUAGES: Record<string, Record<string, string>> = titles;

/** The fields of a document that are translated. */
const WORDS = ['title', 'label', 'description', 'info', 'content'];

const SHORT: Record<string, string> = { de: 'ger', ar: 'arb' };

/** `language` is its long or its short name. A text without a translation stays English. */
export const translated = (text: string, language: string): string =>
  LANGUAGES[SHORT[language] ?? language]?.[text] ?? text;

/** A document as the partner has it in another language. What stands on pictures, and in most long texts, stays English. */
export function translateTitles(value: unknown, language: string): unknown {
  const known = LANGUAGES[language];
  if (!known || typeof value !== 'object' || value === null || value instanceof Body) return value;
  if (Array.isArray(value)) return value.map((item) => translateTitles(item, language));
  return Object.fromEntries(
    Object.entries(value as Json).map(([key, item]) => [
      key,
      WORDS.includes(key) && typeof item === 'string'
        ? (known[item] ?? item)
        : translateTitles(item, language),
    ]),
  );
}
