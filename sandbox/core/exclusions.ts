/** The whole account, or bets and games alone. */
export type Closed = 'account' | 'bets';

/** What people have shut themselves out of, and until when. */
export class Exclusions<Person extends object> {
  private readonly ends = new WeakMap<Person, Partial<Record<Closed, number>>>();

  /** Never makes one shorter that runs already. */
  begin(person: Person, what: Closed, ms: number): void {
    const own = this.ends.get(person) ?? {};
    this.ends.set(person, { ...own, [what]: Math.max(own[what] ?? 0, Date.now() + ms) });
  }

  letPass(person: Person, ms: number): void {
    const own = Object.entries(this.ends.get(person) ?? {});
    this.ends.set(person, Object.fromEntries(own.map(([what, end]) => [what, end - ms])));
  }

  has = (person: Person, what: Closed): boolean => (this.ends.get(person)?.[what] ?? 0) > Date.now();
}
