import { Config } from '@/core/config/config';
import { LanguageSystem } from '@/core/language/language_system';

/** The partner's page of betting shops, where players are verified for sports. Empty for a partner without one. */
export function bettingShops(): string {
  const { siteUrl } = Config.verificationBlockers;
  return siteUrl && `${siteUrl.replace(/\/$/, '')}/${LanguageSystem.getLangCode('short')}/betshops`;
}
