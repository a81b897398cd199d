import { returnAddress } from '@/components/frame/frame_address';
import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import type { PaymentSystemModel, PaymentType } from '../shared/payment_system';

const STATUSES = ['success', 'cancel', 'fail', 'pending'] as const;
export type CallbackUrlStatus = (typeof STATUSES)[number];

/** The addresses to which the payment page leads back, one for each way that a payment can end. */
export const statusUrls = (
  paymentType: PaymentType,
  { paymentId, name }: PaymentSystemModel,
  amount: string,
  currency: string,
  count: string,
): Record<string, string> =>
  Object.fromEntries(
    STATUSES.map((status) => [
      status,
      returnAddress({
        status,
        paymentType,
        paymentId: String(paymentId),
        amount,
        currency,
        count,
        providerName: name,
      }),
    ]),
  );

/**
 * Undefined where the payment service has led back in a way of its own, like to the home page: that says nothing of the
 * payment. Some lead to the same address however it ended, and add a `status` of theirs, like "cancelled".
 */
export const readStatus = (query: URLSearchParams): CallbackUrlStatus | undefined =>
  STATUSES.find((status) => status === query.getAll('status').at(-1));

/** `public/return.js` writes it, where a payment page has taken the whole window and leads back. */
const RETURN = `${OF_PLAYER}payment_return`;

/** Whether a payment page has led back here, and no player has come for that yet. */
export const hasReturn = (): boolean => TabStore.get(RETURN, '') !== '';

/** With what a payment page has led back to the client as it starts, if one has. */
export function takeReturn(): URLSearchParams {
  const query = TabStore.get(RETURN, '');
  TabStore.delete(RETURN);
  return new URLSearchParams(query);
}
