import type { GameHeadModel } from './game_card_model';
import type { SportModel } from './sport_model';

/** One tab of a strip of sports. */
export interface SportsTabModel {
  sportName: string;
  sportId: number;
  gamesCount: number;
  order: number;
  showPin: boolean;
}

type Games = readonly GameHeadModel[];
type Sport = Omit<SportModel, 'alias'>;

function countBySport(games: Games): Map<number, number> {
  const counts = new Map<number, number>();
  for (const { sportId } of games) counts.set(sportId, (counts.get(sportId) ?? 0) + 1);
  return counts;
}

/** A sport that brings no count of its own has as many games as `games` has of it. */
export function getSportsTabFromSportModel(
  games: Games,
  sports: readonly Sport[],
  { showPin = true } = {},
): SportsTabModel[] {
  const counts = countBySport(games);
  const tabs = new Map<number, SportsTabModel>();
  for (const { id, name, order, gamesCount } of sports) {
    if (tabs.has(id)) continue;
    const count = gamesCount || (counts.get(id) ?? 0);
    tabs.set(id, { sportName: name, sportId: id, gamesCount: count, order, showPin });
  }
  return [...tabs.values()].sort((a, b) => a.order - b.order);
}

/** For games that come without a list of their sports. */
export const getLiveSportsTab = (games: Games, options?: { showPin?: boolean }): SportsTabModel[] =>
  getSportsTabFromSportModel(
    games,
    games.map(({ sportId, sportName, sportOrder }) => ({
      id: sportId,
      name: sportName,
      order: sportOrder,
      gamesCount: 0,
    })),
    options,
  );
