/*
 * Builds the small HTML pages that a player sees at a payment service, and reads the forms sent to
 * it. The payment page posts the chosen button back as part of the path, and the player is then
 * sent on to an address of the client or told that the payment has ended. Nothing is remembered
 * here: the caller keeps the open payments.
 */
import type { IncomingMessage } from 'node:http';
import { inMarkup, webPage } from '../core/http';

const STYLE = `
  :root { color-scheme: light dark; font: 1rem/1.4 system-ui, sans-serif }
  body { max-width: 26rem; margin: 0 auto; padding: 2rem 1rem; text-align: center }
  strong { display: block; margin: .5rem 0 1.5rem; font-size: 2.2rem }
  button { display: block; width: 100%; min-height: 3rem; margin: .6rem 0; border: 1px solid #8886; border-radius: .6rem;
    background: none; color: inherit; font: inherit; font-weight: 600 }
  button.pay { border: 0; background: #12a071; color: #fff }`;

/**
 * Escapes the title only. `body` and `head` go in as markup, so callers have to escape the values
 * that they put there.
 */
const page = (title: string, body: string, head = '') =>
  webPage(`<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
    <title>${inMarkup(title)}</title><style>${STYLE}</style>${head}${body}`);

/**
 * The keys become the last part of the path that a button posts to, so each has to be a word that
 * the payment service knows; another one would get the page for ended payments. A withdrawal has
 * no `later`.
 */
const BUTTONS = {
  deposit: {
    pay: 'Pay',
    later: 'Pay by bank transfer',
    fail: 'Pay with an empty card',
    cancel: 'Cancel',
  },
  withdrawal: { pay: 'Confirm', fail: 'Name a closed account', cancel: 'Cancel' },
};

/** Where a payment service has its customers pay, or confirm a withdrawal. It stands on another origin than the client. */
export const paymentPage = (id: string, type: keyof typeof BUTTONS, service: string, sum: string) =>
  page(
    service,
    `<h1>${inMarkup(service)}</h1><p>You’re ${type === 'deposit' ? 'paying' : 'taking out'}</p>
    <strong>${inMarkup(sum)}</strong>
    <form method="post">${Object.entries(BUTTONS[type])
      .map(([word, label]) => `<button class="${word}" formaction="/pay/${id}/${word}">${label}</button>`)
      .join('')}
    </form>`,
  );

/**
 * The browser moves on after 0 seconds, without a script.
 */
export const leaveFor = (address: string) =>
  page('…', '', `<meta http-equiv="refresh" content="0;url=${inMarkup(address)}">`);

export const gonePage = () => page('Gone', '<h1>This payment has ended</h1>');

/** What a form has sent. */
export async function readForm(request: IncomingMessage): Promise<URLSearchParams> {
  // The pieces are joined before they are decoded, as a character of several bytes can be split
  // between two of them.
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk);
  return new URLSearchParams(Buffer.concat(chunks).toString());
}
