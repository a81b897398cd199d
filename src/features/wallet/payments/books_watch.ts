import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { ChangeNotifier } from '@/core/notifier';
import { onNewSession } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { GrowingPause } from '@/values/growing_pause';
import type { PaymentType } from '../shared/payment_system';
import { BOOKS, type Entry } from './entries';
import type { SentPayment } from './sent_payment';

const TICK_MS = 1_000;
const FIRST_PAUSE_MS = 2_000;
/** Long, since the books are also read at once when the balance changes. */
const LONGEST_PAUSE_MS = 300_000;

/** What the back-end's books have, once they have been asked for payments of one type. */
export interface BooksReading {
  /** The payments that the books were asked for. */
  waiting: readonly SentPayment[];
  /** The oldest first: payments that are alike get them in this order. */
  entries: readonly Entry[];
  /** By `performance.now()`. An answer that comes late may show the books as they were then. */
  askedAt: number;
}

const idsOf = (payments: readonly SentPayment[]) => payments.map(({ id }) => id).join();

/** Reads the back-end's books for as long as payments wait for their entries: soon at first, then ever more rarely. */
export class BooksWatch extends ChangeNotifier {
  private nextLookAt = 0;
  private readonly pauses = new GrowingPause(FIRST_PAUSE_MS, LONGEST_PAUSE_MS);
  private isLooking = false;

  constructor(
    private readonly orbel: Orbel,
    /** The payments whose entries are looked for. While there are none, the back-end isn't asked. */
    private readonly waiting: () => readonly SentPayment[],
    private readonly onRead: (reading: BooksReading) => void,
  ) {
    super();
    this.every(TICK_MS, () => performance.now() >= this.nextLookAt && void this.look());
    this.own(AppLifecycle.onResume(() => this.lookNow()));
    this.own(onNewSession(orbel, () => this.lookNow()));
  }

  /** Reads the books with the next tick, and often again from then on. */
  lookNow(): void {
    this.nextLookAt = 0;
    this.pauses.reset();
  }

  /** The numbers of the entries that the books have before a payment leaves. Null: the back-end doesn't say. */
  async readBefore({ type, sentAt }: SentPayment): Promise<string[] | null> {
    const { query, read } = BOOKS[type];
    const { error, data } = await askOrbel(this.orbel, { ...query(sentAt), rid: 'BOOKS_BEFORE' });
    const entries = error ? null : read(data);
    return (
      entries?.flatMap(({ system, document }) => (system || type === 'withdrawal' ? document : [])) ?? null
    );
  }

  private async look(): Promise<void> {
    if (this.isLooking || !this.waiting().length || !this.orbel.inSession) return;
    this.isLooking = true;
    this.nextLookAt = performance.now() + this.pauses.next();
    try {
      for (const type of ['deposit', 'withdrawal'] as const) await this.readBooks(type);
    } finally {
      this.isLooking = false;
    }
  }

  private async readBooks(type: PaymentType): Promise<void> {
    const ofType = () => this.waiting().filter((payment) => payment.type === type);
    const waiting = ofType();
    if (!waiting.length) return;
    const { query, read } = BOOKS[type];
    const oldest = Math.min(...waiting.map(({ sentAt }) => sentAt));
    const askedAt = performance.now();
    const { error, data } = await askOrbel(this.orbel, query(oldest));
    if (error || this.isDisposed) return;
    // The books may have a payment that has left since they were asked for. Another one would get its entry.
    if (idsOf(ofType()) !== idsOf(waiting)) return this.lookNow();
    const entries = read(data)?.sort((a, b) => a.at - b.at);
    if (entries) this.onRead({ waiting, entries, askedAt });
  }
}
