import { UserProvider } from '@/account/user_provider';
import { anInt, asMap } from '@/core/json';
import { locator } from '@/core/locator';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { LoginEdition } from '../../settings';

/** The first that is used up is named. */
const LIMITS = [
  ['RemainingDailyDuration', 'dayOver'],
  ['RemainingWeeklyDuration', 'weekOver'],
  ['RemainingMonthlyDuration', 'monthOver'],
] as const;

/** Logs out whose time for the day, the week or the month is over. False then. */
export async function checkRemainingTime(): Promise<boolean> {
  if (!LoginEdition.user_session_limits_auto_logout) return true;
  const { data } = await askOrbel(OrbelSocket, {
    command: 'get_remaining_session_duration',
    params: {},
    rid: 'GET_USER_REMAINING_SESSION_DURATION',
  });
  const details = asMap(data.details);
  const [, reason] = LIMITS.find(([key]) => anInt(details[key]) === 0) ?? [];
  if (!reason) return true;
  void locator.get(UserProvider).logOutUser(reason);
  return false;
}
