/*
 * Builds the kinds of markets for a full football match, as plain data with small functions that
 * decide each selection. A kind names a variable of the play, and each pick's `wins` judges a
 * value of it, so the text of the variable and the test have to fit together. Variables with
 * `score` hold both sides in one number, home times 100 plus away. The upper helpers make
 * selections, the middle ones turn them into markets for a span of minutes, and `footballKinds`
 * joins everything into one list. Lists such as `RESULTS` are shared by many markets and must not
 * be changed in place.
 */
import { LINE_UP, MINUTES } from './incidents';
import { type MarketKind, marketKinds, type SelectionKind } from './markets';
import type { Fields } from './model';
import type { SportRow } from './sports';

type Group = MarketKind['group'];
type Test = (home: number, away: number) => boolean | undefined;

/** Minutes of a match, with what they are called. */
type Span = readonly [name: string, from: number, to: number];

const HALVES: Span[] = [
  ['First Half', 0, 45],
  ['Second Half', 45, MINUTES],
];
/**
 * Gives `length` whole numbers in a row: `count(3, 1)` is 1, 2, 3.
 */
const count = (length: number, from = 0) => Array.from({ length }, (_, index) => from + index);

/** A selection that is decided by what both sides have of something. */
const by = (type: string, name: string, test: Test, more?: Fields): SelectionKind => ({
  type,
  name,
  // Takes the packed score apart: 203 is 2 for home and 3 for away. This holds as long as the away
  // side stays below 100.
  wins: (score) => test(Math.floor(score / 100), score % 100),
  ...(more && { more }),
});

const RESULTS = [
  by('P1', 'W1', (home, away) => home > away),
  by('X', 'Draw', (home, away) => home === away),
  by('P2', 'W2', (home, away) => home < away),
];
/**
 * Two of these three win at any score: 2-1 wins `1X` and `12`.
 */
const CHANCES = [
  by('1X', 'W1 or Draw', (home, away) => home >= away),
  by('12', 'W1 or W2', (home, away) => home !== away),
  by('X2', 'Draw or W2', (home, away) => home <= away),
];
/**
 * `No` is made from the same test turned round, so exactly one of the two wins.
 */
const yesNo = (test: (home: number, away: number) => boolean): SelectionKind[] => [
  by('Yes', 'Yes', test),
  by('No', 'No', (home, away) => !test(home, away)),
];
/**
 * Adds a second test to a finished selection and joins the texts: `P1` with `Over2.5` becomes
 * `P1Over2.5`. The first part must judge a packed score too, as both look at the same value.
 */
const both = (one: SelectionKind, type: string, name: string, test: Test): SelectionKind => ({
  type: `${one.type}${type}`,
  name: `${one.name} & ${name}`,
  wins: (score, line) => one.wins(score, line) && (test(Math.floor(score / 100), score % 100) ?? false),
});

/**
 * Every score falls on exactly one selection. With `most` = 4 there are 25 exact ones and `Other`,
 * which takes 5-0 as well as 5-5; its values of -1 say that it has no score of its own.
 */
const scores = (most: number): SelectionKind[] => [
  ...count(most + 1).flatMap((first) =>
    count(most + 1).map((second) =>
      by(`${first}-${second}`, `${first}-${second}`, (home, away) => home === first && away === second, {
        home_value: first,
        away_value: second,
      }),
    ),
  ),
  by('Other', 'Any Other Score', (home, away) => Math.max(home, away) > most, {
    home_value: -1,
    away_value: -1,
  }),
];

/**
 * The last number is open upwards and the first also takes anything below it, so no total is left
 * without a winner. `exact(0, 4)` gives 0, 1, 2, 3 and 4+, and six goals win 4+.
 */
const exact = (from: number, to: number): SelectionKind[] =>
  count(to - from + 1, from).map((wanted) => {
    const isLast = wanted === to;
    return by(`${wanted}`, `${wanted}${isLast ? '+' : ''}`, (home, away) =>
      isLast ? home + away >= wanted : home + away === wanted || (wanted === from && home + away < from),
    );
  });

/**
 * These judge a plain total, not a packed score, so their variable must be a `total`, `home` or
 * `away` one. On a line of 1.5, two is Over and one is Under.
 */
