import { RequestSystem } from '../http/request_system';
import { asList, asMap } from '../json';
import { LanguageSystem } from '../language/language_system';
import { Config } from './config';
import type { FormsConfigSlugEnum } from './forms_config_slugs';

const language = () => LanguageSystem.getLangCode('long');

/** Forms that were asked for before their pages are opened, by language and name. */
const ahead = new Map<string, Promise<unknown[] | null>>();

export class FormsConfigRepository {
  constructor(private readonly requests: Pick<typeof RequestSystem, 'post'> = RequestSystem) {}

  /** Asks for a form that will be wanted in a moment: the first request for it gets this answer. */
  askAhead(slug: FormsConfigSlugEnum): void {
    ahead.set(`${language()} ${slug}`, this.ask(slug));
  }

  /** The steps of a form, mostly in the player's language; null when there is no such form, or no answer. */
  async getConfigBySlug(slug: FormsConfigSlugEnum, code = language()): Promise<unknown[] | null> {
    const key = `${code} ${slug}`;
    const early = ahead.get(key);
    ahead.delete(key);
    return (await early) ?? this.ask(slug, code);
  }

  private async ask(slug: FormsConfigSlugEnum, code = language()): Promise<unknown[] | null> {
    const { data } = await this.requests.post(
      `${Config.cmsUrl}/api/public/v1/${code}/partners/${Config.partnerId}/forms`,
      { slugs: [slug], default: 999 },
      { decoder: (body) => asList(asMap(asMap(asMap(body).data).forms)[slug]) },
    );
    return data?.length ? data : null;
  }
}
