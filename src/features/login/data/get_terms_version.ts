import { Config } from '@/core/config/config';
import { RequestSystem } from '@/core/http/request_system';
import { asMap, asNumber } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';

let version: number | undefined;

/** Of the general terms, as they are published. 0 when they can't be had: nobody is asked for them then. */
export async function getTermsVersion(): Promise<number> {
  if (version !== undefined) return version;
  const language = LanguageSystem.getLangCode('long');
  const { data } = await RequestSystem.get(
    `${Config.CMS_URL}/api/public/v1/${language}/partners/${Config.PARTNER_ID}/contents/general-terms-and-conditions`,
    { decoder: (body) => asNumber(asMap(asMap(body).data).version) },
  );
  version = data ?? undefined;
  return version ?? 0;
}
