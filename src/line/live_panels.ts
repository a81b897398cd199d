/*
 * Chooses the live panel for a game and prepares the rows it shows, from the models that
 * `readStats`, `readPeriods` and `readLiveEvents` make. All of it is pure, so it can run again on
 * each update.
 */
import type { GameStatsModel, LiveEventModel, PeriodsModel, TeamsValueStringModel } from './live_game';

export type LiveGameViewType = 'standard' | 'setsView' | 'shotsView' | 'shootingView' | 'shootingTeamsView';

/** Which live panel a game needs. */
export function getLiveGameViewType(stats: GameStatsModel, periods: PeriodsModel): LiveGameViewType {
  // The first match wins, so a game with points for both sides never reaches the checks below. An
  // empty list counts here, only null does not.
  if (periods.periodPointsHome && periods.periodPointsAway) return 'shootingTeamsView';
  if (Object.keys(periods.periodsValues).length > 0) return 'shootingView';
  if (periods.totalAttempts > 0) return 'shotsView';
  return stats.score_set1 ? 'setsView' : 'standard';
}

/** The scores of the sets played so far. */
export function getSets(stats: GameStatsModel): TeamsValueStringModel[] {
  const sets: TeamsValueStringModel[] = [];
  // The length grows before the next key is built: after one push it asks for `score_set2`. A gap
  // ends the run, so sets 1 and 3 without 2 give one set.
  for (let set = stats.score_set1; set; set = stats[`score_set${sets.length + 1}`]) sets.push(set);
  return sets;
}

export interface LiveEvent {
  eventValue: number;
  isScored: boolean;
}

/** Every attempt of a shoot-out, those to come too. */
export const getAttempts = (events: readonly LiveEventModel[], totalAttempts: number): LiveEvent[] =>
  Array.from({ length: totalAttempts }, (_, index) => {
    // Undefined for an attempt still to come, which then reads as value 0 and not scored.
    const event = events[index];
    return { eventValue: event?.eventValue ?? 0, isScored: event?.typeId === '5' };
  });
