/*
 * Ties the keys and type ids of live data to the titles and icons they are shown with. Statistics
 * are looked up through `getStatistic`, which takes an entry of `LiveStatistics` and finds the
 * values of both teams under its key. Incidents are found by type id in a map, which gives
 * undefined for an id it lacks.
 */
import type { GameStatsModel, TeamsValueStringModel } from './live_game';
import type { IconGlyph } from './tables/sports';

/**
 * One object for every missing statistic, so repeated lookups return the same reference; a change
 * to it would show in all of them.
 */
const ZEROS: TeamsValueStringModel = { team1Value: '0', team2Value: '0' };

interface Statistic {
  key: string;
  titleTrKey: string;
  icon: IconGlyph;
}

const appIcon = (codePoint: number): IconGlyph => ({ font: 'AppIcons', codePoint });
/**
 * An empty title stays empty, as for `point`: `&&` returns it before a translation key is built,
 * while 'CORNER' becomes `GAME.STATS.CORNER.TITLE`. Entries that pass no code point share the
 * default icon.
 */
const statistic = (key: string, title: string, codePoint = 0xe848): Statistic => ({
  key,
  titleTrKey: title && `GAME.STATS.${title}.TITLE`,
  icon: appIcon(codePoint),
});

/** The statistics that the game page compares. */
export const LiveStatistics = {
  dangerousAttack: statistic('dangerous_attack', 'DANGEROUS_ATTACK'),
  shotOnTarget: statistic('shot_on_target', 'SHOT_ON_TARGET'),
  shotOffTarget: statistic('shot_off_target', 'SHOT_OFF_TARGET'),
  corner: statistic('corner', 'CORNER', 0xe822),
  yellowCard: statistic('yellow_card', 'YELLOW_CARD', 0xe89d),
  redCard: statistic('red_card', 'RED_CARD', 0xe872),
  point: statistic('point', ''),
  throwIn: statistic('throw_in', 'THROW_IN', 0xe88c),
  penalty: statistic('penalty', 'PENALTY', 0xe86b),
} as const;

/** Both values are "0" while nothing has been counted. */
export const getStatistic = (stats: GameStatsModel, { key }: Statistic): TeamsValueStringModel =>
  stats[key] ?? ZEROS;

const incident = (name: string, icon: IconGlyph) => ({
  titleTrKey: `SPORT.LIVE_EVENT_TYPE.${name}.TITLE`,
  icon,
});

/** By the type id of a `LiveEventModel`. */
export const LiveEventType = new Map([
  ['1', incident('GOAL', { font: 'SportIcons', codePoint: 0xe831 })],
  ['2', incident('RED_CARD', appIcon(0xe872))],
  ['3', incident('YELLOW_CARD', appIcon(0xe89d))],
  ['4', incident('CORNER', appIcon(0xe822))],
  ['5', incident('PENALTY', appIcon(0xe86b))],
  ['6', incident('SUBSTITUTION', appIcon(0xe887))],
  ['31', incident('MISSED_PENALTY', appIcon(0xe86b))],
]);
