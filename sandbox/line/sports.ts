/** How a sport is played and scored. */
export type Rules =
  | {
      kind: 'timed';
      periods: number;
      /** Of one period, on the game's clock. */
      minutes: number;
      /** Real seconds in one minute of the clock. */
      pace: number;
      /** What an average side scores in a game, and what one score counts. */
      average: number;
      scores: number[];
      /** How far the sides lie apart: the share by which the better one scores more. */
      gap: number;
      draws: boolean;
      /** What is counted. */
      unit: string;
      /** The sides take turns: each period is one side's. */
      turns?: boolean;
    }
  | {
      kind: 'sets';
      /** Won by whoever takes most of so many sets. */
      best: number;
      /** Points that win a set; by two clear, from four on. */
      to: number;
      /** Points that win a game, where a set is made of games. */
      game?: number;
      /** Real seconds between two points. */
      pace: number;
      gap: number;
      /** What a set is called, and what is counted in one. */
      set: string;
      unit: string;
    }
  | {
      kind: 'race';
      runners: [least: number, most: number];
      minutes: number;
      eachWay?: boolean;
      /** The laps of a race, or the rounds of a tournament. */
      laps?: number;
    };

export interface SportRow {
  id: number;
  alias: string;
  name: string;
  /** 0 ordinary, 1 virtual: the latter stays out of most lists. */
  type: number;
  /** Its share of the world's games. */
  weight: number;
  sides: 'clubs' | 'people' | 'squads' | 'runners';
  rules: Rules;
}

const timed = (
  periods: number,
  minutes: number,
  pace: number,
  average: number,
  gap: number,
  { scores = [1], draws = true, turns = false, unit = '' } = {},
): Rules => ({
  kind: 'timed',
  periods,
  minutes,
  pace,
  average,
  scores,
  gap,
  draws,
  turns,
  unit: unit || (scores.length > 1 ? 'Points' : 'Goals'),
});

const sets = (
  best: number,
  to: number,
  pace: number,
  gap: number,
  { game, set = 'Set', unit = 'Points' }: { game?: number; set?: string; unit?: string } = {},
): Rules => ({ kind: 'sets', best, to, pace, gap, game, set, unit });

const race = (least: number, most: number, minutes: number, eachWay = true, laps = 0): Rules => ({
  kind: 'race',
  runners: [least, most],
  minutes,
  eachWay,
  laps,
});

const sport = (
  id: number,
  alias: string,
  name: string,
  weight: number,
  sides: SportRow['sides'],
  rules: Rules,
  type = 0,
): SportRow => ({ id, alias, name, type, weight, sides, rules });

const decided = { draws: false };
const TENNIS = { game: 4, unit: 'Games' };
const MAPS = { set: 'Map', unit: 'Rounds' };

