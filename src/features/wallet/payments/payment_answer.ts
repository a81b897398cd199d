import { aFlag, asList, asMap, asNumber, asText, type JsonMap } from '@/core/json';
import { parseUrl } from '@/platform/open_link';
import type { SentPayment } from './sent_payment';

/** What is to happen after the back-end has taken a payment. */
export type PaymentStep =
  | { is: 'failed' }
  /** It goes on without the player. */
  | { is: 'pending'; message: string }
  /** A deposit that may still have to be paid: the message says how. */
  | { is: 'toPay'; message: string }
  | { is: 'done' }
  /** The answer names neither a page nor a state. */
  | { is: 'nowhere' }
  /** A page of the payment service. With `fields` it is reached by POST. */
  | { is: 'page'; url: string; fields?: Readonly<Record<string, string>>; isOutside: boolean };

/** What the back-end keeps of a withdrawal. */
export interface Commission {
  percentage: number;
  /** What will arrive. */
  transferable: number;
}

/** Of an answer to a check. Null where it has none: then the withdrawal is made already. */
export function readCommission({ Data }: JsonMap): Commission | null {
  const { CommissionPercentage, TransferableAmount } = asMap(Data);
  const transferable = asNumber(TransferableAmount);
  return transferable ? { percentage: asNumber(CommissionPercentage), transferable } : null;
}

export type PaymentOutcome =
  | { is: 'busy' }
  /** Nothing has left: there is no connection. */
  | { is: 'notSent' }
  | { is: 'refused'; text: string; code: string }
  /** The answer was lost. The payment is being looked up. */
  | { is: 'unknown' }
  /** It is done, and the player isn't here: the tab that they look at next tells them. */
  | { is: 'toldElsewhere' }
  /** The back-end asks for more before it goes on. */
  | { is: 'form'; fields: unknown }
  /** Nothing has moved yet: first the player has to know what will be kept of it. */
  | { is: 'taxed'; commission: Commission }
  | { is: 'step'; step: Exclude<PaymentStep, { is: 'nowhere' }>; payment: SentPayment };

/** Their pages work in a browser only. */
const BROWSER_PAYMENT_IDS = [9119, 5025, 15775, 88, 9870, 9377];
const BROWSER_NAME = /viva/i;
const ALWAYS_SUCCESS_PAYMENT_IDS = [353];

/** Where there is none, some write false or 0. */
const written = (value: unknown) => (value ? String(value) : '');

/** The rules hold in this order. */
export function checkPaymentAnswer(
  data: JsonMap,
  { type, system: name, paymentId }: Pick<SentPayment, 'type' | 'system' | 'paymentId'>,
): PaymentStep {
  const [url, method, status] = [written(data.action), written(data.method), written(data.status)];
  if (data.error && aFlag(data.error) !== false) return { is: 'failed' };
  if (status === 'pending_message' && !url) return { is: 'pending', message: written(data.message) };
  if (status === 'finish_status' && !url) return { is: 'done' };
  if (method === 'message' || ALWAYS_SUCCESS_PAYMENT_IDS.includes(paymentId)) {
    return type === 'deposit' ? { is: 'toPay', message: written(data.message) } : { is: 'done' };
  }
  const address = parseUrl(url);
  if (!address) return { is: 'nowhere' };

  const fields = Object.fromEntries(
    asList(data.fields)
      .map(asMap)
      .filter(({ value }) => value != null)
      .map(({ name: field, value }) => [asText(field), String(value)]),
  );
  const isOutside =
    BROWSER_PAYMENT_IDS.includes(paymentId) || BROWSER_NAME.test(name) || BROWSER_NAME.test(address.host);
  if (!['GET', 'IFRAME'].includes(method.toUpperCase())) {
    return { is: 'page', url: address.href, fields, isOutside };
  }
  for (const [field, value] of Object.entries(fields)) address.searchParams.set(field, value);
  return { is: 'page', url: address.href, isOutside };
}
