import type { UserModel } from '@/account/user_model';
import { UserProvider } from '@/account/user_provider';
import { noteWallet } from '@/core/in_this_wallet';
import { asMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askForChange } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { accountId } from '@/core/player';
import { earliestNow, now } from '@/core/time/now';
import { pause } from '@/values/pause';
import type { PaymentType } from '../shared/payment_system';
import { type BooksReading, BooksWatch } from './books_watch';
import { type Entry, heldBy, isLater, matchEntries, mayBeMade, mayComeOf, waitingFor } from './entries';
import { checkPaymentAnswer, messageIn, type PaymentOutcome, readCommission } from './payment_answer';
import { counted, reportPayment } from './report_payment';
import type { SentPayment } from './sent_payment';
import { readStatus, takeReturn } from './status_urls';
import { forgetPage, type PaymentPage, storedPage, storePage } from './stored_page';
import {
  hasEnded,
  onStoredElsewhere,
  type PaymentChange,
  readStored,
  store,
  withChange,
} from './stored_payments';
import { tellElsewhere, tellPayment } from './tell_payment';

export type NewPayment = Pick<
  SentPayment,
  'type' | 'product' | 'system' | 'names' | 'paymentId' | 'amount' | 'currency'
>;

const HOUR_MS = 3_600_000;
/** Payment services are slow. */
const ANSWER_MS = 60_000;
/**
 * A withdrawal that the books don't have may still get there for this long: a lost connection sends again what it
 * still held, the back-end may still be at it, and another tab may still wait for the answer.
 */
const MISSING_MS = 60_000;
/** A payment that is to leave waits no longer than this for the store, and for the books. */
const PREPARE_MS = 1_000;

/**
 * Every tab reads the books, and only the one that the player looks at tells them. If there is none, the next that comes
 * into sight does.
 */
const isInSight = () => document.visibilityState !== 'hidden';

const moneyOf = ({ balance, casinoBalance }: UserModel): number => balance + casinoBalance;

/** A payment that is about to leave, with what its entry in the books will be told from others by. */
function asSent(payment: NewPayment, user: UserModel): SentPayment {
  const sentAt = now();
  return {
    ...payment,
    id: String(sentAt),
    player: user.id,
    sentAt,
    notBefore: earliestNow(),
    before: null,
    depositCount: user.depositCount,
    held: heldBy(user),
    state: 'sent',
    document: '',
    message: '',
    isUnconfirmed: false,
    isHidden: true,
  };
}

/**
 * The one road for money in and out. Each payment goes out once and is remembered before it leaves. Whether money has
 * moved is read from the back-end's books: neither a payment page nor a lost answer can tell.
 */
export class Payments extends ChangeNotifier {
  all: readonly SentPayment[] = readStored();
  /** Payment pages that are open or still to open. A reload shows none of them by itself. */
  private readonly pages = new Map<string, PaymentPage>();
  /** Since when the books don't have a withdrawal whose answer was lost. */
  private readonly missingSince = new Map<string, number>();
  /** Withdrawals that the books had before their payment page said that the player has confirmed them. */
  private readonly bookedEarly = new Set<string>();
  /**
   * Payments that were carried out while the player was in another tab. They are told of them even where the books
   * have another sum.
   */
  private readonly untold = new Set<string>();
  /** Withdrawals that an alert tells the player of: a card behind it would say the same. */
  private readonly inAlert = new Set<string>();
  private readonly books: BooksWatch;

  constructor(
    private readonly orbel: Orbel,
    private readonly user: Pick<UserProvider, 'userModel' | 'addListener' | 'getUserData'>,
    /**
     * Tells the player of a payment that has just ended, unless they are looking at it. True once they have read it.
     */
    private readonly tell: (payment: SentPayment) => Promise<boolean>,
  ) {
    super();
    this.books = this.own(
      new BooksWatch(
        orbel,
        () => this.waiting,
        (reading) => this.compare(reading),
      ),
    );
    let { userModel } = user;
    this.own(
      user.addListener(() => {
        const old = userModel;
        userModel = user.userModel;
        const isOther = userModel.id !== old.id;
        const change = moneyOf(userModel) - moneyOf(old);
        const isNews =
          isOther ||
          userModel.depositCount !== old.depositCount ||
          this.waiting.some((payment) => mayComeOf(payment, change));
        if (isNews) this.lookNow();
        // Each wallet has cards of its own.
        if (isOther) this.notifyListeners();
      }),
    );
    this.own(
      onStoredElsewhere((stored) => {
        const own = this.all.filter(({ state }) => state === 'sent');
        this.all = [...own, ...stored.filter(({ id }) => !own.some((one) => one.id === id))];
        this.notifyListeners();
      }),
    );
    this.hearReturn();
  }

