import type { GameHeadModel } from './game_card_model';

/** Games under one header. `leadGame` tells what the header says: a competition, or a day. */
export interface SliversGameCardModel {
  leadGame: GameHeadModel;
  games: readonly GameHeadModel[];
}

export type Games = readonly GameHeadModel[];

const byStart = (a: GameHeadModel, b: GameHeadModel) => a.startTs - b.startTs;

export const sortByStart = (games: Games): GameHeadModel[] => [...games].sort(byStart);

export const section = ([leadGame, ...rest]: [GameHeadModel, ...Games]): SliversGameCardModel => ({
  leadGame,
  games: [leadGame, ...rest].sort(byStart),
});

/** One section for each competition of each region, as they first come up in the list. */
export function sortListForSlivers(games: Games): SliversGameCardModel[] {
  const regions = new Map<number, Map<number, [GameHeadModel, ...GameHeadModel[]]>>();
  for (const game of games) {
    const leagues = regions.get(game.regionId) ?? new Map();
    regions.set(game.regionId, leagues);
    const league = leagues.get(game.competitionId);
    if (league) league.push(game);
    else leagues.set(game.competitionId, [game]);
  }
  return [...regions.values()].flatMap((leagues) => [...leagues.values()].map(section));
}
