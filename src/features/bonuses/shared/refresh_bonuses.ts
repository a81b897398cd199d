import { locator } from '@/core/locator';

const provide = async () => locator.get((await import('../domain/bonuses_provider')).BonusesProvider);

/** For who has given the player a bonus in another way than by claiming it. */
export const refreshBonuses = async (): Promise<void> => (await provide()).fullRefresh();

/** For who plays, which uses free spins up and wagers a bonus without touching its money. */
export const noteBonusesPlayed = async (): Promise<void> => (await provide()).growOld();

/** Notes which bonuses there are. What it gives tells later whether one has come: true, or null for who can't know. */
export const noteBonuses = async (): Promise<() => Promise<true | null>> => (await provide()).noteKeys();
