/** The whole account, or bets and games alone. */
export type Closed = 'account' | 'bets';

/** A time of each week, in minutes since Monday, 00:00 UTC. It may reach into the next week. */
export interface WeeklyWindow {
  from: number;
  to: number;
}

const WEEK_MINUTES = 7 * 24 * 60;
const MINUTE_MS = 60_000;

function minuteOfWeek(at: number): number {
  const date = new Date(at);
  return ((date.getUTCDay() + 6) % 7) * 1440 + date.getUTCHours() * 60 + date.getUTCMinutes();
}

/** What people have shut themselves out of, and until when. */
export class Exclusions<Person extends object> {
  private readonly ends = new WeakMap<Person, Partial<Record<Closed, number>>>();
  private readonly weeks = new WeakMap<Person, readonly WeeklyWindow[]>();

  /** Never shortens an exclusion that runs already. */
  begin(person: Person, what: Closed, ms: number): void {
    const own = this.ends.get(person) ?? {};
    this.ends.set(person, { ...own, [what]: Math.max(own[what] ?? 0, Date.now() + ms) });
  }

  letPass(person: Person, ms: number): void {
    const own = Object.entries(this.ends.get(person) ?? {});
    this.ends.set(person, Object.fromEntries(own.map(([what, end]) => [what, end - ms])));
  }

  has = (person: Person, what: Closed): boolean =>
    (this.ends.get(person)?.[what] ?? 0) > Date.now() || (what === 'bets' && this.timeOffLeft(person) > 0);

  /** Sets the times of each week without bets. A former one that runs now lasts to its end all the same. */
  planWeek = (person: Person, windows: readonly WeeklyWindow[]): void => {
    this.begin(person, 'bets', this.timeOffLeft(person));
    this.weeks.set(person, windows);
  };

  /** In milliseconds. */
  private timeOffLeft(person: Person): number {
    const minute = minuteOfWeek(Date.now());
    const ends = (this.weeks.get(person) ?? []).flatMap(({ from, to }) =>
      [minute, minute + WEEK_MINUTES].filter((at) => at >= from && at < to).map((at) => to - at),
    );
    return Math.max(0, ...ends) * MINUTE_MS - (ends.length ? Date.now() % MINUTE_MS : 0);
  }
}
