import { isEsport, type SportModel, type SportType } from '@/line/sport_model';
import { getSportOptionFromId } from '@/line/tables/sports';
import type { TabNavigationIndexModel } from '@/navigation/navigation_value_notifier';

/** Adds the sport that the player has followed a link to, though the line has nothing of it. */
export function withAskedSport<Sport extends SportModel>(
  sports: readonly Sport[],
  { id = 0, index }: TabNavigationIndexModel,
  sportType: SportType,
  read: (sport: SportModel) => Sport,
): readonly Sport[] {
  const { alias } = getSportOptionFromId(id);
  // A sport that was chosen from the tabs has a position, too.
  const isAsked = id > 0 && index === undefined;
  // The other lists have all sports.
  const isOther = sportType === 'eSport' && !isEsport(id);
  if (!isAsked || !alias || isOther || !sports.length || sports.some((sport) => sport.id === id))
    return sports;
  return [...sports, read({ id, alias, name: alias, gamesCount: 0, order: Number.MAX_SAFE_INTEGER })];
}
