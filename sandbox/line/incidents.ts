import type { Fields } from './model';
import type { Random } from './random';
import { combine, reach, type Spread, spreadOf, sum } from './spread';

type Side = 0 | 1;
type Pair = readonly [home: number, away: number];

interface Incident {
  what: string;
  side: Side;
  minute: number;
  /** Of a goal: who scored, by the place in the line-up. */
  player: number;
}

export const MINUTES = 90;
/** How many players a side has. The strikers come first: each player scores a little less than the one before. */
export const LINE_UP = 16;
const SHARES = Array.from({ length: LINE_UP }, (_, player) => 0.84 ** player);
const ALL_SHARES = sum(SHARES);

// What happens beside goals: its chance a minute and side, and its type where clients show it as a live event.
const CHANCES: [what: string, chance: number, eventType?: string][] = [
  ['dangerous_attack', 0.5],
  ['throw_in', 0.22],
  ['corner', 0.055, '4'],
  ['shot_on_target', 0.05],
  ['shot_off_target', 0.06],
  ['yellow_card', 0.02, '3'],
  ['red_card', 0.001, '2'],
  ['penalty', 0.0015, '5'],
  ['substitution', 0.03, '6'],
];
const GOAL = 'goal';

/** What can be bet on where something is counted for both sides, like corners. */
const MEASURES: Record<string, (home: number, away: number) => number> = {
  score: (home, away) => Math.min(home, 30) * 100 + Math.min(away, 30),
  total: (home, away) => home + away,
  margin: (home, away) => home - away,
  home: (home) => home,
  away: (_, away) => away,
};

/** What happens in a football match, minute by minute, and how it may go on. */
export class Incidents {
  /** `stats` and `events` are replaced, never changed: answers share them. */
  stats: Record<string, { team1_value: number; team2_value: number }> = {};
  events: readonly Fields[] = [];
  private log: Incident[] = [];

  constructor(
    private readonly random: Random,
    /** The goals that each side may hope for. */
    private readonly expected: Pair,
  ) {}

  addMinute(minute: number): void {
    for (const [what, chance, eventType] of CHANCES) {
      for (const side of [0, 1] as const) {
        if (this.random.chance(chance)) this.add({ what, side, minute, player: -1 }, eventType);
      }
    }
  }

  addGoal(side: Side, minute: number): void {
    let left = this.random.next() * ALL_SHARES;
    const player = SHARES.findIndex((share) => {
      left -= share;
      return left <= 0;
    });
    this.add({ what: GOAL, side, minute, player }, '1');
  }

  /** The last goal of a side didn't count. */
  takeGoal(side: Side): void {
    const last = this.log.findLast((incident) => incident.what === GOAL && incident.side === side);
    this.log = this.log.filter((incident) => incident !== last);
    const event = this.events.findLast(({ type_id, side: of }) => type_id === '1' && of === String(side + 1));
    this.events = this.events.filter((other) => other !== event);
  }

