/*
 * Shows a dialog with the name and picture of a new level when it stands higher on the ladder than
 * the old one. Both ids are looked up in the same groups, which are loaded first if they aren't
 * there.
 */
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';
import { LoyaltyGroups, levelName, standingOf } from '../shared/loyalty_groups';
import { LevelPicture } from './level_picture';

/** Congratulates who has climbed. Nobody is told of a level that they have lost. */
export async function tellNewLevel(oldId: number, newId: number): Promise<void> {
  const provider = locator.get(LoyaltyGroups);
  // `load` fills `data` on the provider, so it is read again afterwards. If it is still empty, the
  // throw keeps the caller, `NewLevels`, from storing the level as known, and the news isn't lost.
  if (!provider.data) await provider.load();
  const groups = provider.data;
  if (!groups) throw new Error('The levels could not be loaded.');
  const now = standingOf(groups, newId);
  const before = standingOf(groups, oldId);
  // An unknown new level ends here without a dialog, while an unknown old one doesn't prevent it.
  // An old id of 0 counts as the first level, so going from 0 to that level is not announced.
  if (!now || (before && before.level.order >= now.level.order)) return;
  const { group, level } = now;
  await MainNavigator.showAlert(tr('LEFT_DRAWER.LOYALTY_PROGRAM'), {
    subTitle: tr('LOYALTY_V2.NEW_LVL_ALERT', { newLvl: levelName(groups, level) }),
    subTitleWidget: (
      <LevelPicture src={group.picture} color={group.color} place={groups.indexOf(group)} size={72} />
    ),
  });
}
