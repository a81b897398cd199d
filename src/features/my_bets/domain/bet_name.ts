import { BetTypeEnum } from '@/bets/bet_types';
import type { BetHistoryEventModel, BetHistoryModel } from '@/bets/record/bet_history_model';
import { scoreFromHome, sidesText } from '@/core/language/sides';
import type { tr } from '@/core/language/tr';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { signedLine } from '@/line/event_model';
import { isRacingSport } from '@/line/game_facts';
import { teamNameReplacer } from '@/line/tables/event_type';

export const teamsOf = ({ team1, team2 }: BetHistoryEventModel): string => sidesText(team1, team2);

export const marketOf = ({ marketName, team1, team2 }: BetHistoryEventModel): string =>
  teamNameReplacer(marketName, team1, team2);

const { straightForecast, straightTricast, combinationTricast } = BetTypeEnum;

/** A bet on the first two or three of a race. */
export const isForecast = (type: number): boolean =>
  type >= straightForecast.type && type <= combinationTricast.type;

/**
 * What was bet on in a leg. All runners of a forecast are of the market for the winner, but each was picked for a place
 * of its own, in this order, or for any.
 */
export function marketIn(
  { typeId, events }: Pick<BetHistoryModel, 'typeId' | 'events'>,
  leg: BetHistoryEventModel,
  say: typeof tr,
): string {
  if (!isForecast(typeId)) return marketOf(leg);
  const isStraight = typeId === straightForecast.type || typeId === straightTricast.type;
  const place = isStraight && ['1_ST', '2_ND', '3_RD'][events.indexOf(leg)];
  return place ? say(`RACING.FORECAST.BET_TYPE.${place}.TITLE`) : '';
}

/** The picked outcome, and its line unless the name has that. Figures in a team's name, as "Vale 1921", are no line. */
export function nameAndLineOf({ eventName, team1, team2, base }: BetHistoryEventModel): [string, string] {
  const name = teamNameReplacer(eventName, team1, team2);
  const teams = [team1, team2].sort((a, b) => b.length - a.length);
  const rest = teams.reduce((text, team) => text.replaceAll(team, ''), name);
  return [name, base && !rest.includes(base) ? base : ''];
}

export const pickOf = (leg: BetHistoryEventModel): string => {
  const [name, line] = nameAndLineOf(leg);
  return scoreFromHome(name) + (line && ` (${signedLine(line)})`);
};

const DAY_S = 86_400;

/** Names in another script stay in one piece, and what follows them follows in the sentence's own direction. */
const apart = (text: string): string => text && `\u2068${text}\u2069`;

/** Races of one course are told apart by their start. Bets that are placed long before are on the winner of a meeting. */
function matchOf(leg: BetHistoryEventModel, placedAt: number): string {
  const isRaceOfDay = isRacingSport(leg.sportId ?? 0) && leg.gameStartDate < placedAt + DAY_S;
  const time = isRaceOfDay && TimeSystem.toTime(leg.gameStartDate, DateFormats.time);
  return [time, teamsOf(leg)].filter(Boolean).join(' ');
}

/** What tells a bet from others at a glance: its match and what was picked there; of several matches the first. */
export function betName({ events, betDetails, dateTime }: BetHistoryModel, say: typeof tr): string {
  const [first] = events;
  if (!first) return apart(betDetails?.fixture ?? '');
  const match = apart(matchOf(first, dateTime));
  const more = new Set(events.map(({ gameId }) => gameId)).size - 1;
  if (more) return say('MY_BETS.BET_NAME.MORE', { match, count: String(more) });
  if (events.length > 1) return match;
  // "Yes" and "Over (0.5)" say nothing without their market.
  const pick = [marketOf(first), pickOf(first)].filter(Boolean).join(': ');
  return [match, apart(pick)].filter(Boolean).join(', ');
}
