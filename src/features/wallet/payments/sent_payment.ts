import type { ProductType } from '@/account/wallets';
import { asFlag, asInt, asList, asNumber, asText, aText, isMap, type JsonMap } from '@/core/json';
import type { PaymentType } from '../shared/payment_system';

/** A payment that has left the client, with what tells it from others. */
export interface SentPayment {
  id: string;
  /** The account that has made the payment: the player's wallets in other currencies have books of their own. */
  player: string;
  type: PaymentType;
  /** The balance that was paid to or from. */
  product: ProductType;
  /** The payment system, by the name that the player reads. */
  system: string;
  /** Other names that the books may have for the payment system: they aren't translated. */
  names: readonly string[];
  paymentId: number;
  /** Decimal text. */
  amount: string;
  currency: string;
  sentAt: number;
  /** The payment's entry in the books can't be older than this, whatever the device's clock says. */
  notBefore: number;
  /** The numbers of the entries that the books had before the payment left. Null: they weren't known. */
  before: readonly string[] | null;
  /** How many deposits the player had made before this payment; -1 where the back-end doesn't say. */
  depositCount: number;
  /** What the player could withdraw before this payment. */
  held: number | null;
  state: PaymentState;
  /** The number of the payment's entry in the back-end's books, once it is there. */
  document: string;
  /** What the service wants the player to know until a deposit has come, like the number to pay with. */
  message: string;
  /**
   * A withdrawal that the player has to confirm on a payment page, which hasn't said yet that they have. Many are in
   * the books before, and for a while after they were cancelled or declined there.
   */
  isUnconfirmed: boolean;
  /** The player knows about the payment: it needs no card. */
  isHidden: boolean;
}

export type PaymentState =
  /** No answer yet. */
  | 'sent'
  /** The answer was lost: the payment may have been carried out, or not. */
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
    isUnconfirmed: asFlag(map.isUnconfirmed),
    isHidden: asFlag(map.isHidden),
  };
}

/** A stored payment, whose tab may have closed. */
export const asLeft = ({ state, isHidden, ...payment }: SentPayment): SentPayment => ({
  ...payment,
  // The tab that waited for the answer is gone.
  state: state === 'sent' ? 'unknown' : state,
  // Its payment page is gone, too: the player needs the card.
  isHidden: isHidden && state !== 'sent' && state !== 'open',
});

/**
 * A payment that another tab has just stored. As long as that tab waits for the answer, it tells the player itself.
 */
export const asElsewhere = (payment: SentPayment): SentPayment =>
  payment.state === 'sent' ? { ...payment, state: 'unknown', isHidden: true } : asLeft(payment);

export const readPayments = (value: unknown): SentPayment[] => asList(value).filter(isMap).map(readPayment);
