/*
 * Plays a game by the clock and works out from the time left how its result may still be spread.
 * `step` turns real seconds into playing minutes, lets the sides score by chance and leads through
 * periods and breaks to `end`. In a break the finished period is still the last of `periods` while
 * the clock is back at 0, so whatever counts time has to look at `pause` too. `reach` joins the
 * points made with those still expected, and nearly all spreads of the score build on it. Once
 * `over` is set, nothing more is expected.
 */
import { Incidents } from './incidents';
import type { Fields } from './model';
import type { Happening, Play } from './play';
import type { Random } from './random';
import type { Rules } from './sports';
import { combine, type Reach, reach, type Spread, spreadOf, sum } from './spread';

type Timed = Extract<Rules, { kind: 'timed' }>;
type Pair = [home: number, away: number];

/** Halves, quarters, periods or innings by the clock. */
export class TimedPlay implements Play {
  private readonly expected: Pair;
  /** The points of an average score. */
  private readonly worth: number;
  readonly periods: Pair[] = [[0, 0]];
  /** Minutes into the period. */
  private clock = 0;
  /** Real seconds left of a pause. */
  private pause = 0;
  private over = false;
  /** Only football has them. */
  private readonly incidents: Incidents | undefined;

  constructor(
    private readonly rules: Timed,
    private readonly random: Random,
  ) {
    // The 0.25 favours the home side. With an average of 1.5 and `better` at 0.2, the sides expect
    // about 1.83 and 1.23.
    const better = (random.bell() + 0.25) * rules.gap;
    this.expected = [rules.average * Math.exp(better), rules.average * Math.exp(-better)];
    this.worth = sum(rules.scores) / rules.scores.length;
    if (rules.periods === 2 && rules.average < 2.5) this.incidents = new Incidents(random, this.expected);
  }

  step(seconds: number): Happening {
    const { minutes, pace, periods } = this.rules;
    if (this.pause > 0) {
      this.pause -= seconds;
      if (this.pause > 0) return 'nothing';
      this.periods.push([0, 0]);
      return 'clock';
    }
    const minute = Math.floor(this.clock);
    // `pace` is how many real seconds one playing minute takes.
    const passed = seconds / pace;
    this.clock += passed;
    let happening: Happening = Math.floor(this.clock) > minute ? 'clock' : 'nothing';
    if (happening === 'clock') this.incidents?.addMinute(this.minute);
    for (const side of [0, 1] as const) {
      // Scores a minute: 25 points expected in a period of 10 minutes, at 2 points each, make
      // 1.25. A side scores once a step at most, so long steps would bring fewer points than
      // expected.
      const scoring = this.share(side, this.period) / this.worth / minutes;
      if (this.random.chance(scoring * passed)) happening = this.score(side);
    }
    if (this.clock < minutes && !this.isWon) return happening;
    if (this.periods.length < periods) {
      // The next period is added only when the pause has run out. With 45 minutes at a pace of 60
      // that takes 900 seconds; a pace above 60 doesn't make it longer.
      this.clock = 0;
      // A break takes a third of a period's minutes, and a quarter of an hour at most.
      this.pause = Math.min(minutes / 3, 15) * Math.min(pace, 60);
      return 'clock';
    }
    this.end();
    return 'over';
  }

