import type { ProductType } from '@/account/wallets';
import { asFlag, asInt, asList, asNumber, asText, aText, isMap, type JsonMap } from '@/core/json';
import type { PaymentType } from '../shared/payment_system';

/** A payment that has left the client, with what tells it from others. */
export interface SentPayment {
  id: string;
  /** Whose it is: the accounts in other currencies have books of their own. */
  player: string;
  type: PaymentType;
  /** Of which balance. */
  product: ProductType;
  /** How the player knows the payment system, and the back-end. */
  system: string;
  /** What else the books may call it: they have no translations. */
  names: readonly string[];
  paymentId: number;
  /** Decimal text. */
  amount: string;
  currency: string;
  sentAt: number;
  /** Its entry can't be older, whatever the device's clock says. */
  notBefore: number;
  /** The numbers of the entries that were there before it left. Null: they weren't known. */
  before: readonly string[] | null;
  /** How many deposits the player had made by then; -1 where the back-end doesn't say. */
  depositCount: number;
  /** What the player could withdraw by then. */
  held: number | null;
  state: PaymentState;
  /** The number of its entry in the back-end's books, once it is there. */
  document: string;
  /** What the service wants the player to know until a deposit has come, like the number to pay with. */
  message: string;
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

const textsOf = (value: unknown) => asList(value).flatMap((text) => aText(text) ?? []);

function readPayment(map: JsonMap): SentPayment {
  return {
    id: asText(map.id),
    player: asText(map.player),
    type: map.type === 'withdrawal' ? 'withdrawal' : 'deposit',
    product: map.product === 'casino' ? 'casino' : 'sport',
    system: asText(map.system),
    names: textsOf(map.names),
    paymentId: asInt(map.paymentId),
    amount: asText(map.amount),
    currency: asText(map.currency),
    sentAt: asInt(map.sentAt),
    notBefore: asInt(map.notBefore) || asInt(map.sentAt),
    before: Array.isArray(map.before) ? textsOf(map.before) : null,
    depositCount: asInt(map.depositCount, -1),
    held: asNumber(map.held, null),
    state: STATES.find((known) => known === map.state) ?? 'pending',
    document: asText(map.document),
    message: asText(map.message),
    isHidden: asFlag(map.isHidden),
  };
}

/** A payment of a tab that may have closed. */
export const asLeft = ({ state, isHidden, ...payment }: SentPayment): SentPayment => ({
  ...payment,
  // Whoever waited for the answer is gone.
  state: state === 'sent' ? 'unknown' : state,
  // Nor is its page there any more.
  isHidden: isHidden && state !== 'sent' && state !== 'open',
});

/** One that another tab has written just now. While it waits for the answer, that one tells of it. */
export const asElsewhere = (payment: SentPayment): SentPayment =>
  payment.state === 'sent' ? { ...payment, state: 'unknown', isHidden: true } : asLeft(payment);

export const readPayments = (value: unknown): SentPayment[] => asList(value).filter(isMap).map(readPayment);
