import { Body } from '../core/http';
import type { Json } from '../core/orbel';
import titles from './titles.json' with { type: 'json' };

const LANGUAGES: Record<string, Record<string, string>> = titles;

/** A document as the partner has it in another language. What stands on pictures, and in long texts, stays English. */
export function translateTitles(value: unknown, language: string): unknown {
  const known = LANGUAGES[language];
  if (!known || typeof value !== 'object' || value === null || value instanceof Body) return value;
  if (Array.isArray(value)) return value.map((item) => translateTitles(item, language));
  return Object.fromEntries(
    Object.entries(value as Json).map(([key, item]) => [
      key,
      key === 'title' && typeof item === 'string' ? (known[item] ?? item) : translateTitles(item, language),
    ]),
  );
}