  /** A payment page that took the whole window has led back: the client starts with what it says of the payment. */
  private hearReturn(): void {
    const query = takeReturn();
    const status = readStatus(query);
    const payment = this.all.find(
      (one) =>
        one.state === 'open' &&
        one.type === query.get('paymentType') &&
        String(one.paymentId) === query.get('paymentId') &&
        one.amount === query.get('amount'),
    );
    if (payment && status) return this.leavePage(payment.id, status);
    // Banks' apps lead back to the phone's usual browser, which knows nothing of a payment that was begun in another one,
    // or on the home screen. Who finds only the ways to pay there would pay again.
    const mayBeOfHere = ({ type, sentAt }: SentPayment) =>
      type === query.get('paymentType') && sentAt > now() - HOUR_MS;
    const isOver = status === 'cancel' || status === 'fail';
    if (query.has('paymentType') && !isOver && !this.all.some(mayBeOfHere)) void tellElsewhere();
  }

  async send(payment: NewPayment, request: OrbelRequest): Promise<PaymentOutcome> {
    if (this.isSending) return { is: 'busy' };
    // A payment that waits for a connection could leave long after the player has given it up.
    if (!this.orbel.inSession) return { is: 'notSent' };
    const sent = asSent(payment, this.user.userModel);
    const isSameWallet = noteWallet();
    await this.prepare(sent);
    // Neither another player nor another wallet may pay for this.
    if (this.isDisposed) return new Promise(() => {});
    if (!isSameWallet()) return this.forget(sent, { is: 'notSent' });
    const answer = await askForChange(this.orbel, request, { timeoutMs: ANSWER_MS });
    // The player has left: nobody else is to be told, or led to the payment page.
    if (this.isDisposed) return new Promise(() => {});
    return this.take(sent, request, answer);
  }

  /** Remembers a payment that is about to leave, and what the books have by then: later they may already have it. */
  private async prepare(sent: SentPayment): Promise<void> {
    const patience = pause(PREPARE_MS).then(() => null);
    // The player has seen the cards of payments that have ended. After the next one, a failure would seem to be that one's.
    const seen = this.all
      .filter((one) => hasEnded(one) && !one.isHidden && this.isOwn(one))
      .map((one) => ({ ...one, isHidden: true }));
    const isKept = this.keep({ changed: [sent, ...seen] });
    const before = await Promise.race([this.books.readBefore(sent), patience]);
    // Of deposits only those of the last day are read, so the entries of earlier payments are added.
    const known = this.all.map(({ document }) => document).filter(Boolean);
    if (before) this.change(sent.id, { before: [...before, ...known] });
    await Promise.race([isKept, patience]);
  }

