import { asText, type JsonMap } from '@/core/json';
import { isHorseRacingSport, isRacingSport } from '@/line/game_facts';
import { getSportOptionFromAlias } from '@/line/tables/sports';
import type { LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';
import { openLive, openPrematch } from './shared/open_sport';

/** A link can lead to one game. Its other parameters must be there too, as partners write them. */
function openGame({ game, sport, region, competition }: JsonMap): boolean {
  const gameId = Number.parseInt(asText(game, String(game ?? '')), 10);
  if (!gameId || !sport || !region || !competition) return false;
  MainNavigator.popUntil();
  void MainNavigator.push('Game', { gameId });
  return true;
}

export const links: LinkOpeners = {
  sport: () => openLive(),
  live(params) {
    if (!openGame(params)) openLive(getSportOptionFromAlias(asText(params.sport)).id ?? undefined);
  },
  pre_match(params) {
    if (openGame(params)) return;
    const { id } = getSportOptionFromAlias(asText(params.sport));
    // Races have a page of their own.
    if (id && isRacingSport(id))
      void MainNavigator.push('RacingPage', { type: isHorseRacingSport(id) ? 0 : 1 });
    else openPrematch();
  },
};
