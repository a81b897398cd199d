import type { Fields } from './model';
import type { Rules, SportRow } from './sports';

/** One selection of a kind of market. */
export interface SelectionKind {
  type: string;
  name: string;
  /** Set where each selection is decided by something of its own, and several can win. */
  variable?: string;
  isUnpriced?: boolean;
  /** Whether it wins at this value; undefined: the stake is returned. */
  wins(value: number, line: number): boolean | undefined;
  /** Its base as a share of the market's line: -1 where the other side gets the handicap. */
  base?: 1 | -1;
  more?: Fields;
}

export interface MarketKind {
  type: string;
  name: string;
  /** What decides the market, as `Play.spread` names it. */
  variable: string;
  picks: SelectionKind[];
  /** Set when it is offered at several lines. */
  lines?: 'total' | 'handicap';
  /** Set for the three markets that lists show of a game. */
  display?: 'WINNER' | 'HANDICAP' | 'TOTALS';
  group: keyof typeof GROUPS;
  columns: number;
  /** Which one of several markets in a row: 2 for the second goal. */
  sequence?: number;
  /** Each-way terms. */
  extraInfo?: Fields;
}

/** The groups of markets, in their order. Clients show the selections of the last one in pairs. */
export const GROUPS = {
  Match: 1,
  Handicaps: 2,
  Totals: 3,
  Halves: 4,
  Scores: 5,
  Players: 6,
  Combinations: 7,
  Corners: 8,
  Cards: 9,
  Minutes: 10,
  Specials: 498,
};

const HOME: SelectionKind = { type: 'P1', name: 'W1', wins: (margin) => margin > 0 };
const DRAW: SelectionKind = { type: 'X', name: 'Draw', wins: (margin) => margin === 0 };
const AWAY: SelectionKind = { type: 'P2', name: 'W2', wins: (margin) => margin < 0 };
const THREE_WAY = [HOME, DRAW, AWAY];
const TWO_WAY = [HOME, AWAY];

const sideOf = (difference: number): boolean | undefined => (difference === 0 ? undefined : difference > 0);

const HANDICAP: SelectionKind[] = [
  { type: 'Home', name: 'Team 1', base: 1, wins: (margin, line) => sideOf(margin + line) },
  { type: 'Away', name: 'Team 2', base: -1, wins: (margin, line) => sideOf(-margin - line) },
];
const OVER_UNDER: SelectionKind[] = [
  { type: 'Over', name: 'Over', base: 1, wins: (total, line) => sideOf(total - line) },
  { type: 'Under', name: 'Under', base: 1, wins: (total, line) => sideOf(line - total) },
];
const ODD_EVEN: SelectionKind[] = [
  { type: 'Odd', name: 'Odd', wins: (total) => total % 2 === 1 },
  { type: 'Even', name: 'Even', wins: (total) => total % 2 === 0 },
];
const DOUBLE_CHANCE: SelectionKind[] = [
  { type: '1X', name: 'W1 or Draw', wins: (margin) => margin >= 0 },
  { type: '12', name: 'W1 or W2', wins: (margin) => margin !== 0 },
  { type: 'X2', name: 'Draw or W2', wins: (margin) => margin <= 0 },
];
const DRAW_NO_BET: SelectionKind[] = [
  { type: 'P1', name: 'W1', wins: sideOf },
  { type: 'P2', name: 'W2', wins: (margin) => sideOf(-margin) },
];
const YES_NO: SelectionKind[] = [
  { type: 'Yes', name: 'Yes', wins: (least) => least > 0 },
  { type: 'No', name: 'No', wins: (least) => least === 0 },
];

const COURSE = [2, 1, 0].flatMap((half) =>
  [2, 1, 0].map((end): SelectionKind => {
    const name = ['W2', 'Draw', 'W1'];
    return {
      type: `${['P2', 'X', 'P1'][half]}${['P2', 'X', 'P1'][end]}`,
      name: `${name[half]} / ${name[end]}`,
      wins: (course) => course === half * 3 + end,
      more: { display_column: 3 - half },
    };
  }),
);

const scorePick = (home: number, away: number): SelectionKind => ({
  type: `${home}-${away}`,
  name: `${home}-${away}`,
  wins: (score) => score === home * 100 + away,
  more: { home_value: home, away_value: away, display_column: home > away ? 1 : home === away ? 2 : 3 },
});
const GOALS = [0, 1, 2, 3, 4];
const SCORES: SelectionKind[] = [
  ...GOALS.flatMap((home) => GOALS.map((away) => scorePick(home, away))),
  {
    type: 'Other',
    name: 'Any Other Score',
    wins: (score) => Math.max(Math.floor(score / 100), score % 100) > (GOALS.at(-1) ?? 0),
    more: { home_value: -1, away_value: -1, display_column: 2 },
  },
];

const kind = (
  type: string,
  name: string,
  variable: string,
  picks: SelectionKind[],
  group: MarketKind['group'],
  more: Partial<MarketKind> = {},
): MarketKind => ({ type, name, variable, picks, group, columns: Math.min(picks.length, 3), ...more });

