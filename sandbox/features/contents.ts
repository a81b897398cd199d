/*
 * Serves text pages by slug or by id, from one set that `changePage` alters in place, so later
 * requests see the change.
 */
import type { Sandbox } from '../core/sandbox';
import { createContents } from '../documents/contents';

/** Terms and other pages of text. */
export function enter({ content, control }: Sandbox): void {
  const pages = createContents();
  content.set('contents', ([name = '']) => {
    // The slug is tried first.
    const page = pages[name] ?? Object.values(pages).find(({ id }) => String(id) === name);
    return page && { data: page };
  });
  /** {"slug": "general-terms-and-conditions", "version": 2} */
  control.set('changePage', ({ slug, ...changes }) => Object.assign(pages[String(slug)] ?? {}, changes));
}
