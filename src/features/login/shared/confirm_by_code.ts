import type { UserModel } from '@/account/user_model';
import { PartnerConfig } from '@/core/config/partner_config';
import type { SmsRestrictionEnum } from '@/core/config/sms_restrictions';
import { sendSmsFunction } from './send_sms_function';

type Receiver = Pick<UserModel, 'phone' | 'email' | 'username'>;

const bare = (text: string) => text.replaceAll('+', '');

/** Has the player confirm an action, where the partner or they themselves want it. Undefined when no code was given. */
export const askForCode = (
  purpose: SmsRestrictionEnum,
  { phone, email, username }: Receiver,
): Promise<string | undefined> =>
  sendSmsFunction(purpose, { phoneNumber: bare(phone), email, username: bare(username) });

/** What the code adds to the request: nothing where none is wanted, null for who has left without one. */
export async function confirmByCode(
  purpose: SmsRestrictionEnum,
  receiver: Receiver,
): Promise<{ confirmation_code?: string } | null> {
  if (!PartnerConfig.isConfirmationRequired(purpose, undefined)) return {};
  const confirmation_code = await askForCode(purpose, receiver);
  return confirmation_code ? { confirmation_code } : null;
}
