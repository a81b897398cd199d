/*
 * Plays a match of sets point by point and works out how it may still end. One chance of a point
 * is drawn at the start; those of a game and a set follow from it and stay as they are. `step`
 * moves `points`, `periods` and `won` on, and the spreads start from the last two. While the match
 * goes on, the last of `periods` is the set being played, even at 0:0. `setScore` may name a
 * winner in `lead`, whom `end` then lets win.
 */
import type { Fields } from './model';
import type { Happening, Play } from './play';
import type { Random } from './random';
import type { Rules } from './sports';
import type { Spread } from './spread';

type Sets = Extract<Rules, { kind: 'sets' }>;
type Pair = [home: number, away: number];

const TENNIS_POINTS = ['0', '15', '30', '40', 'A'];

/** Sets, maps, frames or legs, won by points; in tennis by games, and those by points. */
export class SetsPlay implements Play {
  private readonly pointChance: number;
  /** The home side's chance of a game, where a set is made of games, else of a point. */
  private readonly unitChance: number;
  private readonly setChance: number;
  readonly periods: Pair[] = [[0, 0]];
  private points: Pair = [0, 0];
  private won: Pair = [0, 0];
  /**
   * Seconds until the next point.
   */
  private wait: number;
  private over = false;
  /** Who is to win, where `setScore` has decided the match. */
  private lead: 0 | 1 | undefined;
  /**
   * The ends of a set begun at 0:0, kept because they depend only on `unitChance` and the rules,
   * which don't change.
   */
  private freshEnds: [Pair, number][] | undefined;

  constructor(
    private readonly rules: Sets,
    private readonly random: Random,
  ) {
    const { game, to, pace, gap } = rules;
    this.pointChance = 0.5 + random.bell() * gap;
    this.unitChance = game ? chanceOf(this.pointChance, 0, 0, game) : this.pointChance;
    this.setChance = chanceOf(this.unitChance, 0, 0, to);
    this.wait = pace;
  }

  step(seconds: number): Happening {
    this.wait -= seconds;
    if (this.wait > 0) return 'nothing';
    // Adding to what is left, 0 or less, takes the overshoot off the next wait. One call plays one
    // point at most, however many seconds it is given.
    this.wait += this.rules.pace * this.random.between(0.6, 1.4);
    const side = this.random.chance(this.pointChance) ? 0 : 1;
    const { game } = this.rules;
    if (game) {
      this.points[side]++;
      // A point inside a game is only 'clock': no spread looks at `points`, so chances move with
      // whole games.
      if (!isWon(this.points, game)) return 'clock';
      this.points = [0, 0];
    }
    const set = this.periods.at(-1) as Pair;
    set[side]++;
    if (!this.isSetWon(set)) return 'point';
    this.won[side]++;
    // In a best of 3, two sets are more than 1.5 and end the match.
    if (this.won[side] > this.rules.best / 2) {
      this.over = true;
      return 'over';
    }
    this.periods.push([0, 0]);
    return 'point';
  }

  spread(variable: string): Spread {
    switch (variable) {
      case 'margin':
        return this.results((home, away) => home - away);
      case 'total':
        return this.results((home, away) => home + away);
      case 'score':
        // 2:1 becomes 201.
        return this.results((home, away) => home * 100 + away);
      case 'first set': {
        const [home, away] = this.periods[0] as Pair;
        // With a single set and the match not over, the first set is the one being played.
        const isPlayed = this.over || this.periods.length > 1;
        const chance = isPlayed ? Number(home > away) : this.currentChance();
        return [
          [-1, 1 - chance],
          [1, chance],
        ];
      }
      case 'points':
        return this.pointsSpread((home, away) => home + away);
      case 'lead':
        return this.pointsSpread((home, away) => home - away);
    }
    throw new Error(`No variable "${variable}"`);
  }

  fields(): Fields {
    const [home, away] = this.won;
    // Counts games, or points where there are no games, as the serve changes after each: 6:4 and
    // 1:0 make 11, so team2 is named.
    const served = this.periods.reduce((total, [first, second]) => total + first + second, 0);
    const stats: Fields = {};
    for (const [index, [first, second]] of this.periods.entries()) {
      stats[`score_set${index + 1}`] = { team1_value: first, team2_value: second };
    }
    if (this.rules.game) {
      const [first, second] = this.points.map((point, side) =>
        this.called(point, this.points[1 - side] ?? 0),
      );
      stats.passes = { team1_value: first, team2_value: second };
    }
    return {
      info: {
        current_game_state: `set${this.periods.length}`,
        current_game_time: '',
        score1: String(home),
        score2: String(away),
        pass_team: served % 2 ? 'team2' : 'team1',
      },
      stats,
    };
  }

