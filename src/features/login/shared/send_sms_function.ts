import type { SmsRestrictionEnum } from '@/core/config/sms_restrictions';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { MainNavigator } from '@/navigation/main_navigator';
import { type CodeReceiver, CodeRequest } from '../domain/code_request';

/**
 * Has the player confirm something with a code that comes by text message or e-mail. Gives the code, for the request
 * that needs it; undefined when the player has left without one.
 */
export async function sendSmsFunction(
  purpose: SmsRestrictionEnum,
  receiver: CodeReceiver,
): Promise<string | undefined> {
  const request = new CodeRequest(OrbelSocket, purpose, receiver);
  try {
    return await MainNavigator.push('SelectVerificationTypePage', { request });
  } finally {
    request.dispose();
  }
}
