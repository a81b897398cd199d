import { FormsConfigRepository } from '@/core/config/forms_config_repository';
import type { FormsConfigSlugEnum } from '@/core/config/forms_config_slugs';
import { asList } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { log } from '@/core/log';
import { Shelf } from '@/core/storage/shelf';
import { pause } from '@/values/pause';
import { type FormRows, readFormDocument } from './form_document';

/** A content service that hangs must not keep players from their accounts. */
const PATIENCE_MS = 4_000;

/**
 * Phones keep a client for days. A field that the partner has made required meanwhile has to be there: the back-end
 * refuses a form without it.
 */
const KEPT_MS = 300_000;

const documents = new Map<string, Promise<readonly FormRows[]>>();

/** Null for a form that can't be used. */
function read(steps: readonly unknown[] | null): readonly FormRows[] | null {
  try {
    return steps?.length ? readFormDocument(steps) : null;
  } catch (error) {
    log('forms', 'a form could not be read', error);
    return null;
  }
}

/**
 * The form that the service has now, or else the last one that it gave to this device, or else the client's own. Editors
 * write one language after the other: until then it is the English one.
 */
async function findDocument(
  slug: FormsConfigSlugEnum,
  key: string,
  otherwise: readonly unknown[],
): Promise<readonly FormRows[]> {
  const fetching = new FormsConfigRepository().getConfigBySlug(slug).then((steps) => {
    const form = read(steps);
    if (form) void Shelf.put(key, steps);
    return form;
  });
  const late = pause(PATIENCE_MS, null);
  const fresh = await Promise.race([fetching, late]);
  if (fresh) return fresh;
  // The service is asked again when the form is opened the next time.
  documents.delete(key);
  const form =
    read(asList(await Shelf.get(key))) ??
    read(otherwise) ??
    (await fetching) ??
    read(await new FormsConfigRepository().getConfigBySlug(slug, 'eng'));
  if (!form) throw new Error(`There is no form "${slug}".`);
  return form;
}

/** What the content service says of a form, in each language. The answer is kept for a while, a failure isn't. */
export function getFormsConfig(
  slug: FormsConfigSlugEnum,
  otherwise: readonly unknown[] = [],
): Promise<readonly FormRows[]> {
  const key = `form ${slug} ${LanguageSystem.getLangCode('long')}`;
  const known = documents.get(key);
  if (known) return known;
  const found = findDocument(slug, key, otherwise);
  documents.set(key, found);
  found.then(
    () => setTimeout(() => documents.delete(key), KEPT_MS),
    () => documents.delete(key),
  );
  return found;
}
