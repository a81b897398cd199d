import { readdirSync, readFileSync } from 'node:fs';

/** The English ones are the client's own: it falls back on them. */
const folderOf = (language: string): URL =>
  new URL(language === 'en' ? '../../src/core/language/english/' : `../texts/${language}/`, import.meta.url);

/** What stands in each file of a language; each area has its own. */
export function textFiles(language: string): [file: string, texts: Record<string, string>][] {
  const folder = folderOf(language);
  const files = readdirSync(folder).filter((file) => file.endsWith('.json'));
  return files.map((file) => [file, JSON.parse(readFileSync(new URL(file, folder), 'utf8'))]);
}

/** All texts of one language. */
export const texts = (language: string): Record<string, string> =>
  Object.assign({}, ...textFiles(language).map(([, area]) => area));
