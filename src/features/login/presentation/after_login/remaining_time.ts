import { UserProvider } from '@/account/user_provider';
import { asMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { MainNavigator } from '@/navigation/main_navigator';
import { LoginEdition } from '../../settings';

const TEXTS = 'USER.USER_ALERTS.END_TIME_LIMIT';
/** The first that is used up is named. */
const LIMITS = [
  ['RemainingDailyDuration', `${TEXTS}.DAILY_SUBTITLE`],
  ['RemainingWeeklyDuration', `${TEXTS}.WEEKLY_SUBTITLE`],
  ['RemainingMonthlyDuration', `${TEXTS}.MONTHLY_SUBTITLE`],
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
  const [, subTitle] = LIMITS.find(([key]) => details[key] === 0) ?? [];
  if (!subTitle) return true;
  void locator.get(UserProvider).logOutUser();
  void MainNavigator.showAlert(tr(`${TEXTS}.TITLE`), { subTitle: tr(subTitle) });
  return false;
}