  spread(variable: string): Spread {
    const whole = this.reach(0, this.rules.periods);
    // The side that bats second stops once it is ahead, by two runs on average.
    const last = (home: number, away: number) =>
      this.rules.turns && !this.over ? Math.min(away, home + 2) : away;
    switch (variable) {
      case 'margin': {
        const spread = combine(...whole, (home, away) => home - away);
        if (this.rules.turns && !this.over) return this.chased(spread);
        // A draw's chance goes half to each side, so -1 and 1 may be listed twice; `chanceAt` adds
        // such entries up.
        return this.rules.draws ? spread : spread.flatMap(withoutDraw);
      }
      case 'total':
        return combine(...whole, (home, away) => home + last(home, away));
      case 'home':
        return spreadOf(whole[0]);
      case 'away':
        return this.rules.turns ? combine(...whole, last) : spreadOf(whole[1]);
      case 'least':
        return combine(...whole, Math.min);
      case 'score':
        // 3:1 becomes 301. Scores above 20 count as 20.
        return combine(...whole, (home, away) => Math.min(home, 20) * 100 + Math.min(away, 20));
      case 'half margin':
        return combine(...this.reach(0, this.half), (home, away) => home - away);
      case 'half total':
        return combine(...this.reach(0, this.half), (home, away) => home + away);
      case 'course':
        return this.course();
    }
    if (!this.incidents) throw new Error(`No variable "${variable}"`);
    return this.incidents.spread(variable, this.played);
  }

  fields(): Fields {
    const [home, away] = this.total(0, this.periods.length);
    const minute = this.incidents ? this.minute : Math.floor(this.clock) + 1;
    // The period after the break isn't in `periods` yet: of four, a pause with two played is half
    // time, and one with one or three is a timeout.
    const isHalfTime = !this.rules.turns && this.periods.length * 2 === this.rules.periods;
    const state = this.pause <= 0 ? `set${this.periods.length}` : isHalfTime ? 'Half Time' : 'timeout';
    return {
      info: {
        current_game_state: state,
        // Innings have no clock.
        current_game_time: this.pause > 0 || this.rules.unit === 'Runs' ? '' : String(minute),
        score1: String(home),
        score2: String(away),
        ...(this.rules.turns && { pass_team: this.periods.length % 2 ? 'team1' : 'team2' }),
      },
      stats: this.incidents?.stats ?? Object.fromEntries(this.periods.map(asSet)),
      ...(this.incidents && { live_events: this.incidents.events }),
    };
  }

  setScore(home: number, away: number): void {
    const scored = this.total(0, this.periods.length);
    for (const side of [0, 1] as const) {
      let missing = [home, away][side] as number;
      missing -= scored[side];
      // The incidents come first, since the loop over the periods brings `missing` down to 0.
      for (let goal = 0; goal < Math.abs(missing); goal++) {
        if (missing > 0) this.incidents?.addGoal(side, this.minute);
        else this.incidents?.takeGoal(side);
      }
      // A goal that is taken back may have been scored in an earlier period.
      for (const period of [...this.periods].reverse()) {
        // Points to add all go to the last period; points to take go from the last one backwards,
        // none falling below 0. From 2:0 and 1:0, a home score of 1 leaves 1:0 and 0:0.
        const change = Math.max(missing, -period[side]);
        period[side] += change;
        missing -= change;
      }
    }
  }

  end(): void {
    const [home, away] = this.total(0, this.periods.length);
    // In sports without draws, extra time has decided the match.
    if (home === away && !this.rules.draws) this.score(this.random.chance(0.5) ? 0 : 1);
    this.over = true;
  }

  /** The minute that is being played, or was played last, counted through all periods. */
  private get minute(): number {
    const { minutes } = this.rules;
    // At 10.4 minutes into a second half of 45, this is the 11th minute and the 56th in all.
    const ofPeriod = this.pause > 0 ? minutes : Math.min(Math.floor(this.clock) + 1, minutes);
    return ofPeriod + this.period * minutes;
  }

  /** The minutes played, through all periods. */
  private get played(): number {
    const { minutes, periods } = this.rules;
    // A game ended early counts as played in full.
    if (this.over) return periods * minutes;
    return this.period * minutes + (this.pause > 0 ? minutes : Math.min(this.clock, minutes));
  }

  private get half(): number {
    return Math.floor(this.rules.periods / 2);
  }

  private get period(): number {
    return this.periods.length - 1;
  }

  /** The side that bats second stops when it is ahead. */
  private get isWon(): boolean {
    // Being ahead ends the game only in the last period; before that the other side is still to
    // bat.
    if (!this.rules.turns || this.periods.length < this.rules.periods) return false;
    const [home, away] = this.total(0, this.periods.length);
    return away > home;
  }

