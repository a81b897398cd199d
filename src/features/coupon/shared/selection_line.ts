import type { JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier, type Disposer } from '@/core/notifier';
import { onNewSession } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { updateFromLine } from '../data/read_selection';
import { type LinePlace, SelectionFeed } from '../data/selection_feed';
import { isOtherBase, type LineFacts, NO_FACTS } from '../domain/bet_event_details';

type Sides = Partial<Pick<LineFacts, 'team1Name' | 'team2Name'>>;

interface Holder {
  /** The line of the bet that is meant: the player may have read it before another holder has. */
  base: string | null;
  /** Home and away as the line had them then. */
  sides: Sides;
  /** Called when the back-end has never heard of the outcome, or it is another bet now. */
  tell: () => void;
}

interface Entry {
  facts: LineFacts;
  feed: SelectionFeed;
  holders: Set<Holder>;
  /** What the line has said since the last step. */
  news: JsonMap | null;
  /** The new session has told nothing of the outcome yet. */
  isAwaited: boolean;
}

/** Holders hear of new prices at most this often. */
const STEP_MS = 100;
/** How long a price of the lost session holds in a new one. Most answers are quicker. */
const OLD_MS = 1_000;

/** Home and away have changed places on the line. */
const areTurned = (before: Sides, { team1Name, team2Name }: Sides): boolean =>
  team1Name !== team2Name && team1Name === before.team2Name && team2Name === before.team1Name;

/** What the line says of outcomes. Each is fed once, whoever holds it: the slip, an express bet, both. */
export class SelectionLine extends ChangeNotifier {
  private readonly entries = new Map<number, Entry>();
  private timer: ReturnType<typeof setTimeout> | undefined;
  private oldTimer: ReturnType<typeof setTimeout> | undefined;
  private lastStep = Number.NEGATIVE_INFINITY;

  constructor(readonly orbel: Orbel) {
    super();
    this.own(onNewSession(orbel, () => this.lockSoon()));
    this.own(() => clearTimeout(this.timer));
    this.own(() => clearTimeout(this.oldTimer));
    this.own(() => {
      for (const { feed } of this.entries.values()) feed.dispose();
    });
  }

  factsOf = (eventId: number): LineFacts => this.entries.get(eventId)?.facts ?? NO_FACTS;

  /** `known`: what can be shown of the outcome before the line answers. Returns a function that lets go of it. */
  hold(place: LinePlace, known: Partial<LineFacts>, onUnknown: () => void): Disposer {
    const { eventId, marketId } = place;
    const facts: LineFacts = { ...NO_FACTS, ...known, marketId };
    const entry = this.entries.get(eventId) ?? this.follow(place, facts);
    // Until the line answers, its facts are what another holder has read.
    const line = entry.facts.isLoading ? NO_FACTS : entry.facts;
    // Placed bets and bookings may name the sides in another order.
    const sides = known.isOfLine ? known : line;
    const holder = { base: known.base ?? line.base, sides, tell: onUnknown };
    entry.holders.add(holder);
    // The line may have answered another holder before, and says nothing new.
    if (!entry.facts.isLoading) this.schedule();
    return () => {
      entry.holders.delete(holder);
      if (entry.holders.size || this.entries.get(eventId) !== entry) return;
      entry.feed.dispose();
      this.entries.delete(eventId);
    };
  }

  private follow(place: LinePlace, facts: LineFacts): Entry {
    const { eventId } = place;
    const feed = new SelectionFeed(this.orbel, place, facts.title !== null, {
      onTree: (tree) => {
        entry.news = tree;
        entry.isAwaited = false;
        this.schedule();
      },
      onRefused: () => {
        if (entry.facts.title === null) for (const { tell } of [...entry.holders]) tell();
        // A match can end while betting on it is paused.
        else if (!entry.facts.isGone || entry.facts.isBlocked) {
          entry.facts = { ...entry.facts, isLoading: false, isGone: true, isBlocked: false };
          this.notifyListeners();
        }
      },
    });
    const entry: Entry = { facts, feed, holders: new Set(), news: null, isAwaited: false };
    this.entries.set(eventId, entry);
    return entry;
  }

  /** An outcome that the new session doesn't tell of within a second takes no bets until it does. */
  private lockSoon(): void {
    for (const entry of this.entries.values()) entry.isAwaited = true;
    clearTimeout(this.oldTimer);
    this.oldTimer = setTimeout(() => {
      const old = [...this.entries.values()].filter(({ isAwaited }) => isAwaited);
      for (const entry of old) entry.facts = { ...entry.facts, isOld: true };
      if (old.length) this.notifyListeners();
    }, OLD_MS);
  }

  private schedule(): void {
    const wait = Math.max(0, this.lastStep + STEP_MS - performance.now());
    this.timer ??= setTimeout(() => this.applyNews(), wait);
  }

  private applyNews(): void {
    this.timer = undefined;
    this.lastStep = performance.now();
    const misled: (() => void)[] = [];
    for (const entry of this.entries.values()) {
      const { news, holders, isAwaited } = entry;
      if (news) entry.facts = updateFromLine(entry.facts, news);
      entry.news = null;
      const { isLoading, base } = entry.facts;
      // The player can have read on a page what the new session tells here only in a moment.
      if (isLoading || (isAwaited && !news)) continue;
      for (const holder of holders) {
        // What was "Lions win" would be a bet on the Bears.
        const isTurned = areTurned(holder.sides, entry.facts);
        // Who is told of one line can let go of others: a multiple of which two have moved hears it once.
        if (isTurned || isOtherBase(holder.base, base))
          misled.push(() => holders.has(holder) && holder.tell());
        holder.base = base ?? holder.base;
        holder.sides = entry.facts;
      }
    }
    for (const tell of misled) tell();
    this.notifyListeners();
  }
}

locator.register(SelectionLine, () => new SelectionLine(OrbelSocket), 'client');
