import { frameAddress } from '@/components/frame/frame_address';
import { asList, asMap, asNumber, asText, type JsonMap } from '@/core/json';
import { isError } from '@/core/orbel/orbel_answer';
import { asHtml } from '@/core/words';
import { canOpen, parseUrl } from '@/platform/open_link';
import type { SentPayment } from './sent_payment';

/** What is to happen after the back-end has taken a payment. */
export type PaymentStep =
  /** The message says why, if the payment service does. */
  | { is: 'failed'; message: string }
  /** The payment goes on without the player. */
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

/** Reads the answer to a check. Null where it names no commission: then the withdrawal has been made already. */
export function readCommission({ Data }: JsonMap): Commission | null {
  const { CommissionPercentage, TransferableAmount } = asMap(Data);
  const transferable = asNumber(TransferableAmount);
  return transferable ? { percentage: asNumber(CommissionPercentage), transferable } : null;
}

export type PaymentOutcome =
  | { is: 'busy' }
  /** No payment has left: there is no connection, or the player has gone over to another wallet. */
  | { is: 'notSent' }
  | { is: 'refused'; text: string; code: string }
  /** The answer was lost. The payment is being looked up. */
  | { is: 'unknown' }
  /** The payment is done, but the player isn't looking at this tab: the next one that they look at tells them. */
  | { is: 'toldElsewhere' }
  /** The back-end asks for more before it goes on. The message may say where the player finds it, or what was wrong. */
  | { is: 'form'; fields: unknown; message: string }
  /** No money has moved yet: first the player has to agree to the commission. */
  | { is: 'taxed'; commission: Commission }
  | { is: 'step'; step: Exclude<PaymentStep, { is: 'nowhere' }>; payment: SentPayment };

/** Payment systems whose pages work only in a tab of their own. */
const BROWSER_PAYMENT_IDS = [9119, 5025, 15775, 88, 9870, 9377];
const BROWSER_NAME = /viva/i;
const ALWAYS_SUCCESS_PAYMENT_IDS = [353];

/** Whether an address opens an application of the phone, like that of the player's bank, and no page. */
export const isOfAnApp = (address: string): boolean => !/^https?:/.test(address);

/** The beginning of an address like "pay.example/17" or "//pay.example/17". Browsers would look for that page here. */
const NO_SCHEME = /^(\/\/)?(?=[\w-]+(\.[\w-]+)+[/?])/;

/** Some answers have false or 0 in place of an empty text. */
const written = (value: unknown) => asText(value || '');

/** Some payment services say in `error` itself why they refuse, others write a code like "declined" there. */
const reasonIn = (error: unknown) =>
  typeof error === 'string' && /\s|[^ -~]/.test(error.trim()) ? error : '';

/** What the payment service has to say. */
export const messageIn = ({ message, error }: JsonMap): string =>
  asHtml(written(message)) || asHtml(reasonIn(error));

/** The first rule that fits the answer holds. */
export function checkPaymentAnswer(
  data: JsonMap,
  { type, system: name, paymentId }: Pick<SentPayment, 'type' | 'system' | 'paymentId'>,
): PaymentStep {
  const [url, method, status] = [written(data.action), written(data.method), written(data.status)];
  const message = asHtml(written(data.message));
  if (isError(data.error)) return { is: 'failed', message: messageIn(data) };
  if (status === 'pending_message' && !url) return { is: 'pending', message };
  if (status === 'finish_status' && !url) return { is: 'done' };
  if (method === 'message' || ALWAYS_SUCCESS_PAYMENT_IDS.includes(paymentId)) {
    if (type === 'deposit') return { is: 'toPay', message };
    return message ? { is: 'pending', message } : { is: 'done' };
  }
  const address = parseUrl(url.replace(NO_SCHEME, 'https://'));
  if (!address || !canOpen(address)) return { is: 'nowhere' };

  const fields = Object.fromEntries(
    asList(data.fields)
      .map(asMap)
      .filter(({ value }) => value != null)
      .map(({ name: field, value }) => [asText(field), String(value)]),
  );
  const isOfApp = isOfAnApp(address.href);
  const isOutside =
    !frameAddress(address.href) ||
    BROWSER_PAYMENT_IDS.includes(paymentId) ||
    BROWSER_NAME.test(name) ||
    BROWSER_NAME.test(address.host);
  if (!isOfApp && !['GET', 'IFRAME'].includes(method.toUpperCase())) {
    return { is: 'page', url: address.href, fields, isOutside };
  }
  for (const [field, value] of Object.entries(fields)) address.searchParams.set(field, value);
  return { is: 'page', url: address.href, isOutside };
}
