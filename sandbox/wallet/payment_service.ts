import { randomUUID } from 'node:crypto';
import type { Player } from '../core/accounts';
import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { decimalsOf } from '../core/sums';
import { gonePage, leaveFor, paymentPage, readForm } from './payment_page';

/** What the player has done on the payment page: `later` begins a transfer, and `fail` is an empty card. */
export type Word = 'pay' | 'later' | 'fail' | 'cancel';

interface PaymentOnPage {
  player: Player;
  amount: number;
  system: { display: string };
  type: 'deposit' | 'withdrawal';
  /** The client's addresses, one for each way that the payment can end. */
  urls: Json;
  /** The back-end learns of it. */
  hear(word: Word): void;
}

const ENDS: Readonly<Record<string, string>> = { pay: 'success', later: 'pending', fail: 'fail' };
const isWord = (word = ''): word is Word => word in ENDS || word === 'cancel';

export type OpenPayment = (payment: PaymentOnPage) => string;

/** The pages of payment services. The player reads at once how it ended, and the back-end a moment later. */
export function enterPaymentService({ routes, control }: Sandbox): OpenPayment {
  const open = new Map<string, PaymentOnPage>();
  let lateMs = 1_000;

  routes.set('pay', async ([id, word], request) => {
    if (!id) {
      const query =
        request.method === 'POST' ? await readForm(request) : new URL(`http://x${request.url}`).searchParams;
      const wanted = query.get('payment') ?? '';
      const payment = open.get(wanted);
      if (!payment) return gonePage();
      const { system, amount, player, type } = payment;
      const { currency } = player.profile;
      const sum = `${amount.toFixed(Math.max(2, decimalsOf(currency)))} ${currency}`;
      return paymentPage(wanted, type, system.display, sum);
    }
    const payment = open.get(id);
    if (!payment || request.method !== 'POST' || !isWord(word)) return gonePage();
    open.delete(id);
    setTimeout(() => payment.hear(word), lateMs).unref();
    return leaveFor(String(payment.urls[ENDS[word] ?? word]));
  });
  /** {"ms": 90000}: payment services tell the back-end only after this time how a payment has ended. */
  control.set('tellPaymentsLate', ({ ms }) => {
    lateMs = Number(ms);
  });
  /** Pays the deposits whose payment page is still open, as from another device. */
  control.set('payOpenDeposits', () => {
    for (const [id, payment] of open) {
      if (payment.type === 'withdrawal') continue;
      open.delete(id);
      payment.hear('pay');
    }
  });
  return (payment) => {
    const id = randomUUID();
    open.set(id, payment);
    return id;
  };
}
