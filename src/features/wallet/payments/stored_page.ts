import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import type { PaymentStep } from './payment_answer';

export type PaymentPage = PaymentStep & { is: 'page' };

const keyOf = (payment: string) => `${OF_PLAYER}payment_page_${payment}`;

/**
 * Keeps the page to pay on, so that the player can come back to it: phones throw the client away while its player
 * confirms the payment in their bank's app. One that was asked for by POST may take money again.
 */
export function storePage(payment: string, page: PaymentPage): void {
  if (!page.fields) TabStore.set(keyOf(payment), page);
}

export const forgetPage = (payment: string): void => TabStore.delete(keyOf(payment));

export const storedPage = (payment: string) =>
  TabStore.get<PaymentPage | null>(keyOf(payment), null) ?? undefined;
