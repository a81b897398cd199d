import { type Disposer, ValueNotifier } from '@/core/notifier';
import type { LoadStatus } from '@/core/orbel/kept_answer';
import { onNewSession } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';
import type { OrbelRequest } from '@/core/orbel/queries';
import { Subscription } from '@/core/orbel/subscription';
import { LineHelper } from './line_helper';

/** How long prices of the lost session may stand open in a new one. Most answers are quicker, and nothing flickers. */
const OLD_MS = 1_000;
/** How long a list stays live that nobody sees: most players come back to it, or to the client, sooner. */
const REST_MS = 60_000;

/** Phones let a client run on for minutes behind another app or a locked screen, where nobody sees its lists. */
export const isClientInSight = new ValueNotifier(true);

/** The line can also answer that there is no such game. */
export type LineStatus = LoadStatus | 'gameNotFound';

/** Ids that come from elsewhere: mostly a `KeptAnswer`. */
interface IdSource {
  readonly status: LineStatus;
  load(): unknown;
  addListener(listener: () => void): Disposer;
}

/** A part of the line that one request describes: loaded, kept live, and back again after every reconnect. */
export class LineFeed extends LineHelper {
  private state: LineStatus = 'idle';
  /** Where the ids come from; only while there are none. */
  private source: IdSource | undefined;
  /** What is shown isn't what was asked for last. */
  isChanging = false;
  private request: OrbelRequest | undefined;
  private subscription: Subscription | undefined;
  private isResting = false;
  private restTimer: ReturnType<typeof setTimeout> | undefined;
  private oldTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly orbel: Orbel) {
    super();
    this.own(() => this.close());
    this.own(() => clearTimeout(this.restTimer));
    this.own(onNewSession(orbel, () => this.lockSoon()));
  }

  get status(): LineStatus {
    return this.source?.status ?? this.state;
  }

  /**
   * For the `whileHeard` of a provider that shows this part. Some time after the last view has gone, nothing comes any
   * more; nor while the whole client is out of sight. A player who returns finds what was there, without its prices until
   * the line has told them anew.
   */
  readonly use = (): Disposer => {
    const follow = () => (isClientInSight.value ? this.wake() : this.restSoon());
    follow();
    const stop = isClientInSight.addListener(follow);
    return () => {
      stop();
      this.restSoon();
    };
  };

  private wake(): void {
    clearTimeout(this.restTimer);
    if (!this.isResting) return;
    this.isResting = false;
    if (this.request) this.subscribe(this.request);
  }

  private restSoon(): void {
    clearTimeout(this.restTimer);
    this.restTimer = setTimeout(() => this.rest(), REST_MS);
  }

  private rest(): void {
    this.isResting = true;
    this.subscription?.dispose();
    this.subscription = undefined;
    if (this.state === 'loaded') this.lock();
  }

  /** Shows this part of the line from now on, and nothing of the one before. */
  open(request: OrbelRequest): void {
    this.close();
    this.state = 'loading';
    this.subscribe(request);
  }

  /** Shows this part of the line as soon as it is here. Until then the one before stays, soon without its prices. */
  change(request: OrbelRequest): void {
    // "Nothing found" would stand there as the answer to this request.
    const isEmpty = !this.games.length && !this.sports.length;
    if (this.state !== 'loaded' || isEmpty) return this.open(request);
    this.subscription?.dispose();
    this.isChanging = true;
    this.lockSoon();
    this.subscribe(request);
  }

  /**
   * Shows what `readIds` finds in `source`, and changes with it. While there are none, status and `retry` are those of
   * the source. The returned function reads the ids anew, for lists that narrow them down.
   */
  changeWith<Id>(
    source: IdSource,
    readIds: () => readonly Id[],
    request: (ids: readonly Id[]) => OrbelRequest,
  ): () => void {
    let known = '';
    const update = () => {
      const ids = readIds();
      const isNews = String(ids) !== known;
      known = String(ids);
      this.source = ids.length ? undefined : source;
      if (!ids.length) {
        if (isNews) this.close();
        this.notifyListeners();
      } else if (isNews) this.change(request(ids));
    };
    this.own(source.addListener(update));
    update();
    return update;
  }

  /** Asks again. What is shown stays until the answer is here. */
  readonly retry = (): void => {
    if (this.source) return void this.source.load();
    if (this.state === 'error') {
      this.state = 'loading';
      this.notifyListeners();
    }
    this.subscription?.ask();
  };

  close(): void {
    this.endWait();
    this.subscription?.dispose();
    this.subscription = this.request = undefined;
    this.state = 'idle';
    this.clearStash();
  }

  private subscribe(request: OrbelRequest): void {
    this.request = request;
    if (this.isResting) return this.notifyListeners();
    this.subscription = new Subscription(this.orbel, request, {
      onData: (tree) => {
        this.endWait();
        this.state = 'loaded';
        this.setFlatLine(tree);
      },
      onUpdate: (changes) => this.updateFlatLine(changes),
      onError: (answer) => this.fail(answer.error),
    });
    this.notifyListeners();
  }

  private endWait(): void {
    clearTimeout(this.oldTimer);
    this.oldTimer = undefined;
    this.isChanging = false;
  }

  private lockSoon(): void {
    // A player who changes the list again and again must not keep the old prices open.
    if (this.state === 'loaded') this.oldTimer ??= setTimeout(() => this.lock(), OLD_MS);
  }

  private fail(isError: boolean): void {
    if (this.isChanging) {
      // What is shown belongs to the request before.
      this.endWait();
      this.clearStash();
    } else if (this.state === 'loaded') {
      // All that was shown has gone from the line, perhaps while the phone slept.
      if (!isError) {
        this.endWait();
        return this.setFlatLine({});
      }
      // Older data is better than an error page, but nobody should bet on its prices.
      return this.lock();
    }
    // Without an error, the answer says that there is no such game.
    this.state = isError ? 'error' : 'gameNotFound';
    this.notifyListeners();
  }
}
