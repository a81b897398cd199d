import { asMap, type JsonMap, parseJson } from '@/core/json';
import { OF_PLAYER } from '@/core/storage/of_player';
import { wasEnded } from '@/core/storage/same_tab';
import { Store } from '@/core/storage/store';
import { TabStore } from '@/core/storage/tab_store';
import type { PaymentStep } from './payment_answer';

export type PaymentPage = PaymentStep & { is: 'page' };

const keyOf = (payment: string) => `${OF_PLAYER}payment_page_${payment}`;

/** The latest page once more: what a tab stores goes with a client that the phone ends. */
const LATEST_KEY = `${OF_PLAYER}latest_payment_page`;

const latest = (): JsonMap => asMap(parseJson(Store.get(LATEST_KEY, '{}')));

/**
 * Keeps the page to pay on, so that the player can come back to it: phones throw the client away while its player
 * confirms the payment in their bank's app. One that was asked for by POST may take money again.
 */
export function storePage(payment: string, page: PaymentPage): void {
  if (page.fields) return;
  TabStore.set(keyOf(payment), page);
  Store.set(LATEST_KEY, JSON.stringify({ payment, page }));
}

export function forgetPage(payment: string): void {
  TabStore.delete(keyOf(payment));
  if (latest().payment === payment) Store.delete(LATEST_KEY);
}

export function storedPage(payment: string): PaymentPage | undefined {
  const ofTab = TabStore.get<PaymentPage | null>(keyOf(payment), null);
  if (ofTab || !wasEnded) return ofTab ?? undefined;
  const kept = latest();
  return kept.payment === payment ? (kept.page as PaymentPage) : undefined;
}