const OVER_UNDER: SelectionKind[] = [
  { type: 'Over', name: 'Over', base: 1, wins: (total, line) => total > line },
  { type: 'Under', name: 'Under', base: 1, wins: (total, line) => total < line },
];
/**
 * The line is added to team 1's margin for both picks. With a line of 1.5 a defeat by one gives -1
 * + 1.5 = 0.5, so Home wins; a defeat by two gives -0.5, so Away does.
 */
const HANDICAP: SelectionKind[] = [
  { type: 'Home', name: 'Team 1', base: 1, wins: (margin, line) => margin + line > 0 },
  { type: 'Away', name: 'Team 2', base: -1, wins: (margin, line) => margin + line < 0 },
];

/** The kinds of markets of one thing that is counted between two minutes. */
function countedKinds(what: string, unit: string, group: Group, span: Span): MarketKind[] {
  const [name, from, to] = span;
  // An empty name stands for the whole match, and the title then goes without a prefix.
  const title = (text: string) => (name ? `${name}: ${text}` : text);
  // Only letters, digits and underscores of the span's name are kept, so goals in the `First Half`
  // give `GoalsFirstHalfOverUnder`. The span is in the type to keep markets of different spans
  // apart.
  const type = (text: string) => `${unit}${name.replaceAll(/\W/g, '')}${text}`;
  // The play is asked for its spread by this text, such as `goal total 0 45`, so the order of the
  // words and the single spaces matter.
  const value = (measure: string) => `${what} ${measure} ${from} ${to}`;
  // Spread first in each entry, so that an entry can put its own `columns` over the 2.
  const more = { group, columns: 2 };
  // The order counts: for quarters of an hour `footballKinds` keeps only the first two, result and
  // total. The exact numbers grow with the span: 45 minutes give 45 / 6, rounded up to 8, so the
  // picks run from 0 to 8+.
  return [
    {
      ...more,
      type: type('Result'),
      name: title(`Most ${unit}`),
      variable: value('score'),
      picks: RESULTS,
      columns: 3,
    },
    {
      ...more,
      type: type('OverUnder'),
      name: title(`Total ${unit}`),
      variable: value('total'),
      picks: OVER_UNDER,
      lines: 'total',
    },
    {
      ...more,
      type: type('Handicap'),
      name: title(`${unit} Handicap`),
      variable: value('margin'),
      picks: HANDICAP,
      lines: 'handicap',
    },
    {
      ...more,
      type: type('Team1OverUnder'),
      name: title(`Team 1 Total ${unit}`),
      variable: value('home'),
      picks: OVER_UNDER,
      lines: 'total',
    },
    {
      ...more,
      type: type('Team2OverUnder'),
      name: title(`Team 2 Total ${unit}`),
      variable: value('away'),
      picks: OVER_UNDER,
      lines: 'total',
    },
    {
      ...more,
      type: type('Exact'),
      name: title(`Exact ${unit}`),
      variable: value('score'),
      picks: exact(0, Math.ceil((to - from) / 6)),
      columns: 3,
    },
    {
      ...more,
      type: type('OddEven'),
      name: title(`Odd or Even ${unit}`),
      variable: value('score'),
      picks: [
        by('Odd', 'Odd', (home, away) => (home + away) % 2 === 1),
        by('Even', 'Even', (home, away) => (home + away) % 2 === 0),
      ],
    },
  ];
}

/** Goals between two minutes. */
function goalKinds([name, from, to]: Span, group: Group): MarketKind[] {
  // One packed score answers all the markets here, so they share a single spread.
  const variable = `goal score ${from} ${to}`;
  const type = name.replaceAll(/\W/g, '');
  const entry = (kind: string, title: string, picks: SelectionKind[], columns = 3): MarketKind => ({
    type: `${type}${kind}`,
    name: `${name}: ${title}`,
    variable,
    picks,
    group,
    columns,
  });
  // `footballKinds` cuts the second to the fourth out of this list by position, so a new entry
  // before them would change what the quarters of an hour offer.
  return [
    entry('DoubleChance', 'Double Chance', CHANCES),
    entry(
      'BothTeamsToScore',
      'Both Teams To Score',
      yesNo((home, away) => home > 0 && away > 0),
      2,
    ),
    entry('CorrectScore', 'Correct Score', scores(4)),
    entry('ExactGoals', 'Exact Goals', exact(0, 4)),
    entry(
      'Team1CleanSheet',
      'Team 1 Clean Sheet',
      yesNo((_, away) => away === 0),
      2,
    ),
    entry(
      'Team2CleanSheet',
      'Team 2 Clean Sheet',
      yesNo((home) => home === 0),
      2,
    ),
  ];
}

