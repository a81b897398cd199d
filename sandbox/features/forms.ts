/*
 * Answers a content request with the descriptions of the forms whose slugs its body lists.
 */
import { readJson } from '../core/http';
import type { Sandbox } from '../core/sandbox';
import { forms } from '../documents/forms/forms';

/** The forms that the client draws as they are described. */
export function enter({ content }: Sandbox): void {
  content.set('forms', async (_, request) => {
    const { slugs } = await readJson(request);
    const asked = Array.isArray(slugs) ? slugs.map(String) : [];
    // Unknown slugs are dropped without an error, and `hasOwn` keeps inherited names such as
    // `constructor` out.
    const known = asked.filter((slug) => Object.hasOwn(forms, slug));
    return { data: { forms: Object.fromEntries(known.map((slug) => [slug, forms[slug]])) } };
  });
}
