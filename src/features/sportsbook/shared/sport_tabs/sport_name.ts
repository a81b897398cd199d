import { tr } from '@/core/language/tr';
import { getSportOptionFromId } from '@/line/tables/sports';

/** The name of a sport, in the player's language where the client knows the sport. Views that show it call `useTr`. */
export function sportName({ sportId, sportName }: { sportId: number; sportName: string }): string {
  const { name } = getSportOptionFromId(sportId);
  return name ? tr(name) : sportName;
}
