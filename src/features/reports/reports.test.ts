// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { readUser, type UserModel } from '@/account/user_model';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { SessionUserData } from '@/core/session/session_user_data';
import { clockShift } from '@/core/time/now';
import { MainNavigator } from '@/navigation/main_navigator';
import { secondsSinceEpoch } from '@/values/dates';
import { lastDay } from './sessions/session_filter';
import { SessionHistoryProvider } from './sessions/session_history_provider';
import { formatUserReportsAmount } from './statement/annual_betting_statement';
import { writeSum } from './sums';
import { WinLossProvider } from './win_loss/win_loss_provider';

/**
 * Takes the arguments of `Date` in local time, so months count from zero: 2027, 4, 20 is 20 May.
 */
const seconds = (...date: [number, number, number, number?, number?, number?]) =>
  secondsSinceEpoch(new Date(...date));

it('sums up from the day of the registration on, and keeps to the days that the player has named', async () => {
  vi.setSystemTime(new Date(2027, 4, 20, 12));
  const orbel = new ScriptedOrbel({ get_client_sport_activity: {} });
  // Replaced by the provider's listener as soon as it subscribes, so that the test can announce a
  // change of the user itself.
  let tell = () => {};
  const user = {
    userModel: readUser({ reg_date: '2027-03-05T10:00:00' }) as UserModel,
    addListener: (listener: () => void) => {
      tell = listener;
      return () => {};
    },
  };
  const report = new WinLossProvider(orbel, user);
  await report.activity.load();
  const asked = () => orbel.asked('GET_CLIENT_SPORT_ACTIVITY').map(({ params }) => params);
  // The registration at ten in the morning counts from midnight of that day, and the period runs
  // to the last second of today.
  expect(asked()).toEqual([{ from_date: seconds(2027, 2, 5), to_date: seconds(2027, 4, 20, 23, 59, 59) }]);
  expect(report.activity.data?.profit).toBe(0);
  // A registration date in the year 1 counts as unknown, and the report then starts in the current
  // year instead.
  const untold = { ...user, userModel: readUser({ reg_date: '0001-01-01T00:00:00' }) };
  expect(new WinLossProvider(orbel, untold).startDate.getFullYear()).toBe(2027);
  // A new day begins.
  vi.setSystemTime(new Date(2027, 4, 21, 12));
  // Moving the fake time alone tells nobody; this makes the provider look at the clock again.
  clockShift.notifyListeners();
  expect(asked().at(-1)?.to_date).toBe(seconds(2027, 4, 21, 23, 59, 59));
  // Remembered so that the requests of the following steps can be counted on their own.
  const { length } = asked();

  vi.spyOn(MainNavigator, 'showAppDatePicker').mockResolvedValue(new Date(2027, 4, 1));
  await report.pickStartDate();
  // Only the balance differs, while the registration date stays the same.
  user.userModel = readUser({ reg_date: '2027-03-05T10:00:00', balance: 5 });
  tell();
  // The one new request belongs to the picked date; the change of the user adds none.
  expect(asked()).toHaveLength(length + 1);
  expect(asked().at(-1)?.from_date).toBe(seconds(2027, 4, 1));
  // Neither a new look at the clock nor the user's change may put the registration day back in
  // place of the picked one.
  clockShift.notifyListeners();
  expect(report.startDate).toEqual(new Date(2027, 4, 1));
});

// Exactly zero is written bare, while 0.001 is rounded to 0.0. Other sums show at least one
// decimal and here at most two.
it.each([
  [0, '0'],
  [12, '12.0'],
  [12.5, '12.5'],
  [-12.34, '-12.34'],
  [0.001, '0.0'],
])('writes a sum of %d as %s', (sum, text) => expect(writeSum(sum)).toBe(text));

it('writes sums of a currency with small parts down to these', () => {
  // Eight decimals, so that 0.0041 isn't rounded away as it would be with two.
  const currency = { 1: { name: 'BTC', rounding: 8, iso_long: 'BTC', rate: 60_000 } };
  CurrenciesConfig.setFromAnswer({ data: { currency } });
  SessionUserData.currency = 'BTC';
  // The two writers differ in their decimal sign: a point in `writeSum`, a comma in the statement.
  expect([writeSum(-0.0041), formatUserReportsAmount(0.0105)]).toEqual(['-0.0041', '0,0105']);
  // The currency is shared state; left at BTC, it would change the sums in later tests.
  SessionUserData.currency = '';
});

it('asks for the logins of whole days', async () => {
  vi.setSystemTime(new Date(2027, 4, 20, 12));
  const orbel = new ScriptedOrbel({ get_client_login_history: { details: [] } });
  const history = new SessionHistoryProvider(orbel);
  await history.load();
  await history.setSelectedFilter({ ...lastDay, type: 'last7Days' });
  // Both times are five in the morning, to show that the hours of picked days don't count.
  const [start, end] = [new Date(2027, 1, 1, 5), new Date(2027, 1, 2, 5)];
  await history.setSelectedFilter({ type: 'custom', start, end });
  const today = seconds(2027, 4, 20, 23, 59, 59);
  // Before any choice the period starts exactly 24 hours back, at noon on the 19th. Seven days
  // with today included start on the 14th, since 20 - 7 + 1 = 14. The picked days are widened from
  // midnight to the last second.
  expect(orbel.asked('GET_CLIENT_LOGIN_HISTORY').map(({ params }) => Object.values(params))).toEqual([
    [seconds(2027, 4, 19, 12), today],
    [seconds(2027, 4, 14), today],
    [seconds(2027, 1, 1), seconds(2027, 1, 2, 23, 59, 59)],
  ]);

  // The device's clock turns out to be six hours ahead.
  history.addListener(() => {});
  clockShift.value = 6 * 3_600_000;
  const asked = orbel.asked('GET_CLIENT_LOGIN_HISTORY');
  // The shift sets off a fourth request by itself. Midnight on the device's clock really lies six
  // hours earlier, so 21,600 seconds are taken off.
  expect([asked.length, asked.at(-1)?.params.from_date]).toEqual([4, seconds(2027, 1, 1) - 6 * 3_600]);
  // Put back because the shift is shared with other tests.
  clockShift.value = 0;
});