  /** What follows from the back-end's answer to a payment. */
  private take(
    sent: SentPayment,
    request: OrbelRequest,
    { error, errorText, errorCode, madeUp, data }: CustomOrbelAnswer,
  ): PaymentOutcome {
    if (madeUp === 'noAnswer') return this.lose(sent);
    if (madeUp) return this.forget(sent, { is: 'notSent' });
    if (error) {
      reportPayment(sent, 'failed', errorText, errorCode);
      return this.forget(sent, { is: 'refused', text: errorText, code: errorCode });
    }
    if (data.method === 'formDraw')
      return this.forget(sent, { is: 'form', fields: data.fields, message: messageIn(data) });
    const commission = asMap(request.params.payee).precheck === true ? readCommission(data) : null;
    if (commission) return this.forget(sent, { is: 'taxed', commission });

    const step = checkPaymentAnswer(data, sent);
    // The answer says nothing, but money may have moved all the same.
    if (step.is === 'nowhere') return this.lose(sent);
    if (step.is === 'failed') {
      reportPayment(sent, 'failed');
      return this.forget(sent, { is: 'step', step, payment: sent });
    }
    // The player is in another tab. That one tells them as soon as it finds the payment in the books, or has done so
    // already.
    if (step.is === 'done' && !isInSight()) {
      if (!this.isToldElsewhere(sent)) {
        this.untold.add(sent.id);
        this.change(sent.id, { state: 'pending', isHidden: false });
      }
      return { is: 'toldElsewhere' };
    }
    if (step.is === 'page') {
      this.pages.set(sent.id, step);
      storePage(sent.id, step);
    }
    const isDeposit = sent.type === 'deposit';
    // A withdrawal has only to be taken, and the player reads the back-end's message on that.
    const pending = isDeposit ? 'pending' : 'arrived';
    const state = ({ page: 'open', pending, toPay: 'pending', done: 'arrived' } as const)[step.is];
    reportPayment(counted(sent, this.all), state === 'arrived' ? state : 'sent');
    const message = 'message' in step && isDeposit ? step.message : '';
    const isUnconfirmed = !isDeposit && state === 'open';
    this.change(sent.id, { state, message, isUnconfirmed, isHidden: state !== 'pending' });
    this.lookNow();
    return { is: 'step', step, payment: sent };
  }

  /** The payments that the player is to be told of, the newest first. */
  shown = (type: PaymentType): SentPayment[] =>
    this.all.filter(
      (payment) =>
        payment.type === type &&
        (!payment.isHidden || payment.state === 'sent') &&
        !this.inAlert.has(payment.id) &&
        this.isOwn(payment),
    );

  find = (id: string): SentPayment | undefined => this.all.find((payment) => payment.id === id);

  /** The payment page, if it can be opened, or opened again. */
  pageOf = (id: string): PaymentPage | undefined => this.pages.get(id) ?? storedPage(id);

  /** Notes how a payment page has closed: by its own word, or because the player has left it. */
  leavePage(id: string, end: 'success' | 'pending' | 'cancel' | 'fail' | 'left'): void {
    this.pages.delete(id);
    if (end === 'success') forgetPage(id);
    const state = {
      success: 'pending',
      pending: 'pending',
      fail: 'failed',
      cancel: 'failed',
      left: 'open',
    } as const;
    const payment = this.find(id);
    if (payment?.state === 'open') {
      // Its money is gone already, whatever the page says. The back-end learns of that later than the player.
      const isGone = this.bookedEarly.has(id) || payment.held !== heldBy(this.user.userModel);
      const isHeld = payment.isUnconfirmed && isGone;
      this.change(id, {
        state: isHeld && end === 'fail' ? 'unknown' : state[end],
        isUnconfirmed: isHeld && state[end] !== 'pending',
        isHidden: end === 'cancel',
      });
    }
    // The back-end can hear first that the player has cancelled it. That is no news to them.
    if (payment?.state === 'failed' && end === 'cancel') this.hide(id);
    this.lookNow();
  }

  /** The player has read the card. If the money still comes, they are told. */
  hide = (id: string): void => this.change(id, { isHidden: true });

  /** The payment page can't open, since its form is no longer in front: the payment's card leads there. */
  keepPage = (id: string): void => this.change(id, { isHidden: false });

  lookNow(): void {
    this.books.lookNow();
  }

  private get isSending(): boolean {
    return this.all.some(({ state }) => state === 'sent');
  }

  /**
   * Whether a payment belongs to the wallet in use. None does while the player goes over to another one, whose books
   * don't have it.
   */
  private isOwn = ({ player }: SentPayment): boolean =>
    player === this.user.userModel.id && player === accountId.value;

  private lose(sent: SentPayment): PaymentOutcome {
    if (this.isToldElsewhere(sent)) return { is: 'toldElsewhere' };
    this.change(sent.id, { state: 'unknown', isHidden: false });
    this.lookNow();
    return { is: 'unknown' };
  }

  /** Whether another tab has told the player how the payment ended, while this one waited for the answer. */
  private isToldElsewhere({ id }: SentPayment): boolean {
    const told = readStored().find((one) => one.id === id && hasEnded(one));
    if (told) void this.keep({ changed: [told] });
    return told !== undefined;
  }

