/*
 * Cuts a list of games into sections, by local day or with the player's favourites first. Both
 * ways sort first and then walk the games once, adding each to the last run or opening a new one.
 * `section` then turns each run, which holds at least one game, into its model.
 */
import { midnightAfter } from '@/core/time/now';
import type { GameHeadModel } from './game_card_model';
import { type Games, type SliversGameCardModel, section, sortByStart } from './game_sections';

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
    // A game that starts exactly at this midnight opens the next day.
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
    // Only the last run is compared, so competitions in the order A, B, A give three sections.
    const isSame = run?.[0].regionId === game.regionId && run[0].competitionId === game.competitionId;
    if (isSame) run?.push(game);
    else runs.push([game]);
  }
  return runs.map(section);
}
