import { now } from '@/core/time/now';
import type { GameCardModel, GameHeadModel } from './game_card_model';
import { isRacingSport } from './game_facts';
import { hasSameItems } from './keep_equal';
import type { LineHelper } from './line_helper';

/** What courses say once a race is off: "Off", "Photograph", "Result", "Weighed In". */
const STARTED = /^(off|finish|photo|result|weigh)/i;

export const hasRaceStarted = ({ info }: GameCardModel): boolean => STARTED.test(info.horseStatus ?? '');

/** The race runs, or has been run: nobody can bet on it any more. */
export const isOff = (race: GameCardModel): boolean => race.isLive || hasRaceStarted(race);

/**
 * Reads the games of a list without the races that are past their time and closed. A late one stays until it is off. The
 * list keeps its identity until a game comes or goes.
 */
export function openRacesOf(list: Pick<LineHelper, 'games' | 'game'>): () => readonly GameHeadModel[] {
  let last: readonly GameHeadModel[] = [];
  const isOpen = ({ id, sportId, startTs }: GameHeadModel) => {
    if (startTs * 1000 >= now() || !isRacingSport(sportId)) return true;
    const race = list.game(id);
    if (!race || isOff(race)) return false;
    // Bets also rest while a runner is withdrawn. Not every course tells more than that.
    return !race.isBlocked || Boolean(race.info.horseStatus);
  };
  return () => {
    const games = list.games.filter(isOpen);
    if (!hasSameItems(games, last)) last = games;
    return last;
  };
}
