import { locator } from '@/core/locator';

/** For who has given the player a bonus in another way than by claiming it. */
export async function refreshBonuses(): Promise<void> {
  const { BonusesProvider } = await import('../domain/bonuses_provider');
  await locator.get(BonusesProvider).fullRefresh();
}
