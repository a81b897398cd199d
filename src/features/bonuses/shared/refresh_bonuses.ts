import { locator } from '@/core/locator';

const provide = async () => locator.get((await import('../domain/bonuses_provider')).BonusesProvider);

/** For who has given the player a bonus in another way than by claiming it. */
export const refreshBonuses = async (): Promise<void> => (await provide()).fullRefresh();

/**
 * Notes which bonuses there are. What it gives tells later whether one has come: true, or null, since what was given may
 * have been no bonus.
 */
export async function noteBonuses(): Promise<() => Promise<true | null>> {
  const bonuses = await provide();
  const known = await bonuses.lookUpKeys('note');
  return async () => {
    const keys = known && (await bonuses.lookUpKeys('look'));
    return keys?.some((key) => !known?.includes(key)) || null;
  };
}
