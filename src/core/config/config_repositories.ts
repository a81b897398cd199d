import { contentOf } from '../cms/read_content';
import { asList, asMap, asText, isEmpty, isMap, type JsonMap } from '../json';
import { locator } from '../locator';
import { CMSConfig } from './cms_config';
import { CMSLogosConfig } from './cms_logos_config';
import { Config, readConfig } from './config';
import { DocumentRepository } from './document_repository';
import { editionDocument } from './feature_settings';
import { currentFlavor } from './flavor';
import { GeoApiConfig, readGeoAnswer } from './geo_api_config';

const partnerUrl = (language = '') =>
  `${Config.cmsBaseUrl}/api/public/v1/${language}partners/${Config.partnerId}`;

const MOVE_PAUSE_MS = 30_000;

/**
 * Throws for a file that doesn't name the back-end: the client would wait for it for ever. An answer with a good
 * status may be only a word on maintenance.
 */
function demandBackEnd({ orbel }: JsonMap): void {
  if (!asList(asMap(orbel).urls).some((url) => asText(url)))
    throw new TypeError('a configuration file without a back-end');
}

/** The edition's configuration file, which names all other addresses. */
export class LocalConfigRepository extends DocumentRepository {
  /** The latest file, while it has a value of a wrong type. */
  private flawed: JsonMap | null = null;
  private lookedAt = Number.NEGATIVE_INFINITY;

  async getLocalConfig(): Promise<JsonMap | null> {
    const good = await this.load(this.document);
    // The flawed file isn't kept: the next start looks for a better one.
    if (!good && this.flawed) Config.updateConfigAsFarAsItGoes(this.flawed);
    return good ?? this.flawed;
  }

  /**
   * A newer file may know where a back-end has moved to that no longer answers, also a flawed one. A sound one may also
   * have ended this version of the client.
   */
  readonly readAnew = async (pauseMs = MOVE_PAUSE_MS): Promise<void> => {
    if (performance.now() < this.lookedAt + pauseMs) return;
    this.lookedAt = performance.now();
    await this.refresh(this.document);
    if (this.flawed) Config.orbelUrls = readConfig(this.flawed, () => {}).orbelUrls;
  };

  private get document() {
    const { configHost, configPath } = currentFlavor();
    return {
      key: 'local_config_key',
      urls: [configHost + configPath],
      check: (document: JsonMap) => {
        this.flawed = null;
        demandBackEnd(document);
        this.flawed = document;
        readConfig(document);
        this.flawed = null;
      },
      apply(document: JsonMap) {
        demandBackEnd(document);
        Config.updateConfig(document);
      },
      // Addresses are read only for what is asked from now on, and the old ones may lead nowhere any more. Whether this
      // version of the client may still be used can't wait for the next start, either.
      applyFresh(document: JsonMap) {
        const { orbelUrls, geoUrls, cmsUrl, cmsBaseUrl, cmsMediaUrl, translationToolBaseUrl } =
          readConfig(document);
        const addresses = { orbelUrls, geoUrls, cmsUrl, cmsBaseUrl, cmsMediaUrl, translationToolBaseUrl };
        Object.assign(Config, addresses);
        const { versions, extra_message } = document;
        editionDocument.value = { ...editionDocument.value, versions, extra_message };
      },
    };
  }
}

export class CmsConfigRepository extends DocumentRepository {
  /** The content service's settings for this partner. */
  getCmsConfig(): Promise<JsonMap | null> {
    return this.load({
      key: 'cms_config_key',
      urls: [`${partnerUrl('eng/')}/projects/1/settings`],
      queryParameters: { platform: 1 },
      // An answer with a good status may be only a word on maintenance.
      check(document) {
        if (!isEmpty(document) && !isMap(document.app)) throw new TypeError('no content settings');
      },
      apply: CMSConfig.setFromMap,
    });
  }

  async getCmsLogosConfig(): Promise<JsonMap | null> {
    const logos = await this.load({
      key: 'cms_logos_config_key',
      urls: [`${partnerUrl()}/logos`],
      queryParameters: { platform: 3, key_by: 'type' },
      check: contentOf,
      canBeLate: true,
      apply: CMSLogosConfig.setCMSLogosConfig,
    });
    if (!logos) CMSLogosConfig.setCMSLogosConfig({});
    return logos;
  }
}

export class GeoApiConfigRepository extends DocumentRepository {
  /** Gives an empty object when no address answers: the client starts without knowing the country. */
  async getGeoApiConfig(): Promise<JsonMap> {
    const document = await this.load({
      key: 'geo_api_config_key',
      urls: Config.geoUrls,
      // A service that is asked too often may say so with a good status: the next one is asked, and the country stays.
      check(document) {
        if (!readGeoAnswer(document).countryCode) throw new TypeError('no country');
      },
      canBeLate: true,
      // Only the country is kept: where exactly the player is, is nobody's business.
      keep: ({ countryCode }) => ({ countryCode }),
      apply: GeoApiConfig.setFromMap,
      // Registration is closed by country: yesterday's answer must not decide today.
      applyFresh: GeoApiConfig.setFromMap,
    });
    return document ?? {};
  }
}

export class PageBuilderRepository extends DocumentRepository {
  /** Colours of the partner's pages. */
  getCssConfig(): Promise<JsonMap | null> {
    return this.load({
      key: 'PAGE_BUILDER_CSS_KEY',
      urls: [`${partnerUrl('eng/')}/platforms/1/layouts/pageBuilderCssConfig`],
      check(document) {
        if (!isEmpty(document) && !('colorScheme' in document)) throw new TypeError('no page styles');
      },
    });
  }
}

for (const repository of [
  LocalConfigRepository,
  CmsConfigRepository,
  GeoApiConfigRepository,
  PageBuilderRepository,
]) {
  locator.register(repository, () => new repository(), 'client');
}
