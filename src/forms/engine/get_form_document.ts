import { FormsConfigRepository, type FormsConfigSlugEnum } from '@/core/config/forms_config_repository';
import { LanguageSystem } from '@/core/language/language_system';
import { type FormRows, readFormDocument } from './form_document';

const documents = new Map<string, Promise<readonly FormRows[]>>();

async function fetchDocument(slug: FormsConfigSlugEnum): Promise<readonly FormRows[]> {
  const steps = await new FormsConfigRepository().getConfigBySlug(slug);
  if (!steps) throw new Error(`There is no form "${slug}".`);
  return readFormDocument(steps);
}

/** What the content service says of a form. It is asked once for each language; a failure isn't kept. */
export function getFormsConfig(slug: FormsConfigSlugEnum): Promise<readonly FormRows[]> {
  const key = `${slug} ${LanguageSystem.getLangCode('long')}`;
  const known = documents.get(key) ?? fetchDocument(slug);
  documents.set(key, known);
  known.catch(() => documents.delete(key));
  return known;
}
