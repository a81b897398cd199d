import { type Audience, readAudience } from '@/core/cms/audience';
import { aNumber, asInt, asList, asText, type JsonMap } from '@/core/json';
import { getValue, readEach } from '@/core/map_parsing';
import { asHtml, asWords } from '@/core/words';

export interface CMSPopupModel extends Audience {
  id: number;
  title: string;
  /** HTML, text or the address of a picture. */
  content: string;
  /** Empty: the picture leads nowhere. */
  href: string;
  type: 'perPage' | 'afterRegistration' | 'crm';
  /** By the content service's names of pages, in small letters. */
  showOnPages: readonly string[];
  /** Hours until it may be seen again. 0: once and never again; null or less: once in each run of the client. */
  repeatTime: number | null;
}

const TYPES: Record<string, CMSPopupModel['type']> = { after_registration: 'afterRegistration', crm: 'crm' };

const readPopup = (map: JsonMap): CMSPopupModel => ({
  ...readAudience(map),
  id: asInt(map.id),
  title: asWords(map.title),
  content: asHtml(map.content),
  href: asText(map.href),
  type: TYPES[asText(map.type)] ?? 'perPage',
  showOnPages: asList(getValue(map, 'show_on_pages', 'showOnPages')).map((page) =>
    asText(page).toLowerCase(),
  ),
  repeatTime: aNumber(getValue(map, 'repeat_time', 'repeatTime')) ?? null,
});

export const readPopups = (data: unknown): CMSPopupModel[] =>
  // One that says nothing would only stand in the way.
  readEach('popups', data, readPopup).filter(({ title, content }) => title || content);