  /**
   * "corner total 0 45" counts a thing between two minutes, "player 1 3" the goals of one player. "first" says who
   * scores first, "nth 2" which side scores the second goal, "cast 0 3" the final score if that player scores first,
   * else -1, "also 0 3" the same if he scores at all. `now`: the minutes played, all of them once the match is over.
   */
  spread(variable: string, now: number): Spread {
    const [what = '', ...rest] = variable.split(' ');
    const [first = 0, second = 0] = rest.map(Number);
    const share = (SHARES[second] ?? 0) / ALL_SHARES;
    const goals = this.log.filter((incident) => incident.what === GOAL);
    const [opener] = goals;
    switch (what) {
      case 'player': {
        const scored = goals.filter(({ side, player }) => side === first && player === second).length;
        return spreadOf(reach(scored, this.left(GOAL, first as Side, now, MINUTES) * share, [1]));
      }
      case 'first': {
        if (opener) return [[opener.side * LINE_UP + opener.player, 1]];
        const hopes = ([0, 1] as const).map((side) => this.left(GOAL, side, now, MINUTES));
        const none = Math.exp(-sum(hopes));
        const each = (side: number, player: number) =>
          ((1 - none) * (hopes[side] ?? 0) * (SHARES[player] ?? 0)) / ALL_SHARES / (sum(hopes) || 1);
        const players = SHARES.flatMap((_, player) =>
          [0, 1].map((side): Spread[number] => [side * LINE_UP + player, each(side, player)]),
        );
        return [[-1, none], ...players].filter(([, chance]) => Number(chance) > 0) as Spread;
      }
      case 'nth': {
        const known = goals[first - 1];
        if (known) return [[1 - 2 * known.side, 1]];
        const [home, away] = ([0, 1] as const).map((side) => this.left(GOAL, side, now, MINUTES)) as [
          number,
          number,
        ];
        const more = spreadOf(reach(goals.length, home + away, [1]));
        const comes = sum(more.filter(([count]) => count >= first).map(([, chance]) => chance));
        const isHome = home / (home + away || 1);
        return [
          [-1, comes * (1 - isHome)],
          [0, 1 - comes],
          [1, comes * isHome],
        ];
      }
      case 'also': {
        const before = goals.filter(({ side }) => side === first).length;
        const has = goals.some(({ side, player }) => side === first && player === second);
        const scores = this.spread(`${GOAL} score 0 ${MINUTES}`, now);
        return onlyWhen(scores, (home, away) =>
          has ? 1 : 1 - (1 - share) ** (([home, away][first] ?? 0) - before),
        );
      }
      case 'cast': {
        const scores = this.spread(`${GOAL} score 0 ${MINUTES}`, now);
        if (opener) return opener.side === first && opener.player === second ? scores : [[-1, 1]];
        return onlyWhen(scores, (home, away) => (share * ([home, away][first] ?? 0)) / (home + away || 1));
      }
    }
    const measure = MEASURES[rest[0] ?? ''];
    if (!measure) throw new Error(`No variable "${variable}"`);
    const [from, to] = [Number(rest[1]), Number(rest[2])];
    const side = (of: Side) =>
      reach(
        this.log.filter(
          (incident) =>
            incident.what === what && incident.side === of && incident.minute > from && incident.minute <= to,
        ).length,
        this.left(what, of, Math.max(now, from), to),
        [1],
      );
    return combine(side(0), side(1), measure);
  }

  /** How many goals, corners or the like a side may still expect between two minutes. */
  private left(what: string, side: Side, from: number, to: number): number {
    const chance = CHANCES.find(([name]) => name === what)?.[1] ?? this.expected[side] / MINUTES;
    return chance * Math.max(0, to - from);
  }

  private add(incident: Incident, eventType?: string): void {
    const { what, side, minute } = incident;
    this.log.push(incident);
    if (what !== GOAL) {
      const { team1_value, team2_value } = this.stats[what] ?? { team1_value: 0, team2_value: 0 };
      const value = { team1_value: team1_value + (1 - side), team2_value: team2_value + side };
      this.stats = { ...this.stats, [what]: value };
    }
    if (!eventType) return;
    const event = {
      type_id: eventType,
      side: String(side + 1),
      current_minute: String(minute),
      time: minute,
      event_value: 1,
    };
    this.events = [...this.events, event];
  }
}

/** The scores where something else comes true as well, with the chance given for each; -1 for all others. */
function onlyWhen(scores: Spread, chanceOf: (home: number, away: number) => number): Spread {
  const both = scores
    .map(([score, chance]): Spread[number] => [
      score,
      chance * chanceOf(Math.floor(score / 100), score % 100),
    ])
    .filter(([, chance]) => chance > 0);
  const rest = 1 - sum(both.map(([, chance]) => chance));
  return rest > 1e-9 ? [[-1, rest], ...both] : both;
}
