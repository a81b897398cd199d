import { asFlag, asInt, asList, asMap, asNumber, asText, aText, isMap, type JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';
import { now } from '@/core/time/now';
import { readDecimal } from '../form/decimal';
import type { PaymentType } from '../shared/payment_system';

/** A payment that has left the client, with what tells it from others. */
export interface SentPayment {
  id: string;
  /** Whose it is: the accounts in other currencies have books of their own. */
  player: string;
  type: PaymentType;
  /** How the player knows the payment system. */
  system: string;
  /** Decimal text. */
  amount: string;
  currency: string;
  sentAt: number;
  /** Its entry can't be older, whatever the device's clock says. */
  notBefore: number;
  state: PaymentState;
  /** The number of its entry in the back-end's books, once it is there. */
  document: string;
  /** The player knows about it. */
  isHidden: boolean;
}

export type PaymentState =
  /** No answer yet. */
  | 'sent'
  /** The answer was lost: it may have been carried out, or not. */
  | 'unknown'
  /** The page of the payment service is open, or has been left. Only the player knows whether they have paid. */
  | 'open'
  | 'pending'
  | 'arrived'
  | 'failed';

const STATES: readonly PaymentState[] = ['sent', 'unknown', 'open', 'pending', 'arrived', 'failed'];

function readPayment(map: JsonMap): SentPayment {
  const state = STATES.find((known) => known === map.state) ?? 'pending';
  return {
    id: asText(map.id),
    player: asText(map.player),
    type: map.type === 'withdrawal' ? 'withdrawal' : 'deposit',
    system: asText(map.system),
    amount: asText(map.amount),
    currency: asText(map.currency),
    sentAt: asInt(map.sentAt),
    notBefore: asInt(map.notBefore) || asInt(map.sentAt),
    // Whoever waited for the answer is gone.
    state: state === 'sent' ? 'unknown' : state,
    document: asText(map.document),
    // Nor is its page there any more.
    isHidden: asFlag(map.isHidden) && state !== 'sent' && state !== 'open',
  };
}

export const readPayments = (value: unknown): SentPayment[] => asList(value).filter(isMap).map(readPayment);

/** The back-end's clock and that of the client's host may differ by minutes. */
const CLOCK_ERROR_S = 600;
const DAY_S = 86_400;

/** Everything that has happened to the player's money since then. */
export const depositsQuery = (sentAt: number): OrbelRequest => ({
  command: 'balance_history_v2',
  params: {
    where: {
      from_date: Math.floor(sentAt / 1000) - DAY_S,
      to_date: Math.floor(now() / 1000) + DAY_S,
      type: 'all',
      activeElement: 'all',
    },
  },
  rid: 'FIND_DEPOSITS',
});

export const withdrawalsQuery = (): OrbelRequest => ({
  command: 'get_withdrawals',
  params: {},
  rid: 'FIND_WITHDRAWALS',
});

interface Entry {
  document: string;
  system: string;
  amount: unknown;
  at: number;
}

export const readDeposits = (data: JsonMap): Entry[] =>
  asList(data.details)
    .map(asMap)
    .map(({ DocumentId, PaymentSystemName, Amount, Created }) => ({
      ...{
        document: String(DocumentId),
        system: asText(PaymentSystemName),
        amount: Amount,
        at: asNumber(Created),
      },
    }));

export const readWithdrawals = (data: JsonMap): Entry[] =>
  asList(asMap(data.withdrawal_requests).request)
    .map(asMap)
    .map(({ id, payment_system_name, amount, date }) => ({
      ...{ document: String(id), system: aText(payment_system_name) ?? '', amount, at: asNumber(date) },
    }));

/** Entries that can have come of a payment, by their time alone. */
export const isLater = ({ notBefore }: SentPayment, entry: Entry): boolean =>
  entry.at >= notBefore / 1000 - CLOCK_ERROR_S;

/**
 * The payment's entry. `known` ones belong to others, however much they look like this. The books may call the system
 * otherwise than the player does.
 */
export function findEntry(
  payment: SentPayment,
  entries: readonly Entry[],
  known: readonly string[],
): string | undefined {
  const sum = readDecimal(payment.amount);
  const alike = entries.filter(
    (entry) =>
      entry.system &&
      !known.includes(entry.document) &&
      isLater(payment, entry) &&
      sum !== null &&
      readDecimal(entry.amount)?.eq(sum),
  );
  const isNamed = (entry: Entry) => entry.system.toLowerCase() === payment.system.toLowerCase();
  return (alike.find(isNamed) ?? alike[0])?.document;
}