/** Two things that have to come true together. */
function combinedKinds(): MarketKind[] {
  const variable = `goal score 0 ${MINUTES}`;
  // Columns follow from the number of picks: six results with totals fill rows of three, while
  // seven goal ranges or a plain yes and no are set in two.
  const entry = (type: string, name: string, picks: SelectionKind[]): MarketKind => ({
    type,
    name,
    variable,
    picks,
    group: 'Combinations',
    columns: picks.length % 3 ? 2 : 3,
  });
  // The total is built into each pick, so these markets have no `lines`. As the totals end in .5,
  // no number of goals can equal one. The type takes the line times ten, `ResultTotal25` for 2.5,
  // which keeps the point out of it.
  const totals = [1.5, 2.5, 3.5, 4.5].flatMap((line) => {
    const sides = (picks: SelectionKind[]) => [
      ...picks.map((pick) => both(pick, `Over${line}`, `Over ${line}`, (home, away) => home + away > line)),
      ...picks.map((pick) => both(pick, `Under${line}`, `Under ${line}`, (home, away) => home + away < line)),
    ];
    return [
      entry(`ResultTotal${line * 10}`, `Match Result & Total ${line}`, sides(RESULTS)),
      entry(`ChanceTotal${line * 10}`, `Double Chance & Total ${line}`, sides(CHANCES)),
    ];
  });
  // The second test is the exact opposite of the first, so every result counts once under Yes or
  // under No.
  const scored = (picks: SelectionKind[]) => [
    ...picks.map((pick) => both(pick, 'Yes', 'Yes', (home, away) => home > 0 && away > 0)),
    ...picks.map((pick) => both(pick, 'No', 'No', (home, away) => home === 0 || away === 0)),
  ];
  // Goal ranges overlap, so several can win at once: three goals win five of the seven, while none
  // or more than six win nothing. Winning margins do not overlap, as 3 is open upwards and a draw
  // has its own pick.
  return [
    ...totals,
    entry('ResultBothTeams', 'Match Result & Both Teams To Score', scored(RESULTS)),
    entry('ChanceBothTeams', 'Double Chance & Both Teams To Score', scored(CHANCES)),
    entry('MultiGoals', 'Goals Between', [
      ...[
        [1, 2],
        [1, 3],
        [2, 3],
        [2, 4],
        [3, 4],
        [3, 5],
        [4, 6],
      ].map(([from = 0, to = 0]) =>
        by(`${from}-${to}`, `${from}-${to}`, (home, away) => home + away >= from && home + away <= to),
      ),
    ]),
    entry('WinningMargin', 'Winning Margin', [
      ...count(3, 1).flatMap((by1) => [
        by(`P1by${by1}`, `W1 by ${by1}${by1 === 3 ? '+' : ''}`, (home, away) =>
          by1 === 3 ? home - away >= 3 : home - away === by1,
        ),
        by(`P2by${by1}`, `W2 by ${by1}${by1 === 3 ? '+' : ''}`, (home, away) =>
          by1 === 3 ? away - home >= 3 : away - home === by1,
        ),
      ]),
      by('Draw', 'Draw', (home, away) => home === away),
    ]),
    entry(
      'Team1WinToNil',
      'Team 1 To Win To Nil',
      yesNo((home, away) => home > 0 && away === 0),
    ),
    entry(
      'Team2WinToNil',
      'Team 2 To Win To Nil',
      yesNo((home, away) => away > 0 && home === 0),
    ),
  ];
}