  private score(side: 0 | 1): Happening {
    const { scores } = this.rules;
    (this.periods.at(-1) as Pair)[side] += this.random.pick(scores);
    this.incidents?.addGoal(side, this.minute);
    // Only sports with one kind of score and a low average have goals; everything else is a
    // 'point'.
    return scores.length === 1 && this.rules.average < 6 ? 'goal' : 'point';
  }

  private total(from: number, to: number): Pair {
    const total: Pair = [0, 0];
    // `to` may lie beyond the periods begun, as in `reach`: `slice` stops at the last one.
    for (const [home, away] of this.periods.slice(from, to)) {
      total[0] += home;
      total[1] += away;
    }
    return total;
  }

  /** What a side is expected to score in a whole period. */
  private share(side: 0 | 1, period: number): number {
    // With turns, `expected` holds for each period a side bats in; otherwise it is for the whole
    // game and is shared out evenly.
    if (this.rules.turns) return period % 2 === side ? this.expected[side] : 0;
    return this.expected[side] / this.rules.periods;
  }

  /** What the sides may score in these periods. */
  private reach(from: number, to: number): [Reach, Reach] {
    const scored = this.total(from, to);
    const side = (index: 0 | 1): Reach => {
      let more = 0;
      for (let period = from; period < to && !this.over; period++) {
        const left =
          period > this.period
            ? 1
            : period < this.period || this.pause > 0
              ? 0
              : 1 - this.clock / this.rules.minutes;
        // Coming periods count in full, finished ones not at all. At minute 15 of the first of two
        // 45-minute halves, a side expecting 1.5 has 0.75 × 2/3 + 0.75 = 1.25 to come.
        more += this.share(index, period) * left;
      }
      return reach(scored[index], more, this.rules.scores);
    };
    return [side(0), side(1)];
  }

  /** A side that bats second and wins is ahead by no more than its last hit. */
  private chased(spread: Spread): Spread {
    const { scores } = this.rules;
    const behind = spread.filter(([margin]) => margin > 0);
    // What the home side doesn't win goes to the side batting second, level scores included, so no
    // draw is left.
    const ahead = 1 - behind.reduce((total, [, chance]) => total + chance, 0);
    // These shares add up to 1 over all leads. Scores of 1, 1, 2 and 4 give leads of 1 to 4 the
    // shares 4/8, 2/8, 1/8 and 1/8.
    const by = (runs: number) => scores.filter((score) => score >= runs).length / sum(scores);
    const wins = Array.from({ length: Math.max(...scores) }, (_, index): Spread[number] => [
      -index - 1,
      ahead * by(index + 1),
    ]);
    // Turned round, the wins run from the largest lead up to -1, which keeps the margins in rising
    // order.
    return [...wins.reverse(), ...behind];
  }

  /** Who leads at half time and who wins, as 3 × the one + the other: 0 away, 1 neither, 2 home. */
  private course(): Spread {
    const difference = (home: number, away: number) => home - away;
    const first = combine(...this.reach(0, this.half), difference);
    const second = combine(...this.reach(this.half, this.rules.periods), difference);
    const chances = new Array<number>(9).fill(0);
    for (const [lead, leadChance] of first) {
      for (const [more, chance] of second) {
        // A home lead of 1 followed by a second half lost by 1 gives 2 × 3 + 1 = 7: home ahead at
        // half time, level at the end.
        const place = (Math.sign(lead) + 1) * 3 + Math.sign(lead + more) + 1;
        chances[place] = (chances[place] ?? 0) + leadChance * chance;
      }
    }
    return chances.map((chance, value) => [value, chance]);
  }
}

const withoutDraw = ([value, chance]: Spread[number]): Spread =>
  value === 0
    ? [
        [-1, chance / 2],
        [1, chance / 2],
      ]
    : [[value, chance]];

const asSet = ([home, away]: Pair, index: number): [string, Fields] => [
  `score_set${index + 1}`,
  { team1_value: home, team2_value: away },
];
