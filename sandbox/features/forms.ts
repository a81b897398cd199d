import { readFileSync } from 'node:fs';
import { readJson } from '../core/http';
import type { Sandbox } from '../core/sandbox';

const FOLDER = new URL('../documents/forms/', import.meta.url);

/** Steps of rows of fields, one file a form. */
function formDocument(slug: string): unknown {
  try {
    return JSON.parse(readFileSync(new URL(`${slug}.json`, FOLDER), 'utf8'));
  } catch {
    return undefined;
  }
}

/** The forms that the client draws as they are described. */
export function enter({ content }: Sandbox): void {
  content.set('forms', async (_, request) => {
    const { slugs } = await readJson(request);
    const known = Array.isArray(slugs) ? slugs.filter((slug) => /^\w+$/.test(slug)) : [];
    return { data: { forms: Object.fromEntries(known.map((slug) => [slug, formDocument(slug)])) } };
  });
}
