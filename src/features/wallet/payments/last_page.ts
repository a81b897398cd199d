import { asMap } from '@/core/json';
import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import type { PaymentStep } from './payment_answer';

export type PaymentPage = PaymentStep & { is: 'page' };

const KEY = `${OF_PLAYER}payment_page`;

/**
 * Keeps the page to pay on, so that the player can come back to it: phones throw the client away while its player
 * confirms the payment in their bank's app. One that was asked for by POST may take money again.
 */
export function keepLastPage(id: string, page: PaymentPage): void {
  if (!page.fields) TabStore.set(KEY, { id, page });
}

export const forgetLastPage = (): void => TabStore.delete(KEY);

export function lastPageOf(payment: string): PaymentPage | undefined {
  const { id, page } = asMap(TabStore.get<unknown>(KEY, null));
  return id === payment ? (page as PaymentPage) : undefined;
}
