import { readdirSync, readFileSync } from 'node:fs';

/** The English texts stand in the client, which falls back on them. */
const folderOf = (language: string): URL =>
  new URL(language === 'en' ? '../../src/core/language/english/' : `../texts/${language}/`, import.meta.url);

/** The texts of a language, file by file; each area has its own. */
export function textFiles(language: string): [file: string, texts: Record<string, string>][] {
  const folder = folderOf(language);
  const files = readdirSync(folder).filter((file) => file.endsWith('.json'));
  return files.map((file) => [file, JSON.parse(readFileSync(new URL(file, folder), 'utf8'))]);
}

/** All texts of one language. */
export const texts = (language: string): Record<string, string> =>
  Object.assign({}, ...textFiles(language).map(([, area]) => area));
