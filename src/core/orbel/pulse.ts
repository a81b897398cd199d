/**
 * How long a line may be silent before it is asked for a sign of life. With `PATIENCE_MS` that is less than 20 s,
 * in which prices that stand still may look live.
 */
const QUIET_MS = 7_000;
/**
 * Out of sight no price misleads anybody, and each sign wakes the phone's radio. But many hosts close a line that says
 * nothing for a minute.
 */
const UNSEEN_QUIET_MS = 45_000;
/** How long the sign of life may take: a large answer on a slow line holds back everything behind it. */
const PATIENCE_MS = 12_000;
/** Any answer takes a moment. When the sign of life takes longer than this, the line is in doubt. */
const DOUBT_MS = 2_000;
/** How long a tap waits for anything to be heard before it asks for it. */
const ANYWAY_MS = 1_000;
/** A timer that comes this late tells of a page that slept, not of a dead line. */
const LATE_MS = 1_000;
/**
 * A request with more bytes is an upload. Once the page has handed it to the device, it is on
 * its way for a while yet.
 */
export const UPLOAD_BYTES = 65_536;
const UPLOAD_MS = 40_000;
const SLOWEST_BYTES_PER_MS = 32;

export const isPageHidden = (): boolean => globalThis.document?.visibilityState === 'hidden';
const quietMs = () => (isPageHidden() ? UNSEEN_QUIET_MS : QUIET_MS);

/**
 * How long a large request may be on its way. Chromium tells piece by piece how much of it has left. Safari counts it
 * as a whole: there its size says how long a slow line may need.
 */
export class UploadTime {
  private end: number;

  /** `patienceMs`: how long nothing may move. */
  constructor(
    public unsent: number,
    private readonly patienceMs: number,
  ) {
    this.end = performance.now() + unsent / SLOWEST_BYTES_PER_MS + patienceMs;
  }

  isOver(unsent: number): boolean {
    const now = performance.now();
    if (unsent < this.unsent) {
      this.unsent = unsent;
      this.end = Math.max(now + this.patienceMs, unsent ? 0 : this.end);
    }
    return now > this.end;
  }
}

/**
 * Notices a connection that has died without a word, as phones leave behind when they change
 * networks. When nothing has been heard for a while, `Pulse` asks for a sign of life, and gives the
 * line up only when that stays away, too.
 */
export class Pulse {
  private heardAt = 0;
  private askedAt = 0;
  private due = 0;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private readonly waiting = new Set<(heard: boolean) => void>();
  private upload: UploadTime | undefined;

  constructor(
    private readonly ask: () => void,
    private readonly giveUp: () => void,
    /** How many bytes wait to leave. */
    private readonly unsent: () => number = () => 0,
  ) {}

  start(): void {
    this.beat();
    this.lookIn(quietMs());
  }

  stop(): void {
    clearTimeout(this.timer);
    this.tell(false);
  }

  /** Called when something was heard. */
  beat(): void {
    const isAnswer = this.askedAt > this.heardAt;
    this.heardAt = performance.now();
    if (isAnswer) this.lookIn(quietMs());
    if (this.waiting.size) this.tell(true);
  }

  /** Something large goes out, and holds back every answer behind it: while the upload moves, silence says nothing. */
  expectUpload(): void {
    this.upload = new UploadTime(this.unsent(), UPLOAD_MS);
  }

  /** True while a sign of life is overdue. */
  get isInDoubt(): boolean {
    return this.askedAt > this.heardAt && performance.now() > this.askedAt + DOUBT_MS;
  }

  /** Asks for a sign of life, and tells whether anything is heard within this time. */
  isHeard(ms: number): Promise<boolean> {
    this.askForSign();
    return this.hears(ms);
  }

  /** Like `isHeard`, but doesn't put off the moment when the line is given up, however often a waiting player asks. */
  async isAnswering(ms: number): Promise<boolean> {
    // Mostly a price or the answer to the tap itself comes anyway.
    if (await this.hears(ANYWAY_MS)) return true;
    this.ask();
    return this.hears(ms - ANYWAY_MS);
  }

  private hears(ms: number): Promise<boolean> {
    const unsent = this.unsent();
    return new Promise((resolve) => {
      this.waiting.add(resolve);
      setTimeout(() => {
        this.waiting.delete(resolve);
        resolve(unsent > UPLOAD_BYTES && this.unsent() < unsent);
      }, ms);
    });
  }

  private tell(heard: boolean): void {
    for (const resolve of this.waiting) resolve(heard);
    this.waiting.clear();
  }

  private askForSign(): void {
    this.askedAt = performance.now();
    this.lookIn(PATIENCE_MS);
    this.ask();
  }

  private lookIn(ms: number): void {
    clearTimeout(this.timer);
    this.due = performance.now() + ms;
    this.timer = setTimeout(() => this.look(), ms);
  }

  private look(): void {
    const now = performance.now();
    const rest = this.heardAt + quietMs() - now;
    if (rest > 0) this.lookIn(rest);
    else if (this.isInDoubt && now < this.due + LATE_MS && this.upload?.isOver(this.unsent()) !== false)
      this.giveUp();
    else this.askForSign();
  }
}