  /**
   * Builds the match anew with made-up set scores, the home side's sets first: with `to` at 6 each
   * is 6:3. A deciding 2:1 in a best of 3 stands as 1:1 with an open third set and `lead` at 0.
   */
  setScore(home: number, away: number): void {
    const { periods: sets } = this;
    const need = Math.ceil(this.rules.best / 2);
    sets.length = 0;
    this.won = [0, 0];
    this.points = [0, 0];
    // A score that decides the match leaves its last set to be played: `end` gives it to the winner.
    const standing: Pair = [Math.min(home, need - 1), Math.min(away, need - 1)];
    for (const side of [0, 1] as const) {
      while (this.won[side] < standing[side]) {
        sets.push([0, 0]);
        this.winSet(side, Math.floor(this.rules.to / 2));
      }
    }
    sets.push([0, 0]);
    this.lead = Math.max(home, away) < need ? undefined : home > away ? 0 : 1;
  }

  /**
   * Without `lead`, the side with more sets wins, then the one ahead in the open set, then the
   * home side. From 1:0 in a best of 5 it wins the open set and one more.
   */
  end(): void {
    const need = Math.ceil(this.rules.best / 2);
    const [home, away] = this.won;
    const [first, second] = this.periods.at(-1) as Pair;
    const side = this.lead ?? ((home - away || first - second) < 0 ? 1 : 0);
    // A set is added only while the winner still needs one, so no empty set stays behind the last.
    for (this.winSet(side); this.won[side] < need; this.winSet(side)) this.periods.push([0, 0]);
    this.over = true;
  }

  /** The last set ends by its rules, from where it stands. */
  private winSet(side: 0 | 1, others = 0): void {
    const { to, game } = this.rules;
    const set = this.periods.at(-1) as Pair;
    // The loser keeps what it has. `others` can raise that, but only so far that the winner may
    // still finish at `to`.
    const other = Math.min(
      Math.max(set[1 - side] ?? 0, others),
      Math.max(to - clear(to), set[1 - side] ?? 0),
    );
    set[1 - side] = other;
    // With games and `to` at 6, a loser's 4, 5 and 6 give 6:4, 7:5 and 7:6. Without games and `to`
    // at 11, a loser's 12 gives 14:12.
    set[side] = game && other >= to ? to + 1 : Math.max(to, other + clear(to));
    this.won[side]++;
  }

  private isSetWon(set: Pair): boolean {
    // A tie-break ends a set of tennis at 7:6.
    return isWon(set, this.rules.to) || (this.rules.game !== undefined && Math.max(...set) > this.rules.to);
  }

  private called(points: number, others: number): string {
    // From deuce on, only "40" and the advantage are called.
    const called = points >= 3 && others >= 3 ? 3 + Number(points > others) : points;
    return TENNIS_POINTS[called] ?? '40';
  }

  private currentChance(): number {
    const [home, away] = this.periods.at(-1) as Pair;
    return chanceOf(this.unitChance, home, away, this.rules.to);
  }

  /** All ways in which the sets may still go. */
  private results(made: (home: number, away: number) => number): Spread {
    if (this.over) return [[made(...this.won), 1]];
    const need = Math.ceil(this.rules.best / 2);
    const chances = new Map<number, number>();
    // `next` is the home side's chance of the coming set: for the first it depends on the score in
    // that set, later it is `setChance`. From 1:0 in a best of 3, with 0.6 and then 0.5, 2:0 gets
    // 0.6, and 2:1 and 1:2 get 0.2 each.
    const go = (home: number, away: number, chance: number, next: number): void => {
      if (home >= need || away >= need) {
        const value = made(home, away);
        chances.set(value, (chances.get(value) ?? 0) + chance);
        return;
      }
      go(home + 1, away, chance * next, this.setChance);
      go(home, away + 1, chance * (1 - next), this.setChance);
    };
    go(...this.won, 1, this.currentChance());
    // Low values come first, as `lineAt` reads the range off the first and last entries.
    return [...chances].sort(([a], [b]) => a - b);
  }

