import { Config } from '@/core/config/config';

const CASINO = ['casino', 'livecasino', 'slots'];
const SPORT = ['sport', 'sports'];

/** Partners write the names of categories in many ways. */
export const normalizeSlug = (slug: string): string => slug.toLowerCase().replace(/[\s_-]/g, '');

/** A category of a product that the partner doesn't have is left out. */
export function isEnabled(slug: string): boolean {
  const name = normalizeSlug(slug);
  return (Config.CASINO_ENABLED || !CASINO.includes(name)) && (Config.SPORT_ENABLED || !SPORT.includes(name));
}
