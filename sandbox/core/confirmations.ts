import type { Player } from './accounts';
import { Refusal } from './orbel';
import type { Sandbox } from './sandbox';

const CODE_WANTED = 2472;
const WRONG_CODE = 2474;

/** What is confirmed by a code, as the partner's settings number it. */
export const Purpose = { login: 2, passwordChange: 3, personalDataUpdate: 4, withdraw: 13, ownChoice: 29 };

/** Refuses an action whose code is missing or wrong, where the partner or the player wants one. */
export function requireCode(
  { documents, messages }: Pick<Sandbox, 'documents' | 'messages'>,
  { profile, confirms = [] }: Player,
  purpose: number,
  code: unknown,
): void {
  const byPartner = (documents.session.partner_config.sms_restrictions ?? []) as number[];
  if (![...byPartner, ...confirms].includes(purpose)) return;
  if (!code) throw new Refusal(CODE_WANTED);
  if (!messages.isCodeOf(code, profile.username, profile.phone, profile.email)) throw new Refusal(WRONG_CODE);
}