/** The kinds that a sport with two sides has, the most asked for first. */
export function marketKinds({ rules }: SportRow): MarketKind[] {
  if (rules.kind === 'race') return [];
  return rules.kind === 'sets' ? setsKinds(rules) : timedKinds(rules);
}

function timedKinds(rules: Extract<Rules, { kind: 'timed' }>): MarketKind[] {
  const { unit, average } = rules;
  const goals = rules.scores.length === 1;
  const halves = rules.periods % 2 === 0 && !rules.turns;
  const kinds: (MarketKind | false)[] = [
    rules.draws
      ? kind('P1XP2', 'Match Result', 'margin', THREE_WAY, 'Match', { display: 'WINNER' })
      : kind('P1P2', 'Match Winner', 'margin', TWO_WAY, 'Match', { display: 'WINNER' }),
    kind('OverUnder', `Total ${unit}`, 'total', OVER_UNDER, 'Totals', { display: 'TOTALS', lines: 'total' }),
    kind('Handicap', 'Handicap', 'margin', HANDICAP, 'Handicaps', { display: 'HANDICAP', lines: 'handicap' }),
    rules.draws && kind('1X12X2', 'Double Chance', 'margin', DOUBLE_CHANCE, 'Match'),
    goals && average < 4 && kind('BothTeamsToScore', 'Both Teams To Score', 'least', YES_NO, 'Scores'),
    rules.draws && kind('DrawNoBet', 'Draw No Bet', 'margin', DRAW_NO_BET, 'Match'),
    kind('Team1OverUnder', `Team 1 Total ${unit}`, 'home', OVER_UNDER, 'Totals', { lines: 'total' }),
    kind('Team2OverUnder', `Team 2 Total ${unit}`, 'away', OVER_UNDER, 'Totals', { lines: 'total' }),
    halves && kind('HalfTimeResult', 'Half Time Result', 'half margin', THREE_WAY, 'Halves'),
    halves &&
      kind('HalfTimeOverUnder', `First Half ${unit}`, 'half total', OVER_UNDER, 'Halves', { lines: 'total' }),
    goals && average < 4 && kind('CorrectScore', 'Correct Score', 'score', SCORES, 'Scores'),
    goals && halves && kind('HalfTimeFullTime', 'Half Time / Full Time', 'course', COURSE, 'Halves'),
    kind('OddEven', `Odd or Even ${unit}`, 'total', ODD_EVEN, 'Totals'),
  ];
  return kinds.filter((entry) => entry !== false);
}

function setsKinds({ set, unit, best, to }: Extract<Rules, { kind: 'sets' }>): MarketKind[] {
  const need = Math.ceil(best / 2);
  const lost = Array.from({ length: need }, (_, sets) => sets);
  const scores = [...lost.map((sets) => scorePick(need, sets)), ...lost.map((sets) => scorePick(sets, need))];
  // Where a set is but one point, sets are all there is to count.
  const [counted, total, lead] = to > 1 ? [unit, 'points', 'lead'] : [`${set}s`, 'total', 'margin'];
  return [
    kind('P1P2', 'Match Winner', 'margin', TWO_WAY, 'Match', { display: 'WINNER' }),
    kind('OverUnder', `Total ${counted}`, total, OVER_UNDER, 'Totals', { display: 'TOTALS', lines: 'total' }),
    kind('Handicap', `Handicap in ${counted}`, lead, HANDICAP, 'Handicaps', {
      display: 'HANDICAP',
      lines: 'handicap',
    }),
    kind('P1P2Set1', `${set} 1 Winner`, 'first set', TWO_WAY, 'Halves'),
    kind('SetsCorrectScore', `Correct Score in ${set}s`, 'score', scores, 'Scores', { columns: 2 }),
    kind('OddEven', `Odd or Even ${counted}`, total, ODD_EVEN, 'Totals'),
  ];
}

/** A race's markets: the winner, and pairs of neighbours of which one comes in first. */
export function raceKinds(runners: string[], extraInfo?: Fields, hasFavourite = false): MarketKind[] {
  const more = {
    ew_allowed: extraInfo !== undefined,
    sp_enabled: Number(extraInfo !== undefined),
    nonrunner: 0,
  };
  const winner = runners.map(
    (name, runner): SelectionKind => ({
      type: String(runner + 1),
      name,
      wins: (first) => first === runner,
      more,
    }),
  );
  // The runner with the lowest price at the start. Before, this selection has no price.
  const favourite: SelectionKind = {
    type: 'Favourite',
    name: 'Unnamed Favourite',
    variable: 'favourite',
    isUnpriced: true,
    wins: (is) => is === 1,
    // The favourite is no runner of the card, and so has no place to bet on either.
    more: { ...more, ew_allowed: false },
  };
  const duels = runners.slice(1).map((name, index) => {
    const before = runners[index] ?? '';
    const sides = DRAW_NO_BET.map((side, place) => ({ ...side, name: place ? name : before }));
    return kind('MatchBet', `${before} or ${name}`, `duel ${index} ${index + 1}`, sides, 'Match');
  });
  return [
    kind('Winner', 'Winner', 'winner', hasFavourite ? [...winner, favourite] : winner, 'Match', {
      display: 'WINNER',
      columns: 2,
      extraInfo,
    }),
    ...duels,
  ];
}