/** In the order of their importance: a small world has the first ones. */
export const SPORTS: SportRow[] = [
  sport(1, 'Soccer', 'Football', 30, 'clubs', timed(2, 45, 60, 1.35, 0.35)),
  sport(4, 'Tennis', 'Tennis', 12, 'people', sets(3, 6, 32, 0.03, TENNIS)),
  sport(
    3,
    'Basketball',
    'Basketball',
    9,
    'clubs',
    timed(4, 10, 135, 82, 0.07, { scores: [2, 2, 3, 1], ...decided }),
  ),
  sport(2, 'IceHockey', 'Ice Hockey', 7, 'clubs', timed(3, 20, 110, 2.9, 0.2)),
  sport(5, 'Volleyball', 'Volleyball', 5, 'clubs', sets(5, 25, 28, 0.025)),
  sport(41, 'TableTennis', 'Table Tennis', 7, 'people', sets(5, 11, 16, 0.03)),
  sport(29, 'Handball', 'Handball', 4, 'clubs', timed(2, 30, 75, 28, 0.1)),
  sport(71, 'CyberFootball', 'E-Football', 5, 'squads', timed(2, 6, 60, 2.1, 0.25)),
  sport(75, 'CounterStrike', 'Counter-Strike', 3, 'squads', sets(3, 13, 100, 0.04, MAPS)),
  sport(31, 'HorseRacing', 'Horse Racing', 3, 'runners', race(7, 14, 3)),
  sport(57, 'VirtualFootball', 'Virtual Football', 2, 'clubs', timed(2, 45, 2, 1.4, 0.3), 1),
  sport(11, 'Baseball', 'Baseball', 3, 'clubs', timed(9, 6, 200, 4.5, 0.15, { unit: 'Runs', ...decided })),
  sport(
    6,
    'AmericanFootball',
    'American Football',
    3,
    'clubs',
    timed(4, 15, 190, 23, 0.2, { scores: [7, 7, 3], ...decided }),
  ),
  sport(184, 'GreyhoundRacing', 'Greyhound racing', 2, 'runners', race(6, 6, 1, false)),
  sport(
    19,
    'Cricket',
    'Cricket',
    3,
    'clubs',
    timed(2, 20, 240, 160, 0.06, { scores: [1, 1, 2, 4, 6], turns: true, unit: 'Runs', ...decided }),
  ),
  sport(76, 'Dota2', 'Dota 2', 2, 'squads', sets(3, 1, 1900, 0.1, MAPS)),
  sport(9, 'Badminton', 'Badminton', 3, 'people', sets(3, 21, 20, 0.025)),
  sport(22, 'Darts', 'Darts', 2, 'people', sets(7, 3, 120, 0.05, { unit: 'Legs' })),
  sport(26, 'Futsal', 'Futsal', 3, 'clubs', timed(2, 20, 110, 2.9, 0.25)),
  sport(
    73,
    'EBasketball',
    'E-Basketball',
    3,
    'squads',
    timed(4, 5, 60, 50, 0.08, { scores: [2, 2, 3], ...decided }),
  ),
  sport(37, 'RugbyUnion', 'Rugby Union', 2, 'clubs', timed(2, 40, 75, 23, 0.2, { scores: [7, 5, 3] })),
  sport(39, 'Snooker', 'Snooker', 2, 'people', sets(9, 1, 900, 0.1, { set: 'Frame' })),
  sport(77, 'LeagueOfLegends', 'League of Legends', 2, 'squads', sets(5, 1, 1700, 0.1, MAPS)),
  sport(27, 'Golf', 'Golf', 1, 'people', race(14, 24, 240, true, 4)),
  sport(25, 'Formula1', 'Formula 1', 1, 'people', race(16, 20, 100, true, 57)),
  sport(14, 'BeachVolleyball', 'Beach Volleyball', 2, 'people', sets(3, 21, 30, 0.025)),
  sport(42, 'WaterPolo', 'Water Polo', 2, 'clubs', timed(4, 8, 120, 10, 0.15)),
  sport(24, 'Floorball', 'Floorball', 2, 'clubs', timed(3, 20, 100, 5, 0.2)),
  sport(36, 'RugbyLeague', 'Rugby League', 2, 'clubs', timed(2, 40, 75, 22, 0.2, { scores: [6, 4, 2] })),
  sport(
    8,
    'AustralianFootball',
    'Australian Football',
    1,
    'clubs',
    timed(4, 20, 90, 82, 0.12, { scores: [6, 6, 1] }),
  ),
  sport(30, 'Hockey', 'Field Hockey', 1, 'clubs', timed(4, 15, 80, 2.3, 0.25)),
  sport(88, 'Squash', 'Squash', 1, 'people', sets(5, 11, 25, 0.03)),
  sport(54, 'VirtualHorseRacing', 'Virtual Horse Racing', 1, 'runners', race(8, 10, 1, false), 1),
  sport(56, 'VirtualTennis', 'Virtual Tennis', 1, 'people', sets(3, 6, 3, 0.03, TENNIS), 1),
  sport(10, 'BallHockey', 'Bandy', 1, 'clubs', timed(2, 45, 65, 4, 0.25)),
  sport(12, 'BeachFootball', 'Beach Football', 1, 'clubs', timed(3, 12, 90, 4, 0.2)),
  sport(13, 'BeachHandball', 'Beach Handball', 1, 'clubs', timed(2, 10, 70, 20, 0.12)),
  sport(108, 'Netball', 'Netball', 1, 'clubs', timed(4, 15, 80, 55, 0.08)),
  sport(165, 'Kabaddi', 'Kabaddi', 1, 'clubs', timed(2, 20, 90, 33, 0.12, { unit: 'Points' })),
  sport(110, 'Lacross', 'Lacrosse', 1, 'clubs', timed(4, 15, 90, 11, 0.15, decided)),
  sport(
    69,
    'GaelicFootball',
    'Gaelic Football',
    1,
    'clubs',
    timed(2, 35, 70, 16, 0.15, { scores: [1, 1, 3] }),
  ),
  sport(
    157,
    'RocketLeague',
    'Rocket League',
    1,
    'squads',
    sets(5, 3, 80, 0.05, { set: 'Game', unit: 'Goals' }),
  ),
  sport(74, 'CallOfDuty', 'Call of Duty', 1, 'squads', sets(5, 6, 60, 0.04, MAPS)),
  sport(95, 'RugbySevens', 'Rugby Sevens', 1, 'clubs', timed(2, 7, 80, 17, 0.2, { scores: [7, 5] })),
];

/** About how long a game takes, in seconds. */
export function lengthOf(rules: Rules): number {
  if (rules.kind === 'race') return rules.minutes * 60;
  if (rules.kind === 'timed') return rules.periods * rules.minutes * rules.pace * 1.15;
  const points = rules.to * 1.65 * (rules.game ? 6.5 : 1);
  return rules.best * 0.75 * points * rules.pace;
}
