import type { UserModel } from '@/account/user_model';
import { UserProvider } from '@/account/user_provider';
import { anInt, asMap } from '@/core/json';
import { keepTrying } from '@/core/keep_trying';
import { locator } from '@/core/locator';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { LoginEdition } from '../../settings';

/** The first of these that is used up is named as the reason for the logout. */
const LIMITS = [
  ['RemainingDailyDuration', 'dayOver'],
  ['RemainingWeeklyDuration', 'weekOver'],
  ['RemainingMonthlyDuration', 'monthOver'],
] as const;

/**
 * Logs out players whose time for the day, the week or the month is over, and gives false then. While nobody can say,
 * players are let in, and the back-end is asked again.
 */
export async function checkRemainingTime({ id }: UserModel): Promise<boolean> {
  if (!LoginEdition.isLoggedOutAtSessionLimit) return true;
  const user = locator.get(UserProvider);
  const check = async () => {
    if (user.userModel.id !== id) return false;
    const { error, errorText, data } = await askOrbel(OrbelSocket, {
      command: 'get_remaining_session_duration',
      params: {},
      rid: 'GET_USER_REMAINING_SESSION_DURATION',
    });
    if (user.userModel.id !== id) return false;
    if (error) throw new Error(errorText);
    const details = asMap(data.details);
    const [, reason] = LIMITS.find(([key]) => anInt(details[key]) === 0) ?? [];
    if (reason) void user.logOutUser(reason);
    return !reason;
  };
  try {
    return await check();
  } catch {
    void keepTrying(check);
    return true;
  }
}