  /** Sums what all sets add, over all ways in which they may still go. */
  private pointsSpread(made: (home: number, away: number) => number): Spread {
    const now = this.periods.reduce((total, set) => total + made(...set), 0);
    if (this.over) return [[now, 1]];
    const need = Math.ceil(this.rules.best / 2);
    const [home, away] = this.won;
    const current = this.periods.at(-1) as Pair;
    const result = new Float64Array(SIZE);
    // By the sets that both have won: the chance of each sum so far.
    const standings: Float64Array[] = [];
    const start = new Float64Array(SIZE);
    // The open set is left out here because `setEnds` gives whole set scores. After 6:4 and 3:2
    // the total starts at 10, and an end of 6:2 adds 8.
    start[MIDDLE + now - made(...current)] = 1;
    standings[home * need + away] = start;
    this.freshEnds ??= this.setEnds([0, 0]);
    // Each standing is fed by those with one set less, so in this order its sums are complete
    // before they are read.
    for (let first = home; first < need; first++) {
      for (let second = away; second < need; second++) {
        const sums = standings[first * need + second];
        if (!sums) continue;
        const from = sums.findIndex((chance) => chance > 1e-9);
        const to = sums.findLastIndex((chance) => chance > 1e-9);
        // Only the standing the match is at now goes on from a set already begun; all others start
        // a new one.
        const ends = sums === start ? this.setEnds(current) : this.freshEnds;
        for (const [set, chance] of ends) {
          const [won, lost] = set[0] > set[1] ? [first + 1, second] : [first, second + 1];
          const isOver = won === need || lost === need;
          const next = isOver ? result : (standings[won * need + lost] ?? new Float64Array(SIZE));
          if (!isOver) standings[won * need + lost] = next;
          const step = made(...set);
          for (let place = from; place <= to; place++) {
            next[place + step] = (next[place + step] as number) + (sums[place] as number) * chance;
          }
        }
      }
    }
    const spread: Spread = [];
    for (let place = 0; place < SIZE; place++) {
      const chance = result[place] as number;
      if (chance > 1e-7) spread.push([place - MIDDLE, chance]);
    }
    return spread;
  }

  /** How a set may end from this score on. */
  private setEnds(from: Pair): [Pair, number][] {
    const ends: [Pair, number][] = [];
    let open: [Pair, number][] = [[from, 1]];
    // A set that needs a clear lead could go on without end, so the search stops once the open
    // scores hold no more than 0.00001 together.
    for (let left = 1; left > 1e-5; ) {
      const next = new Map<number, [Pair, number]>();
      for (const [[home, away], chance] of open) {
        for (const side of [0, 1]) {
          const set: Pair = [home + 1 - side, away + side];
          const way = chance * (side ? 1 - this.unitChance : this.unitChance);
          if (this.isSetWon(set)) {
            ends.push([set, way]);
            left -= way;
            continue;
          }
          // All open scores of a round have the same number of points in total, so the home side's
          // count is enough to tell them apart.
          const known = next.get(set[0]);
          if (known) known[1] += way;
          else next.set(set[0], [set, way]);
        }
      }
      open = [...next.values()];
    }
    return ends;
  }
}

/** Room for every sum of points, and of leads, which may be below 0. */
const SIZE = 640;
/**
 * A sum is kept at its value plus this, which leaves room for -200 to 439. Typed arrays ignore
 * writes outside their range, so chances beyond it would vanish without an error.
 */
const MIDDLE = 200;

/**
 * The lead a winner needs: 6:5 doesn't end a set to 6, but 3:2 ends one to 3.
 */
const clear = (to: number): number => (to >= 4 ? 2 : 1);

const isWon = ([home, away]: Pair, to: number): boolean =>
  Math.max(home, away) >= to && Math.abs(home - away) >= clear(to);

/** The chance of being first to `to` points, from this score on. */
export function chanceOf(point: number, home: number, away: number, to: number): number {
  // From a level score near the end, the chance of getting two points ahead first: 0.36 / (0.36 +
  // 0.16) = 0.6923 for 0.6. Without this shortcut the recursion would go from level to level for
  // ever.
  const level = point ** 2 / (point ** 2 + (1 - point) ** 2);
  const known = new Map<number, number>();
  const from = (first: number, second: number): number => {
    if (isWon([first, second], to)) return Number(first > second);
    if (first === second && first >= to - 1 && clear(to) === 2) return level;
    // Tells scores apart as long as the second number stays below 100.
    const key = first * 100 + second;
    const chance = known.get(key) ?? point * from(first + 1, second) + (1 - point) * from(first, second + 1);
    known.set(key, chance);
    return chance;
  };
  return from(home, away);
}
