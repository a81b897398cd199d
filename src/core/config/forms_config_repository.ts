import { RequestSystem } from '../http/request_system';
import { asList, asMap } from '../json';
import { LanguageSystem } from '../language/language_system';
import { Config } from './config';

/** The forms that the content service describes. */
export const FormsConfigSlugEnum = {
  login: 'login',
  registration: 'registration',
  profileDetails: 'profile_details',
  profileChangePassword: 'profile_change_password',
  profileReality: 'profile_reality',
  profileTimeOut: 'profile_time_out',
  profileSelfExclusion: 'profile_self_exclusion',
  profileVerifyAccount: 'profile_verify_account',
  profileAccountClosure: 'account_closure',
  betsLimit: 'profile_bet_limits',
  depositLimits: 'profile_deposit_limits',
  profileOccupation: 'profile_occupation',
  lossLimit: 'profile_loss_limits',
} as const;
export type FormsConfigSlugEnum = (typeof FormsConfigSlugEnum)[keyof typeof FormsConfigSlugEnum];

const language = () => LanguageSystem.getLangCode('long');

/** Forms that were asked for before their pages are opened, by language and name. */
const ahead = new Map<string, Promise<unknown[] | null>>();

export class FormsConfigRepository {
  constructor(private readonly requests: Pick<typeof RequestSystem, 'post'> = RequestSystem) {}

  /** Asks for a form that will be wanted in a moment: the first request for it gets this answer. */
  askAhead(slug: FormsConfigSlugEnum): void {
    ahead.set(`${language()} ${slug}`, this.ask(slug));
  }

  /** The steps of a form in the player's language; null when there is no such form, or no answer. */
  async getConfigBySlug(slug: FormsConfigSlugEnum): Promise<unknown[] | null> {
    const key = `${language()} ${slug}`;
    const early = ahead.get(key);
    ahead.delete(key);
    return (await early) ?? this.ask(slug);
  }

  private async ask(slug: FormsConfigSlugEnum): Promise<unknown[] | null> {
    const { data } = await this.requests.post(
      `${Config.cmsUrl}/api/public/v1/${language()}/partners/${Config.partnerId}/forms`,
      { slugs: [slug], default: 999 },
      { decoder: (body) => asList(asMap(asMap(asMap(body).data).forms)[slug]) },
    );
    return data?.length ? data : null;
  }
}
