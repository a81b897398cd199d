import type { UserModel } from '@/account/user_model';
import { asList, asMap, asNumber, type JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';
import { now } from '@/core/time/now';
import { asWords } from '@/core/words';
import { round } from '@/values/round';
import { readDecimal } from '../form/decimal';
import type { PaymentType } from '../shared/payment_system';
import type { SentPayment } from './sent_payment';

/** Money that has come or gone, as the back-end's books have it. */
export interface Entry {
  document: string;
  system: string;
  /** Decimal text. */
  amount: string;
  at: number;
  /** A withdrawal that was cancelled or declined: its money is back. */
  isBack?: boolean;
  /** A withdrawal that hasn't ended yet. */
  isOnItsWay?: boolean;
}

/** The statuses of withdrawals whose money is back: cancelled, by either number, and declined. */
export const GIVEN_BACK = [4, -1, -2];
const PAID = 3;

/** The back-end's clock and that of the client's host may differ by minutes. */
const CLOCK_ERROR_S = 600;
const DAY_S = 86_400;

const readDeposits = (data: JsonMap): Entry[] =>
  asList(data.details)
    .map(asMap)
    .map(({ DocumentId, PaymentSystemName, Amount, Created }) => ({
      document: String(DocumentId),
      system: asWords(PaymentSystemName),
      amount: String(Amount),
      at: asNumber(Created),
    }));

/** Null where the back-end couldn't read the withdrawals: that doesn't mean that there are none. */
export function withdrawalsIn({ result_status, withdrawal_requests }: JsonMap): readonly unknown[] | null {
  if (result_status !== 'OK') return null;
  const { request } = asMap(withdrawal_requests);
  // Lists that were XML before have nothing around a single entry.
  return asMap(request).id === undefined ? asList(request) : [request];
}

const readWithdrawals = (data: JsonMap): Entry[] | null =>
  withdrawalsIn(data)
    ?.map(asMap)
    .map(({ id, payment_system_name, amount, date, status }) => {
      const isBack = GIVEN_BACK.includes(Number(status ?? 0));
      return {
        document: String(id),
        system: asWords(payment_system_name),
        amount: String(amount),
        at: asNumber(date),
        isBack,
        isOnItsWay: !isBack && Number(status) !== PAID,
      };
    }) ?? null;

interface Books {
  /** Asks for the entries of payments that have been sent since then. */
  query(since: number): OrbelRequest;
  /** Null where nothing can be told from the answer. */
  read(data: JsonMap): Entry[] | null;
}

export const BOOKS: Readonly<Record<PaymentType, Books>> = {
  deposit: {
    query: (since) => ({
      command: 'balance_history_v2',
      params: {
        where: {
          from_date: Math.floor(since / 1000) - DAY_S,
          to_date: Math.floor(now() / 1000) + DAY_S,
          type: 'all',
          activeElement: 'all',
        },
      },
      rid: 'FIND_DEPOSITS',
    }),
    read: readDeposits,
  },
  withdrawal: {
    query: () => ({ command: 'get_withdrawals', params: {}, rid: 'FIND_WITHDRAWALS' }),
    read: readWithdrawals,
  },
};

/** Whether an entry can have come of a payment at all. */
export function isLater(
  { type, sentAt, notBefore, before }: SentPayment,
  { at, document, isBack }: Entry,
): boolean {
  // A withdrawal whose money is back may be an earlier one, and says nothing of this one.
  if (!before) return !isBack && at >= notBefore / 1000 - CLOCK_ERROR_S;
  // An entry that wasn't there before needs no date, which can be missing, or hours behind. But of deposits, `before`
  // holds only those of the last day.
  return !before.includes(document) && (type === 'withdrawal' || at >= sentAt / 1000 - DAY_S);
}

const isSameSum = ({ amount }: SentPayment, entry: Entry): boolean => {
  const sum = readDecimal(entry.amount);
  return sum !== null && readDecimal(amount)?.eq(sum) === true;
};
const isNamed = ({ system, names }: SentPayment, entry: Entry): boolean =>
  [system, ...names].some((name) => name.toLowerCase() === entry.system.toLowerCase());

/** With another sum, only the player's count of deposits tells that an entry is a deposit. */
const mayBe = (payment: SentPayment, entry: Entry): boolean =>
  isSameSum(payment, entry) ||
  (payment.type === 'deposit' && payment.depositCount >= 0 && readDecimal(entry.amount) !== null);
/** No fee leaves less than this of a payment. */
const LEAST_PART = 0.8;
const isLessFee = ({ amount }: SentPayment, entry: Entry): boolean => {
  const part = Number(entry.amount) / Number(amount);
  return part > LEAST_PART && part < 1;
};

/** Whether the player's money can have changed by a payment. Each bet and each round of a game changes it, too. */
export const mayComeOf = ({ type, amount }: SentPayment, change: number): boolean =>
  (type === 'deposit' ? change : -change) > LEAST_PART * Number(amount);

/**
 * How an entry can be like a payment, the surest way first. The books may have another name for the payment system,
 * or the sum less a fee.
 */
const LIKENESS: ((payment: SentPayment, entry: Entry) => boolean)[] = [
  (payment, entry) => isSameSum(payment, entry) && isNamed(payment, entry),
  (payment, entry) => isLessFee(payment, entry) && isNamed(payment, entry),
  isSameSum,
  isNamed,
  isLessFee,
  // Nobody knows before what a voucher is worth, or how many coins will come.
  ({ amount }) => !Number(amount),
];

/**
 * Which entries have come of which payments. Both are gone through in the order in which they are given. `all` are
 * the payments of the wallet: an entry that belongs to one of them belongs to no other. A bonus, or a withdrawal that
 * comes back, looks like a deposit: no deposit has arrived while the player's count of deposits stands where it
 * stood.
 */
export function matchEntries(
  waiting: readonly SentPayment[],
  entries: readonly Entry[],
  all: readonly SentPayment[],
  depositCount: number,
): Map<SentPayment, Entry> {
  const found = new Map<SentPayment, Entry>();
  const taken = new Set(all.map(({ document }) => document).filter(Boolean));
  const deposits = new Set(
    all.flatMap(({ type, document }) => (type === 'deposit' && document ? document : [])),
  );
  const isCounted = ({ type, depositCount: count, before }: SentPayment) => {
    if (type === 'withdrawal' || count < 0 || depositCount < 0) return true;
    const others = before ? [...deposits].filter((document) => !before.includes(document)).length : 0;
    return depositCount - count > others;
  };
  for (const isAlike of LIKENESS) {
    for (const payment of waiting) {
      if (found.has(payment) || !isCounted(payment)) continue;
      const entry = entries.find(
        (one) =>
          one.system &&
          !taken.has(one.document) &&
          isLater(payment, one) &&
          mayBe(payment, one) &&
          isAlike(payment, one),
      );
      if (!entry) continue;
      found.set(payment, entry);
      taken.add(entry.document);
      if (payment.type === 'deposit') deposits.add(entry.document);
    }
  }
  return found;
}

/** A payment that is done is in the books this long after it was sent, if it ever will be. */
const BOOKED_MS = 600_000;

/** The money that withdrawals are taken from. */
export const heldBy = ({ balance, frozenBalance, casinoBalance }: UserModel): number =>
  round(balance + casinoBalance - (frozenBalance ?? 0), 8);

/** Payment pages give up after a quarter of an hour or more, and the player may have paid in the last minute. */
const GIVEN_UP_MS = 3_600_000;

/**
 * Whether a withdrawal can have been made though the books don't have it. They may be late, above all where the player
 * has confirmed it on a payment page.
 */
export function mayBeMade({ state, held, sentAt }: SentPayment, user: UserModel): boolean {
  const age = now() - sentAt;
  return state === 'pending' ? age < GIVEN_UP_MS : held !== heldBy(user) && age < BOOKED_MS;
}

/** Whether a payment's entry in the books is still looked for. */
function isWanted({ state, isHidden, document, sentAt }: SentPayment): boolean {
  if (document || state === 'sent') return false;
  // Without its own entry, a payment that is done would leave it to another one.
  if (state === 'arrived') return now() - sentAt < BOOKED_MS;
  // Services take money hours after they have called a payment failed: its card must not go on advising to pay again.
  return state !== 'failed' || !isHidden || now() - sentAt < GIVEN_UP_MS;
}

/** Of payments that are alike, an entry belongs to the one that is most likely to have been made. */
const DOUBTS: Readonly<Record<SentPayment['state'], number>> = {
  arrived: 0,
  pending: 1,
  sent: 2,
  unknown: 2,
  open: 2,
  failed: 3,
};

/** Those that tell the player how to pay may never be paid. */
const doubtOf = ({ state, message }: SentPayment) =>
  DOUBTS[state] + (state === 'pending' && message ? 0.5 : 0);
/**
 * What is on its way comes in the order in which it was sent. But who begins a payment once more has mostly given up the
 * earlier try: they had gone back from its page, the PIN was wrong, or the code has run out.
 */
const byAge = (a: SentPayment, b: SentPayment) =>
  doubtOf(a) > DOUBTS.pending ? b.sentAt - a.sentAt : a.sentAt - b.sentAt;

/** The payments whose entries are looked for, in the order in which they get them. */
export const waitingFor = (all: readonly SentPayment[]): SentPayment[] =>
  all.filter(isWanted).sort((a, b) => doubtOf(a) - doubtOf(b) || byAge(a, b));
