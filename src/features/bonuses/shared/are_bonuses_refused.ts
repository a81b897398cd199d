import { recordComesSoon } from '@/account/record_comes';
import { UserProvider } from '@/account/user_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';
import { noteWhereabouts } from '@/navigation/still_here';

/**
 * Whether the player gets no bonuses. They are told so before they stake anything for one, unless they have gone on
 * meanwhile from what `isAwaited` speaks of.
 */
export async function areBonusesRefused(isAwaited = () => true): Promise<boolean> {
  const user = locator.get(UserProvider);
  await recordComesSoon(user);
  if (user.userModel.isBonusAllowed) return false;
  if (isAwaited()) void MainNavigator.showAlert(tr('DEEP_LINK_INFO.TITLE.BONUSES_NOT_AVAILABLE'));
  return true;
}

/** Opens something about bonuses, unless the player gets none, or has gone on before their record was here. */
export async function openForBonuses(open: () => unknown): Promise<void> {
  const isStillHere = noteWhereabouts();
  if (!(await areBonusesRefused(isStillHere)) && isStillHere()) await open();
}
