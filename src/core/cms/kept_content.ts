import { GrowingPause, spread } from '@/values/growing_pause';
import { RequestSystem } from '../http/request_system';
import type { JsonMap } from '../json';
import type { LoadStatus } from '../orbel/kept_answer';
import { OfSession } from '../orbel/of_session';
import type { Orbel } from '../orbel/orbel_hub';
import { HiveService } from '../storage/hive_service';
import { contentOf } from './read_content';

const FIRST_PAUSE_MS = 5_000;
const LONGEST_PAUSE_MS = 60_000;
const NEW_MS = 10_000;
/** Nobody waits for a newer copy of what is in sight. */
const RENEW_MS = 10_000;

export const hasEntries = (data: unknown): boolean => Array.isArray(data) && data.length > 0;

interface Options<T> {
  /** The key of a stored copy, for what the first screen shows: the copy stands at once, and without network. */
  storedAs?: string;
  /**
   * Whether the document says anything. Editors write one language after the other: until then the English document
   * stands there, as English texts do.
   */
  isWritten?: (data: T) => boolean;
}

/** A document of the content service. A failed refresh keeps what is shown, and is tried again while somebody listens. */
export class KeptContent<T> extends OfSession {
  data: T | null = null;
  status: LoadStatus = 'idle';
  /** The service says that there is no such document. */
  isMissing = false;
  private newest = 0;
  private answered = 0;
  /** The address of the request that is on its way. */
  private asked = '';
  /** The address that `data` is from. */
  private source = '';
  /**
   * Until when `data` counts as new: a session that begins until then doesn't ask for it again. On a slow line
   * that goes for all that the start loads.
   */
  private newUntil = 0;
  private readonly pauses = new GrowingPause(FIRST_PAUSE_MS, LONGEST_PAUSE_MS);
  private timer: ReturnType<typeof setTimeout> | undefined;
  /** The latest answer was an empty list in the place of content. */
  private isDoubted = false;

  constructor(
    private readonly orbel: Orbel,
    private readonly address: () => string,
    /** Gets "data" of the answer, or all of it where there is none. When it throws, the request has failed. */
    private readonly read: (data: unknown) => T,
    private readonly options: Options<T> = {},
  ) {
    super(orbel);
    this.own(() => clearTimeout(this.timer));
  }

  protected get isAwaited(): boolean {
    return this.asked !== '';
  }

  private get isNew(): boolean {
    return performance.now() < this.newUntil && this.source === this.address();
  }

  protected askAgain(): void {
    // A request to this address that is still on its way serves for the new session, too.
    if (this.newest && !this.isNew && this.asked !== this.address()) void this.load();
  }

  protected override growOld(): void {
    // Forgets a document in another language. Else it would be shown for a moment when its page is opened again.
    if (!this.isHeard && this.data !== null && this.source !== this.address()) {
      this.data = null;
      this.status = 'loading';
    }
    const isInSight = this.isHeard && this.data !== null && this.source === this.address();
    if (!isInSight || this.isAwaited || this.isNew) return super.growOld();
    // A back-end that restarts gives all clients a new session in one moment.
    clearTimeout(this.timer);
    this.isOld = true;
    this.timer = setTimeout(() => super.growOld(), spread(RENEW_MS));
  }

  /** `isRepeated`: the client tries again by itself, so an error stays in sight meanwhile. */
  async load(isRepeated = false): Promise<void> {
    clearTimeout(this.timer);
    this.isOld = false;
    const number = ++this.newest;
    const address = this.address();
    this.asked = address;
    if (this.data === null) {
      this.data = this.stored();
      this.source = address;
    }
    if (!isRepeated) this.show(this.data === null ? 'loading' : 'loaded');
    const ask = (from: string) =>
      RequestSystem.get(from, {
        decoder: (body) => {
          const data = contentOf(body);
          return { data, read: this.read(data) };
        },
      });
    let result = await ask(address);
    const { storedAs, isWritten } = this.options;
    const isBlank = result.error ? result.statusCode === 404 : !isWritten?.(result.data.read);
    const hasCopy = hasEntries(this.data) && this.source === address;
    const inEnglish = address.replace(/(\/v\d\/)[^/]+/, '$1eng');
    if (isWritten && isBlank && inEnglish !== address && (result.error || this.isDoubted || !hasCopy)) {
      const english = await ask(inEnglish);
      // One that got lost on its way is tried again: only the service can say that there is none.
      if (english.statusCode !== 404) result = english;
    }
    if (number === this.newest) this.asked = '';
    // Of two requests the first one to be answered serves until the later one is.
    if (number <= this.answered || this.isDisposed) return;
    if (address !== this.address()) {
      // The player's language or country has become known meanwhile.
      if (number === this.newest) await this.load(isRepeated);
      return;
    }
    const wasMissing = this.isMissing;
    this.isMissing = result.statusCode === 404;
    if (this.isMissing && storedAs) HiveService.deleteFromMain(storedAs);
    // While the partner publishes anew, a list can be empty for a moment: that counts once it is said again.
    const isEmptied = !result.error && hasCopy && !hasEntries(result.data.read);
    this.isDoubted = isEmptied && !this.isDoubted;
    if (result.error || this.isDoubted) {
      if (number === this.newest) this.fail();
      if (wasMissing !== this.isMissing) this.notifyListeners();
      return;
    }
    this.answered = number;
    this.pauses.reset();
    if (storedAs) void HiveService.putToMain(storedAs, { address, data: result.data.data });
    this.data = result.data.read;
    this.source = address;
    this.newUntil = this.orbel.inSession ? 0 : performance.now() + NEW_MS;
    // Tells the listeners also when the document is the same as before: only they know what has changed.
    this.status = 'loaded';
    this.notifyListeners();
  }

  private fail(): void {
    // A missing document may still be put there, but few wait for it.
    const pause = this.isMissing ? LONGEST_PAUSE_MS : this.pauses.next();
    if (this.isHeard) this.timer = setTimeout(() => this.load(true), pause);
    else this.isOld = true;
    this.show(this.data === null ? 'error' : 'loaded');
  }

  private stored(): T | null {
    const { storedAs } = this.options;
    const kept = storedAs ? HiveService.getFromMain<JsonMap>(storedAs, {}) : {};
    // The stored copy is another partner's, or in another language.
    if (kept.address !== this.address()) return null;
    try {
      return this.read(kept.data);
    } catch {
      return null;
    }
  }

  private show(status: LoadStatus): void {
    if (status === this.status) return;
    this.status = status;
    this.notifyListeners();
  }
}
