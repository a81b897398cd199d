import { readdirSync, readFileSync } from 'node:fs';

const FOLDER = new URL('../texts/', import.meta.url);

/** All texts of one language, by its folder; each area is a file of its own. */
export function texts(language: string): Record<string, string> {
  const folder = new URL(`${language}/`, FOLDER);
  const areas = readdirSync(folder).filter((file) => file.endsWith('.json'));
  return Object.assign({}, ...areas.map((file) => JSON.parse(readFileSync(new URL(file, folder), 'utf8'))));
}
