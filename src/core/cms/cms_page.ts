import { asMap, asNumber } from '../json';
import { OrbelSocket } from '../orbel/orbel_socket';
import { asHtml, asWords } from '../words';
import { CMSUrls, whereShown } from './cms_urls';
import { KeptContent } from './kept_content';

/** Pages that every partner has. */
export const CMSSlugs = {
  privacyPolicy: 'privacy-policy',
  amlPolicy: 'aml-policy',
  termsAndConditions: 'general-terms-and-conditions',
} as const;
export type CMSSlugs = (typeof CMSSlugs)[keyof typeof CMSSlugs];

export interface CMSPageModel {
  version: number;
  title: string;
  /** HTML that the partner has written. Empty where nothing stands there yet, or not in this language. */
  content: string;
}

function address(page: string | number): string {
  const url = `${CMSUrls.baseMultiLang}/contents/${page}`;
  return typeof page === 'number' ? url : `${url}?${whereShown()}`;
}

/** A page of text by its slug or its number. The caller loads it, and disposes of it. */
export const createCMSPage = (page: string | number): KeptContent<CMSPageModel> =>
  new KeptContent(
    OrbelSocket,
    () => address(page),
    (data) => {
      const { version, title, content } = asMap(data);
      return { version: asNumber(version), title: asWords(title), content: asHtml(content) };
    },
    { isWritten: ({ content }) => content !== '' },
  );

/** The version of the partner's terms. Null while the content service doesn't answer, or has none. */
export async function getTermsVersion(): Promise<number | null> {
  const terms = createCMSPage(CMSSlugs.termsAndConditions);
  await terms.load();
  terms.dispose();
  // An empty page says nothing, and least of all that there are no terms.
  return terms.data?.content ? terms.data.version : null;
}
