import { locator } from '@/core/locator';

const provide = async () => locator.get((await import('../domain/bonuses_provider')).BonusesProvider);

/** Reads the bonuses again, after the player has got one in another way than by claiming it. */
export const refreshBonuses = async (): Promise<void> => (await provide()).fullRefresh();

/** Notes that the player has played: that uses up free spins, and wagers a bonus without touching its money. */
export const noteBonusesPlayed = async (): Promise<void> => (await provide()).growOld();

/**
 * Notes which bonuses there are. Gives a function that tells later whether a new one has come: true, or null where
 * nobody can know.
 */
export const noteBonuses = async (): Promise<() => Promise<true | null>> => (await provide()).noteKeys();