/** Who scores. `names` are both line-ups, one after the other. */
function playerKinds(names: string[]): MarketKind[] {
  const group = 'Players';
  // `place` is the side, 0 or 1, and the position in its line-up: index `LINE_UP` + 2 becomes `1
  // 2`. It is right only if the first side has given exactly `LINE_UP` names.
  const players = names.map((name, index) => ({
    name,
    index,
    place: `${Math.floor(index / LINE_UP)} ${index % LINE_UP}`,
  }));
  // Each pick has a variable of its own, that player's goals, which is why the markets made from
  // it leave theirs empty. Whoever prices or settles them has to look at the pick first.
  const scorers = (least: number): SelectionKind[] =>
    players.map(({ name, index, place }) => ({
      type: `Player${index + 1}`,
      name,
      variable: `player ${place}`,
      wins: (goals) => goals >= least,
    }));
  // Here all picks share the variable `first`, whose value is the scorer's index over both
  // line-ups. A negative one means that nobody scored, and `none` wins.
  const first: SelectionKind[] = players.map(({ name, index }) => ({
    type: `Player${index + 1}`,
    name,
    wins: (scorer) => scorer === index,
  }));
  const none: SelectionKind = { type: 'NoGoal', name: 'No Goalscorer', wins: (scorer) => scorer < 0 };
  // For the markets with a correct score, the filter reads the goals of the player's side out of
  // the type: for side 0, `0-2` is dropped and `2-0` stays. `Other` has no such part and stays
  // too, so 31 of the 37 picks are left.
  return [
    {
      type: 'AnytimeGoalscorer',
      name: 'Anytime Goalscorer',
      variable: '',
      picks: scorers(1),
      group,
      columns: 2,
    },
    {
      type: 'FirstGoalscorer',
      name: 'First Goalscorer',
      variable: 'first',
      picks: [...first, none],
      group,
      columns: 2,
    },
    {
      type: 'TwoOrMoreGoals',
      name: 'To Score 2 or More',
      variable: '',
      picks: scorers(2),
      group,
      columns: 2,
    },
    { type: 'HatTrick', name: 'To Score a Hat-Trick', variable: '', picks: scorers(3), group, columns: 2 },
    ...players.flatMap(({ name, index, place }) =>
      [
        ['First', 'First Goalscorer & Correct Score', 'cast'],
        ['Any', 'Anytime Goalscorer & Correct Score', 'also'],
      ].map(
        ([type, title, what]): MarketKind => ({
          type: `Player${type}CorrectScore${index + 1}`,
          name: `${name}: ${title}`,
          variable: `${what} ${place}`,
          // Only results in which the player's side scores.
          picks: scores(5).filter(({ type }) => type.split('-')[Number(place[0])] !== '0'),
          group,
          columns: 3,
        }),
      ),
    ),
  ];
}

/** Everything that can be bet on in the biggest matches: some 400 markets, of every kind that there is. */
export function footballKinds(row: SportRow, names: string[]): MarketKind[] {
  // Names count minutes from 1 and the bounds from 0: the second part is called `Minutes 16-30`
  // and runs from 15 to 30.
  const quarters: Span[] = count(6).map(
    (part) => [`Minutes ${part * 15 + 1}-${part * 15 + 15}`, part * 15, part * 15 + 15] as const,
  );
  // These all begin at 0 and so overlap. Minute 45 isn't among them, because the first half covers
  // the same span.
  const reached: Span[] = [15, 30, 60, 75].map((minute) => [`Until Minute ${minute}`, 0, minute]);
  // The five `GoalNumber` markets share one type and are told apart by `sequence`; the sign of
  // their value says which side scored that goal, and 0 that it never came. The quarters of an
  // hour take only parts of the lists by position, which keeps six of them from swelling the
  // offer.
  return [
    ...marketKinds(row),
    ...HALVES.flatMap((half) => [
      ...countedKinds('goal', 'Goals', 'Halves', half),
      ...goalKinds(half, 'Halves'),
    ]),
    ...combinedKinds(),
    ...count(5, 1).map(
      (number): MarketKind => ({
        type: 'GoalNumber',
        name: `Goal ${number}`,
        variable: `nth ${number}`,
        picks: [
          { type: 'P1', name: 'W1', wins: (side) => side > 0 },
          { type: 'X', name: 'No Goal', wins: (side) => side === 0 },
          { type: 'P2', name: 'W2', wins: (side) => side < 0 },
        ],
        group: 'Specials',
        columns: 3,
        sequence: number,
      }),
    ),
    ...playerKinds(names),
    ...countedKinds('corner', 'Corners', 'Corners', ['', 0, MINUTES]),
    ...HALVES.flatMap((half) => countedKinds('corner', 'Corners', 'Corners', half)),
    ...countedKinds('yellow_card', 'Cards', 'Cards', ['', 0, MINUTES]),
    ...HALVES.flatMap((half) => countedKinds('yellow_card', 'Cards', 'Cards', half)),
    ...reached.flatMap((span) => goalKinds(span, 'Minutes')),
    ...quarters.flatMap((span) => [
      ...countedKinds('goal', 'Goals', 'Minutes', span).slice(0, 2),
      ...countedKinds('corner', 'Corners', 'Minutes', span).slice(0, 2),
      ...goalKinds(span, 'Minutes').slice(1, 4),
    ]),
  ];
}
