import { CMSConfig } from '@/core/config/cms_config';
import { RequestSystem } from '@/core/http/request_system';
import { aList, asList, asMap, isMap } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { asWords } from '@/core/words';
import { endAfter } from '@/values/end_after';
import { RegistrationEdition } from '../settings';

/** The field is locked until its list is here: nobody waits for longer to type the name of their city. */
const PATIENCE_MS = 8_000;

/** An entry can be an object with a `name`, or the name itself. */
const readName = (item: unknown) => asWords(isMap(item) ? item.name : item);

/** Cities or regions of a country. Where the list is empty, players type theirs. */
export async function getLocationsByCountry(
  countryCode: string,
  kind: 'cities' | 'states',
): Promise<string[]> {
  const { partnerHost } = CMSConfig;
  const base = RegistrationEdition.locationsUrl || (partnerHost && `https://cms.${partnerHost}`);
  if (!base || !countryCode) return [];
  const language = LanguageSystem.getLangCode('long');
  const country = encodeURIComponent(countryCode.toUpperCase());
  const request = new AbortController();
  const stop = endAfter(PATIENCE_MS, () => request.abort());
  const { data } = await RequestSystem.get(`${base}/api/public/v1/${language}/countries/${country}/${kind}`, {
    signal: request.signal,
    decoder: (body) =>
      asList(aList(body) ?? asMap(body).data)
        .map(readName)
        .filter(Boolean),
  });
  stop();
  return data ?? [];
}
