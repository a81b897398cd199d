/** All clients lose a service in one moment, and must not come back to it in one: each draws a time up to this. */
export const spread = (ms: number): number => ms * (0.5 + Math.random() / 2);

/** Ever longer pauses before the next try. */
export class GrowingPause {
  private ms: number;

  constructor(
    private readonly first: number,
    private readonly longest: number,
  ) {
    this.ms = first;
  }

  next(): number {
    const { ms } = this;
    this.ms = Math.min(2 * ms, this.longest);
    return spread(ms);
  }

  reset(): void {
    this.ms = this.first;
  }
}
