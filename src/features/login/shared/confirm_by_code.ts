import type { UserModel } from '@/account/user_model';
import { PartnerConfig } from '@/core/config/partner_config';
import { SmsRestrictionEnum, WRONG_CODE, wantsOtherCode } from '@/core/config/sms_restrictions';
import { noteWallet } from '@/core/in_this_wallet';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ConfirmationTypes } from '@/features/profile/shared/confirmation_types';
import type { FormData } from '@/forms/engine/form_element';
import { MainNavigator } from '@/navigation/main_navigator';
import { noteWhereabouts } from '@/navigation/still_here';
import { CountryEnum } from '@/values/countries';
import { type CodeReceiver, channelsTo } from '../domain/code_request';
import { sendSmsFunction } from './send_sms_function';

/** Some partners want codes only from players of certain countries. Before a login the country may not be known. */
type Receiver = Pick<UserModel, 'phone' | 'email' | 'username'> & Partial<Pick<UserModel, 'countryCode'>>;

/** What the code adds to a request. */
export type Confirmation = { confirmation_code?: string };

const NO_CODE_GIVEN = '2472';

const bare = (text: string) => text.replaceAll('+', '');

const addressesOf = ({ phone, email, username }: Receiver): CodeReceiver => ({
  phoneNumber: bare(phone),
  email,
  username: bare(username),
});

/** Whether the player has an address that a code can be sent to. */
export const canGetCode = (receiver: Receiver): boolean => channelsTo(addressesOf(receiver)).length > 0;

export const askForCode = (purpose: SmsRestrictionEnum, receiver: Receiver): Promise<string | undefined> =>
  sendSmsFunction(purpose, addressesOf(receiver));

/**
 * Whether a code is wanted, as far as the client knows. Players whom no code can reach aren't asked for one: then the
 * back-end decides.
 */
export function isCodeWanted(purpose: SmsRestrictionEnum, receiver: Receiver): boolean {
  const country = CountryEnum.fromCountryCode(receiver.countryCode?.toLowerCase() ?? '');
  return PartnerConfig.isConfirmationRequired(purpose, country?.countryId) && canGetCode(receiver);
}

/** Some commands say that a code is wrong when there was none. */
const asMissing = <T extends { code?: string }>(outcome: T | null): T | null =>
  outcome?.code === WRONG_CODE
    ? { ...outcome, code: NO_CODE_GIVEN, text: tr('ORBEL_ERRORS.CONFIRMATION_CODE_CANNOT_BE_EMPTY') }
    : outcome;

type Outcome = { is: string; code?: string; text?: string };
type Send<T> = (confirmation: Confirmation) => Promise<T | null>;

/**
 * Sends what the partner, or players themselves, may want confirmed, with a code where one is wanted, and asks again
 * after one that is wrong or too old. Null if the player has left without giving it: nothing is sent then. `isExpected`:
 * false where only the back-end's word counts, whatever the partner wants confirmed.
 */
export async function confirmByCode<T extends Outcome>(
  purpose: SmsRestrictionEnum,
  receiver: Receiver,
  send: Send<T>,
  isExpected = true,
): Promise<T | null> {
  // Another tab may go over to another wallet while the player waits for the code.
  const isSameWallet = noteWallet();
  const isStillHere = noteWhereabouts();
  const sendWithCode = async (): Promise<T | null> => {
    const confirmation_code = await askForCode(purpose, receiver);
    const outcome = confirmation_code && isSameWallet() ? await send({ confirmation_code }) : null;
    if (!outcome || !wantsOtherCode(outcome.code) || !isStillHere()) return outcome;
    await MainNavigator.showAlert(outcome.text ?? '', { style: 'destructive' });
    return isStillHere() ? sendWithCode() : null;
  };
  if (isExpected && isCodeWanted(purpose, receiver)) return sendWithCode();
  const outcome = asMissing(await send({}));
  if (outcome?.code !== NO_CODE_GIVEN) return outcome;
  // The client didn't know that a code is wanted: the player has chosen so on another device, or isn't logged in yet.
  void locator.get(ConfirmationTypes).load();
  if (!canGetCode(receiver)) {
    // Before the record is here, the client knows no address either: the back-end may have one all the same.
    const why = receiver.username && tr('SMS.NO_CHANNEL');
    return { ...outcome, text: [outcome.text, why].filter(Boolean).join(' ') };
  }
  // A form that has been left sends nothing more: its refusal is told instead.
  return isStillHere() ? sendWithCode() : outcome;
}

/** `confirmByCode`, for changes of the player's data that mostly need none: a code is asked for only if the back-end does. */
export const confirmIfAsked = <T extends Outcome>(receiver: Receiver, send: Send<T>): Promise<T | null> =>
  confirmByCode(SmsRestrictionEnum.personalDataUpdate, receiver, send, false);

/**
 * `confirmByCode`, for details that the player has just given. Where the back-end knows no address of theirs, as after
 * joining in one click, a code can only go to the one among them.
 */
export const confirmDetails = <T extends Outcome>(
  player: Receiver,
  { phone = '', email = '' }: FormData,
  send: Send<T>,
): Promise<T | null> =>
  canGetCode(player)
    ? confirmByCode(SmsRestrictionEnum.personalDataUpdate, player, send)
    : confirmIfAsked({ ...player, phone: String(phone), email: String(email) }, send);
