import { midnightAfter } from '@/core/time/now';
import type { GameHeadModel } from './game_card_model';

/** Games under one header. `leadGame` tells what the header says: a competition, or a day. */
export interface SliversGameCardModel {
  leadGame: GameHeadModel;
  games: readonly GameHeadModel[];
}

type Games = readonly GameHeadModel[];

const byStart = (a: GameHeadModel, b: GameHeadModel) => a.startTs - b.startTs;

export const sortByStart = (games: Games): GameHeadModel[] => [...games].sort(byStart);

const section = ([leadGame, ...rest]: [GameHeadModel, ...Games]): SliversGameCardModel => ({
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

/** One section for each local day. */
export function sortListForSliversByDate(games: Games): SliversGameCardModel[] {
  const days: [GameHeadModel, ...GameHeadModel[]][] = [];
  let midnight = Number.NEGATIVE_INFINITY;
  for (const game of sortByStart(games)) {
    const start = game.startTs * 1000;
    if (start < midnight) {
      days.at(-1)?.push(game);
      continue;
    }
    days.push([game]);
    midnight = midnightAfter(start);
  }
  return days.map(section);
}

const isFavorite = ({ favoriteOrder }: GameHeadModel) => favoriteOrder !== -2;

/** Favourites first, in the player's order; games of one competition share a section while they follow each other. */
export function sortListForSliversByFavoriteId(games: Games): SliversGameCardModel[] {
  const favorites = games.filter(isFavorite).sort((a, b) => a.favoriteOrder - b.favoriteOrder);
  const others = sortByStart(games.filter((game) => !isFavorite(game)));
  const runs: [GameHeadModel, ...GameHeadModel[]][] = [];
  for (const game of [...favorites, ...others]) {
    const run = runs.at(-1);
    const isSame = run?.[0].regionId === game.regionId && run[0].competitionId === game.competitionId;
    if (isSame) run?.push(game);
    else runs.push([game]);
  }
  return runs.map(section);
}
