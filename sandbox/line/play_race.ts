import type { Fields } from './model';
import type { Happening, Play } from './play';
import type { Random } from './random';
import { type Spread, sum } from './spread';

/** A race or a tournament: one of many wins. */
export class RacePlay implements Play {
  /** The runners by their numbers from 0 on, as they came in. */
  order: number[] = [];
  readonly periods = [];
  private chances: number[];
  private left: number;

  /** `laps`: also the rounds of a tournament. Races of horses have none. */
  constructor(
    private readonly minutes: number,
    private readonly random: Random,
    runners: number,
    private readonly laps = 0,
  ) {
    const weights = Array.from({ length: runners }, () => Math.exp(random.bell() * 1.1));
    const total = sum(weights);
    this.chances = weights.map((weight) => weight / total);
    this.left = minutes * 60;
  }

  step(seconds: number): Happening {
    const { lap } = this;
    this.left -= seconds;
    if (this.left > 0) return this.lap === lap ? 'nothing' : 'clock';
    this.end();
    return 'over';
  }

  /** The lap that is being run, counted from 1. */
  private get lap(): number {
    const passed = 1 - this.left / (this.minutes * 60);
    return Math.min(this.laps, 1 + Math.floor(passed * this.laps));
  }

  /** A runner that doesn't start after all. */
  withdraw(runner: number): void {
    const left = this.chances.map((chance, index) => (index === runner ? 0 : chance));
    this.chances = left.map((chance) => chance / sum(left));
  }

  /**
   * "favourite" is 1 when the runner with the best chance wins; "winner" is a runner's number; "duel 2 5" is 1 when 2
   * comes in before 5, else -1.
   */
  spread(variable: string): Spread {
    const winner = this.order[0];
    if (variable === 'winner') {
      return winner === undefined ? this.chances.map((chance, runner) => [runner, chance]) : [[winner, 1]];
    }
    if (variable === 'favourite') {
      const best = Math.max(...this.chances);
      if (winner !== undefined) return [[Number(this.chances[winner] === best), 1]];
      return [
        [0, 1 - best],
        [1, best],
      ];
    }
    const [first = 0, second = 0] = variable.split(' ').slice(1).map(Number);
    // Nothing to decide between a runner and one that doesn't start.
    if (!this.chances[first] || !this.chances[second]) return [[0, 1]];
    if (winner !== undefined) return [[this.order.indexOf(first) < this.order.indexOf(second) ? 1 : -1, 1]];
    const [one = 0, other = 0] = [this.chances[first], this.chances[second]];
    return [
      [-1, other / (one + other)],
      [1, one / (one + other)],
    ];
  }

  fields(): Fields {
    const info = { current_game_time: '', score1: '', score2: '' };
    return this.laps
      ? { info: { ...info, current_game_state: `set${this.lap}` } }
      : { info: { ...info, current_game_state: 'started', horse_xml: { Status: 'Off' } } };
  }

  /** A race has no score. */
  setScore(): void {}

  end(): void {
    const rank = this.chances.map((chance) => Math.log(this.random.next() + 1e-9) / chance);
    this.order = rank
      .map((_, runner) => runner)
      .filter((runner) => this.chances[runner])
      .sort((a, b) => (rank[b] ?? 0) - (rank[a] ?? 0));
  }
}
