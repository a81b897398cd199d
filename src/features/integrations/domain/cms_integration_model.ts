import { keptLogin } from '@/account/login/kept_login';
import { UserProvider } from '@/account/user_provider';
import { CMSConfig } from '@/core/config/cms_config';
import { currentFlavor } from '@/core/config/flavor';
import { asList, asMap, asText, type JsonMap } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { locator } from '@/core/locator';
import { getValue } from '@/core/map_parsing';
import { SessionUserData } from '@/core/session/session_user_data';
import { isOfPartner } from '@/navigation/links/is_of_partner';
import { parseUrl } from '@/platform/open_link';
import { decode } from '@/values/text';

type Values = Record<string, () => string>;

const short = () => LanguageSystem.getLangCode('short');
const long = () => LanguageSystem.getLangCode('long');
const user = () => locator.get(UserProvider).userModel;

const OPEN: Values = {
  '{currency}': () => SessionUserData.currency,
  '{domain}': () => CMSConfig.partnerHost,
  '{site_id}': () => String(currentFlavor().siteId),
  '{lang}': short,
  '{locale}': short,
  '{lang_iso3}': long,
  '{locale_iso3}': long,
};

/** Anybody who has the token can act as the player. */
const PERSONAL: Values = {
  '{access_token}': () => keptLogin.read()?.authToken ?? '',
  '{user_id}': () => user().id,
  '{id}': () => user().id,
  '{first_name}': () => user().firstName,
  '{last_name}': () => user().lastName,
};

const ASKS_FOR_LOGIN = ['{id}', '{user_id}', '{access_token}'];

/** A product of the partner that stands on another site. */
export class CmsIntegrationModel {
  readonly productParams: readonly (readonly [key: string, value: string])[];
  private readonly address: URL | null;

  /**
   * A product named in the partner's own documents learns who plays, wherever it stands. `isForeign`: it comes
   * from a link that anybody can have written.
   */
  constructor(
    params: JsonMap,
    private readonly isForeign = false,
  ) {
    const read = (camel: string, snake: string) => getValue(params, camel, snake);
    this.productParams = asList(read('productParams', 'product_params'))
      .map(asMap)
      .flatMap(({ key, value }) => (asText(key) ? [[asText(key), String(value ?? '')] as const] : []));
    const product = asText(read('productUrl', 'product_url'));
    const subdomain = asText(read('productUrlSubdomain', 'product_url_subdomain'));
    const isSubdomain = String(read('productUrlType', 'product_url_type')) === '2';
    this.address = parseUrl(
      isSubdomain ? `https://${subdomain}.${CMSConfig.partnerHost}/${product.replace(/^\//, '')}` : product,
    );
  }

  private get segments(): string[] {
    return (this.address?.pathname ?? '').split('/').map(decode);
  }

  private holds(names: readonly string[]): boolean {
    const texts = [...this.segments, ...this.productParams.map(([, value]) => value)];
    return texts.some((text) => names.includes(text));
  }

  get needsLogin(): boolean {
    return !this.isForeign && this.holds(ASKS_FOR_LOGIN);
  }

  /** Whether it is played for the player's money, which comes with the token. */
  get canBePlayed(): boolean {
    return !this.isForeign && this.holds(['{access_token}']);
  }

  /** Whether each player has an address of their own, which waits for their record. */
  get isPersonal(): boolean {
    return this.holds([...Object.keys(PERSONAL), '{currency}']);
  }

  get host(): string {
    return this.address?.hostname ?? '';
  }

  /** Whether it may open here: a stranger's page would be taken for the partner's. */
  get isTrusted(): boolean {
    return this.address !== null && (!this.isForeign || isOfPartner(this.address));
  }

  /** The address as it is at the moment: a login fills in more. */
  getUri(): string | null {
    if (!this.address) return null;
    const mayKnow = this.address.protocol === 'https:' && !this.isForeign;
    const values = mayKnow ? { ...OPEN, ...PERSONAL } : OPEN;
    const fill = (text: string) => (Object.hasOwn(values, text) ? (values[text]?.() ?? text) : text);
    const url = new URL(this.address);
    url.pathname = this.segments.map((segment) => encodeURIComponent(fill(segment))).join('/');
    url.search = String(new URLSearchParams(this.productParams.map(([key, value]) => [key, fill(value)])));
    return url.href;
  }
}