  private forget<T>({ id }: SentPayment, outcome: T): T {
    void this.keep({ gone: id });
    return outcome;
  }

  private change(id: string, changes: Partial<SentPayment>): void {
    const payment = this.find(id);
    if (!payment) return;
    const changed = { ...payment, ...changes };
    if (hasEnded(changed)) forgetPage(id);
    void this.keep({ changed: [changed] });
  }

  private keep(change: PaymentChange): Promise<void> {
    if (this.isDisposed) return Promise.resolve();
    this.all = withChange(this.all, change);
    this.notifyListeners();
    return store(change);
  }

  /** The payments whose entries are looked for. None while one is being sent: another could get its entry. */
  private get waiting(): readonly SentPayment[] {
    return this.isSending ? [] : waitingFor(this.all.filter(this.isOwn));
  }

  /** Ends the payments that the books have, and the lost withdrawals that they would have by now. */
  private compare({ waiting, entries, askedAt }: BooksReading): void {
    // The books may be those of another wallet by now.
    if (!waiting.every(this.isOwn)) return;
    const own = this.all.filter(this.isOwn);
    const found = matchEntries(waiting, entries, own, this.user.userModel.depositCount);
    const known = [...this.all, ...found.values()].map(({ document }) => document);
    const others = entries.filter(({ document }) => !known.includes(document));
    for (const asked of waiting) {
      const entry = found.get(asked);
      // Its page may have closed while the books were on their way, or another tab may have told the player.
      const payment = this.find(asked.id);
      if (!payment) continue;
      if (payment.isUnconfirmed && entry?.isOnItsWay) {
        this.bookedEarly.add(payment.id);
        continue;
      }
      const isTold = payment.state === 'arrived';
      if (entry) {
        const { document, amount, isBack } = entry;
        const state = isBack ? 'failed' : 'arrived';
        if (isTold || payment.state === state) this.change(payment.id, { document, amount });
        else if (isInSight()) this.end(payment, { state, document, amount });
      } else if (!isTold && isInSight() && this.untold.delete(payment.id)) {
        this.end(payment, { state: 'arrived' });
      } else this.seeToMissing(payment, others, askedAt);
    }
  }

  /** Sees to a payment that isn't in the books. `others`: their entries that belong to no payment. */
  private seeToMissing(payment: SentPayment, others: readonly Entry[], askedAt: number): void {
    const isDeposit = payment.type === 'deposit';
    // One of them may be this payment after all: less a fee, or not counted yet.
    const mayBeThere = others.some((one) => (one.system || !isDeposit) && isLater(payment, one));
    if (isDeposit && mayBeThere) this.user.getUserData();
    if (isDeposit || mayBeThere || !['unknown', 'pending'].includes(payment.state)) return;
    if (this.isMissingLong(payment, askedAt) && isInSight() && !mayBeMade(payment, this.user.userModel))
      this.end(payment, { state: 'failed' });
  }

  /**
   * Whether a withdrawal has been missing from the books for too long. `askedAt`: an answer that comes late may show
   * them as they were then.
   */
  private isMissingLong({ id }: SentPayment, askedAt: number): boolean {
    // Both times are by `performance.now()`, which doesn't jump when the device's clock is set.
    const since = this.missingSince.get(id) ?? askedAt;
    this.missingSince.set(id, since);
    return askedAt - since >= MISSING_MS;
  }

  private end({ id }: SentPayment, changes: Partial<SentPayment>): void {
    this.change(id, { ...changes, isHidden: false });
    const payment = this.find(id);
    if (payment) reportPayment(counted(payment, this.all), payment.state);
    // While the payment page is open, the player isn't told: they are once it closes.
    if (payment && !this.pages.has(id)) void this.tellEnd(payment);
  }

  /** Tells the player how a payment has ended. Once they have read that money has come, it needs no card. */
  async tellEnd(payment: SentPayment): Promise<void> {
    const { id, type, state } = payment;
    if (type === 'withdrawal' && state === 'arrived') this.inAlert.add(id);
    const isRead = await this.tell(payment);
    this.inAlert.delete(id);
    if (isRead && state === 'arrived') this.hide(id);
  }
}

locator.register(Payments, () => new Payments(OrbelSocket, locator.get(UserProvider), tellPayment), 'player');
