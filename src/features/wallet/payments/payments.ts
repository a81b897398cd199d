import { UserProvider } from '@/account/user_provider';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import type { JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { onNewSession } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { HiveService } from '@/core/storage/hive_service';
import { OF_PLAYER, OF_PLAYER_OPEN } from '@/core/storage/of_player';
import { earliestNow, now } from '@/core/time/now';
import type { PaymentType } from '../shared/payment_system';
import { checkPaymentAnswer, type PaymentStep } from './payment_answer';
import {
  depositsQuery,
  findEntry,
  isLater,
  readDeposits,
  readPayments,
  readWithdrawals,
  type SentPayment,
  withdrawalsQuery,
} from './sent_payment';
import { tellPayment } from './tell_payment';

export type PaymentOutcome =
  | { is: 'busy' }
  /** Nothing has left: there is no connection. */
  | { is: 'notSent' }
  | { is: 'refused'; text: string }
  /** The answer was lost. The payment is being looked up. */
  | { is: 'unknown' }
  /** The back-end asks for more before it goes on. */
  | { is: 'form'; fields: unknown }
  | { is: 'step'; step: PaymentStep; payment: SentPayment };

export type NewPayment = Pick<SentPayment, 'type' | 'system' | 'amount' | 'currency'> & { paymentId: number };

const KEY = `${OF_PLAYER}payments`;
/** Those that may still take or bring money. */
const OPEN_KEY = `${OF_PLAYER_OPEN}payments`;
/** Payment services are slow. */
const ANSWER_MS = 60_000;
const TICK_MS = 1_000;
const FIRST_PAUSE_MS = 2_000;
/** When the balance changes, it is looked at once. */
const LONGEST_PAUSE_MS = 300_000;
/**
 * What isn't there yet may still arrive this long: a lost connection sends again what it still held, the back-end may
 * still be at it, and another tab may still wait for the answer.
 */
const MISSING_MS = 60_000;
/** A store that doesn't answer must not hold up a payment for ever. */
const STORE_MS = 1_000;
/** Money that hasn't come by then is a matter for the support. */
const GIVEN_UP_MS = 3 * 86_400_000;
const MOST_KEPT = 50;
/** By then a payment that has ended stands in the books, if it ever will. */
const BOOKED_MS = 600_000;

/** Its entry in the books isn't known yet. A payment that has ended needs it too, or another could take it for its own. */
const isWanted = ({ state, document, sentAt }: SentPayment) =>
  document === '' && state !== 'sent' && (!hasEnded({ state }) || now() - sentAt < BOOKED_MS);

const hasEnded = ({ state }: Pick<SentPayment, 'state'>): boolean =>
  state === 'arrived' || state === 'failed';

const readStored = (): SentPayment[] =>
  [OPEN_KEY, KEY]
    .flatMap((key) => readPayments(HiveService.getFromMain<unknown[]>(key, [])))
    .sort((a, b) => b.sentAt - a.sentAt);

async function store(all: readonly SentPayment[]): Promise<void> {
  const open = all.filter((payment) => !hasEnded(payment));
  await Promise.all([
    open.length ? HiveService.putToMain(OPEN_KEY, open) : HiveService.deleteFromMain(OPEN_KEY),
    HiveService.putToMain(KEY, all.filter(hasEnded)),
  ]);
}

/** Of payments that are alike, an entry belongs to the one that is most likely to have been made, then to the oldest. */
const DOUBTS: Readonly<Record<SentPayment['state'], number>> = {
  arrived: 0,
  pending: 0,
  sent: 1,
  unknown: 1,
  open: 1,
  failed: 2,
};

/**
 * The one road for money in and out. Each payment goes out once and is remembered before it leaves. Whether money has
 * moved is read from the back-end's books: neither a payment page nor a lost answer can tell.
 */
export class Payments extends ChangeNotifier {
  all: readonly SentPayment[] = readStored();
  /** In memory only: a reload must neither show nor repeat them. */
  private readonly pages = new Map<string, PaymentStep & { is: 'page' }>();
  /** Since when the books don't have a withdrawal whose answer was lost. */
  private readonly missingSince = new Map<string, number>();
  private nextLookAt = 0;
  private pause = FIRST_PAUSE_MS;
  private isLooking = false;

  constructor(
    private readonly orbel: Orbel,
    private readonly user: Pick<UserProvider, 'userModel' | 'addListener'>,
    /** Called with what has just ended, for who isn't looking at it. */
    private readonly tell: (payment: SentPayment) => void,
  ) {
    super();
    this.every(TICK_MS, () => performance.now() >= this.nextLookAt && void this.look());
    this.own(AppLifecycle.onResume(() => this.lookNow()));
    this.own(onNewSession(orbel, () => this.lookNow()));
    let { balance } = user.userModel;
    this.own(
      user.addListener(() => {
        if (user.userModel.balance === balance) return;
        balance = user.userModel.balance;
        this.lookNow();
      }),
    );
    // The second of the two that are written.
    this.own(
      HiveService.onChangeElsewhere(KEY, () => {
        const own = this.all.filter(({ state }) => state === 'sent');
        this.all = [...own, ...readStored().filter(({ id }) => !own.some((one) => one.id === id))];
        this.notifyListeners();
      }),
    );
  }

  async send({ paymentId, ...payment }: NewPayment, request: OrbelRequest): Promise<PaymentOutcome> {
    if (this.isSending) return { is: 'busy' };
    // One that waits for a connection could leave long after the player has given it up.
    if (!this.orbel.inSession) return { is: 'notSent' };
    const sentAt = now();
    const sent: SentPayment = {
      ...payment,
      ...{
        id: String(sentAt),
        player: this.user.userModel.id,
        sentAt,
        notBefore: earliestNow(),
        state: 'sent',
        document: '',
        isHidden: true,
      },
    };
    const patience = new Promise((resolve) => setTimeout(resolve, STORE_MS));
    await Promise.race([this.keep([sent, ...this.all]), patience]);
    const { error, errorText, madeUp, data } = await askOrbel(this.orbel, request, { timeoutMs: ANSWER_MS });
    // The player has left: nobody else is to be told, or led to the page.
    if (this.isDisposed) return new Promise(() => {});
    if (madeUp === 'noAnswer') {
      this.change(sent.id, { state: 'unknown', isHidden: false });
      this.lookNow();
      return { is: 'unknown' };
    }
    if (error) return this.forget(sent, madeUp ? { is: 'notSent' } : { is: 'refused', text: errorText });
    if (data.method === 'formDraw') return this.forget(sent, { is: 'form', fields: data.fields });

    const step = checkPaymentAnswer(data, sent.system, paymentId);
    if (step.is === 'failed' || step.is === 'nowhere')
      return this.forget(sent, { is: 'step', step, payment: sent });
    if (step.is === 'page') this.pages.set(sent.id, step);
    const state = ({ page: 'open', pending: 'pending', done: 'arrived' } as const)[step.is];
    this.change(sent.id, { state, isHidden: state !== 'pending' });
    this.lookNow();
    return { is: 'step', step, payment: sent };
  }

  /** What the player is to be told of, the newest first. */
  shown = (type: PaymentType): SentPayment[] =>
    this.all.filter((payment) => payment.type === type && !payment.isHidden && this.isOwn(payment));

  find = (id: string): SentPayment | undefined => this.all.find((payment) => payment.id === id);

  /** Undefined after a reload. */
  pageOf = (id: string) => this.pages.get(id);

  /** What is known of a payment whose page has closed, by its own word or by the player. */
  leavePage(id: string, end: 'success' | 'pending' | 'cancel' | 'fail' | 'left'): void {
    this.pages.delete(id);
    const state = {
      success: 'pending',
      pending: 'pending',
      fail: 'failed',
      cancel: 'failed',
      left: 'open',
    } as const;
    if (this.find(id)?.state === 'open') this.change(id, { state: state[end], isHidden: end === 'cancel' });
    this.lookNow();
  }

  /** The player has read it. Money that still comes is told. */
  hide = (id: string): void => this.change(id, { isHidden: true });

  lookNow(): void {
    this.nextLookAt = 0;
    this.pause = FIRST_PAUSE_MS;
  }

  private get isSending(): boolean {
    return this.all.some(({ state }) => state === 'sent');
  }

  private isOwn = ({ player }: SentPayment): boolean => player === this.user.userModel.id;

  private forget<T>({ id }: SentPayment, outcome: T): T {
    void this.keep(this.all.filter((payment) => payment.id !== id));
    return outcome;
  }

  private change(id: string, changes: Partial<SentPayment>): void {
    void this.keep(this.all.map((payment) => (payment.id === id ? { ...payment, ...changes } : payment)));
  }

  private keep(all: readonly SentPayment[]): Promise<void> {
    if (this.isDisposed) return Promise.resolve();
    this.all = all.filter(({ sentAt }) => sentAt > now() - GIVEN_UP_MS).slice(0, MOST_KEPT);
    this.notifyListeners();
    return store(this.all);
  }

  private async look(): Promise<void> {
    // What it has done to the books would be taken for another's.
    if (this.isSending) return;
    const waiting = this.all
      .filter((payment) => this.isOwn(payment) && isWanted(payment))
      .sort((a, b) => DOUBTS[a.state] - DOUBTS[b.state] || a.sentAt - b.sentAt);
    if (this.isLooking || !waiting.length || !this.orbel.inSession) return;
    this.isLooking = true;
    this.nextLookAt = performance.now() + this.pause;
    this.pause = Math.min(2 * this.pause, LONGEST_PAUSE_MS);
    try {
      const deposits = waiting.filter(({ type }) => type === 'deposit');
      const oldest = Math.min(...deposits.map(({ sentAt }) => sentAt));
      if (deposits.length) await this.readBooks(deposits, depositsQuery(oldest), readDeposits);
      const withdrawals = waiting.filter(({ type }) => type === 'withdrawal');
      if (withdrawals.length) await this.readBooks(withdrawals, withdrawalsQuery(), readWithdrawals);
    } finally {
      this.isLooking = false;
    }
  }

  private async readBooks(
    waiting: readonly SentPayment[],
    query: OrbelRequest,
    read: (data: JsonMap) => ReturnType<typeof readDeposits>,
  ): Promise<void> {
    const { error, data } = await askOrbel(this.orbel, query);
    if (error || this.isDisposed) return;
    // The oldest first, as the payments are.
    const entries = read(data).sort((a, b) => a.at - b.at);
    for (const payment of waiting) {
      const known = this.all.map((one) => one.document);
      const document = findEntry(payment, entries, known);
      if (document && payment.state === 'arrived') this.change(payment.id, { document });
      else if (document) this.end(payment, { state: 'arrived', document });
      else if (payment.type === 'withdrawal' && payment.state === 'unknown') {
        // Any other new entry may be this one after all, less a fee.
        const isMissing = !entries.some(
          (entry) => !known.includes(entry.document) && isLater(payment, entry),
        );
        if (isMissing && this.isLost(payment)) this.end(payment, { state: 'failed' });
      }
    }
  }

  private isLost({ id }: SentPayment): boolean {
    // By the clock that nobody can set.
    const since = this.missingSince.get(id) ?? performance.now();
    this.missingSince.set(id, since);
    return performance.now() - since >= MISSING_MS;
  }

  private end({ id }: SentPayment, changes: Partial<SentPayment>): void {
    this.change(id, { ...changes, isHidden: false });
    const payment = this.find(id);
    // While its page is open, the player is told once that closes.
    if (payment && !this.pages.has(id)) this.tell(payment);
  }
}

locator.register(Payments, () => new Payments(OrbelSocket, locator.get(UserProvider), tellPayment), 'player');
