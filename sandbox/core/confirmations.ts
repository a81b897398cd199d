import { CountryEnum } from '../../src/values/countries';
import type { Player } from './accounts';
import { type Json, Refusal } from './orbel';
import type { Sandbox } from './sandbox';

const CODE_WANTED = 2472;
const [SMS, EMAIL] = [1, 2];
/** Whether codes are sent to all countries but those on the partner's list, or to these alone. */
const [NOT_THESE, THESE] = [0, 1];

/** What is confirmed by a code, as the partner's settings number it. */
export const Purpose = {
  registration: 1,
  login: 2,
  passwordChange: 3,
  personalDataUpdate: 4,
  forgotPassword: 6,
  withdraw: 13,
  phoneNumber: 17,
  email: 20,
  promoCode: 28,
  ownChoice: 29,
  withdrawalPayment: 31,
};

/** Whether the player needs a code for this purpose, and can be sent one. `confirms`: the player's own choice. */
export function isCodeWanted(
  { documents }: Pick<Sandbox, 'documents'>,
  { country_code, phone, email }: Json,
  purpose: number,
  confirms: readonly number[] = [],
): boolean {
  const { country_restriction_type: type, ...lists } = documents.session.partner_config;
  const listOf = (name: string) => (lists[name] ?? []) as number[];
  const countries = listOf('country_restrictions');
  const country = CountryEnum.fromCountryCode(String(country_code ?? '').toLowerCase());
  if (country && countries.length && type === (countries.includes(country.countryId) ? NOT_THESE : THESE))
    return false;
  const channels = listOf('verificaition_channel_types');
  const isReachable = (phone && channels.includes(SMS)) || (email && channels.includes(EMAIL));
  return Boolean(isReachable) && [...listOf('sms_restrictions'), ...confirms].includes(purpose);
}

/** Refuses an action whose code is missing, wrong or too old, where the partner or the player wants one. */
export function requireCode(
  sandbox: Pick<Sandbox, 'documents' | 'messages'>,
  { profile, confirms }: Player,
  purpose: number,
  code: unknown,
): void {
  if (!isCodeWanted(sandbox, profile, purpose, confirms)) return;
  if (!code) throw new Refusal(CODE_WANTED);
  const { username, phone, email } = profile;
  const fault = sandbox.messages.codeFault(purpose, code, username, phone, email);
  if (fault) throw new Refusal(fault);
}
