/*
 * Sends confirmation codes, checks the ones for phone and email, and lists what was sent on a
 * page. Sending needs no login, while verifying does; both work on the same `messages` object.
 */
import { Purpose } from '../core/confirmations';
import { inMarkup, requireOwn, webPage } from '../core/http';
import { CODE_SECONDS } from '../core/messages';
import { type Client, type Json, Refusal, WRONG_INPUT } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';

const EMAIL = 2;
const purposes: unknown[] = Object.values(Purpose);

/**
 * Escaping comes before the links are added, or the anchors themselves would be escaped.
 */
const asHtml = (text: string) =>
  inMarkup(text).replace(/https?:\S+/g, (address) => `<a href="${address}">${address}</a>`);

/** Codes that players confirm things with, and the page that shows what was sent. */
export function enter({ orbel, accounts, messages, documents, routes }: Sandbox): void {
  Object.assign(documents.session.partner_config, {
    verificaition_channel_types: [1, EMAIL],
    sms_code_active_period: CODE_SECONDS,
  });

  const sendCode = ({ action_type, login, phone_number, email, channel_type }: Json) => {
    if (!purposes.includes(action_type)) throw new Refusal(WRONG_INPUT);
    const player = accounts.find(String(login));
    const own = channel_type === EMAIL ? player?.profile.email : player?.profile.phone;
    // An address in the request wins, the phone before the email. Otherwise the player's own is
    // used, by channel, and the login itself if there is no such player or the field is empty.
    const to = String(phone_number ?? email ?? (own || login));
    messages.sendCode(Number(action_type), to, login, player?.profile.username);
  };
  orbel.commands.set('send_verification_code', sendCode);
  orbel.commands.set('send_verification_code_with_username', sendCode);

  // Builds one handler per flag. The code may have been sent under the username, the phone or the
  // email, so all three go into the check.
  const verify = (flag: string, purpose: number) => (params: Json, client: Client) => {
    const player = accounts.requirePlayer(client);
    const { username, phone, email } = player.profile;
    const fault = messages.codeFault(purpose, params.verification_code, username, phone, email);
    if (fault) throw new Refusal(fault);
    accounts.change(player, { [flag]: true });
  };
  orbel.commands.set('verify_phone_number', verify('is_phone_verified', Purpose.phoneNumber));
  orbel.commands.set('verify_email', verify('is_email_verified', Purpose.email));

  routes.set('messages', (_, request) => {
    // Comes before anything is rendered, because the page shows the codes in full.
    requireOwn(request);
    const items = messages.sent.map(
      ({ to, text, at }) => `<li><b>${asHtml(to)}</b> ${at.toLocaleTimeString()}<p>${asHtml(text)}</p></li>`,
    );
    const style =
      'body { max-width: 40rem; margin: 2rem auto; font: 1rem system-ui; color-scheme: light dark }';
    return webPage(`<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
      <title>Messages</title><style>${style}</style><h1>Messages</h1>
      <ul>${items.join('') || 'Nothing has been sent yet.'}</ul>`);
  });
}
