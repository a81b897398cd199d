// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { beforeEach, expect, it, vi } from 'vitest';
import { readUser } from '@/account/user_model';
import type { UserProvider } from '@/account/user_provider';
import { FormsConfigRepository } from '@/core/config/forms_config_repository';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { walletChanges } from '@/core/player';
import { readFormDocument } from '@/forms/engine/form_document';
import { findElement, makeForm, mapForm } from '@/forms/engine/form_element';
import { MainNavigator } from '@/navigation/main_navigator';
import { CasinoBetLimitsProvider, DepositLimitsProvider } from './limits_providers';
import { setClientBalanceLossLimit } from './limits_queries';
import { checkLossLimits } from './loss_checks';
import { readLimits } from './read_limits';

const alerts = vi.spyOn(MainNavigator, 'showAlert');
const toasts = vi.spyOn(MainNavigator, 'showToast').mockReturnValue();
// `void` keeps the hook from returning the mock. A mock is a function, and Vitest would call a
// returned function as clean-up after the test.
beforeEach(() => void alerts.mockReset().mockResolvedValue());

it('reads the limits of deposits, bets and losses by the names that each has', () => {
  // A limit of 0 is left out, as if none were set, whereas 0 remaining is kept: it means that the
  // limit is used up.
  expect(readLimits({ max_day_deposit: 50, max_remaining_daily_deposit: 0, max_week_deposit: 0 })).toEqual({
    limits: { daily: 50 },
    remaining: { daily: 0 },
  });
  expect(readLimits({ CasinoMaxSingleBet: 5, CasinoWeek: 70.5, CasinoWeekRemainingBet: 20 })).toEqual({
    limits: { single: 5, weekly: 70.5 },
    remaining: { weekly: 20 },
  });
  // Numbers may come as text, and a negative limit counts as none.
  expect(readLimits({ MonthlyLoss: '100', RemainingMonthlyLoss: 40, WeeklyLoss: -1 })).toEqual({
    limits: { monthly: 100 },
    remaining: { monthly: 40 },
  });
});

// Each row holds the three amounts typed and the problem expected for each field. With 100 a day,
// a week may have at most 7 × 100 = 700, so 800 is refused; 99 a week is less than a day's 100,
// and 98 a month less than that week.
it.each([
  ['0', '0', '0', ['LOSS.DAILY.INVALID', 'LOSS.WEEKLY.INVALID', 'LOSS.MONTHLY.INVALID']],
  ['100', '800', '800', [undefined, 'LOSS.WEEKLY.EXCEEDS_DAILY_X7', undefined]],
  ['100', '99', '98', [undefined, 'LOSS.WEEKLY.LOWER_THAN_DAILY', 'LOSS.MONTHLY.LOWER_THAN_WEEKLY']],
  ['100', '700', '9000', [undefined, undefined, undefined]],
  // In binary fractions, seven times 10.20 is a little less than 71.40.
  ['10.20', '71.40', '80', [undefined, undefined, undefined]],
])('losses of %s a day, %s a week, %s a month', (daily_loss, weekly_loss, monthly_loss, problems) => {
  const values: Record<string, string> = { daily_loss, weekly_loss, monthly_loss };
  const names = Object.keys(values);
  // The form is built without a provider. The values are put in by hand, since a check compares a
  // field with the others of the same form.
  const form = mapForm(
    makeForm(readFormDocument([[names.map((name) => ({ name, type: 'number' }))]])),
    (element) => ({ ...element, value: values[element.item.name] ?? '' }),
  );
  const wrong = names.map((name) => {
    const element = findElement(form, `${name}:number`);
    return element && checkLossLimits(element, form)?.key;
  });
  expect(wrong).toEqual(problems);
});

it('sets the limits that the form has, shows those in force, and says when a higher one has to wait', async () => {
  const field = (name: string) => ({ name, type: 'number' });
  // The spy sits on the prototype, so it answers for whichever instance of the repository the
  // provider comes to use.
  vi.spyOn(FormsConfigRepository.prototype, 'getConfigBySlug').mockResolvedValue([
    [['day', 'month', 'year', 'single'].map((period) => field(`max_${period}_deposit`))],
  ]);
  const user = Object.assign(new ChangeNotifier(), { userModel: readUser({ balance: 10 }) });
  // The object stays the same throughout the test and is changed in place. Each later answer to
  // `user_limits` therefore gives the limits as they are at that moment.
  const details = {
    max_day_deposit: 50,
    max_remaining_daily_deposit: 20,
    max_month_deposit: 300,
    max_year_deposit: 900,
  };
  // Runs whenever the limits are asked for, which lets the test slip in an event between the
  // question and its answer.
  let meanwhile = () => {};
  const user_limits = () => {
    meanwhile();
    return { details };
  };
  const orbel = new ScriptedOrbel({ user_limits, set_user_limits: {} });
  const form = new DepositLimitsProvider(orbel, user as unknown as UserProvider);
  await vi.waitFor(() => expect(form.status).toBe('loaded'));
  const day = () => findElement(form.items, 'max_day_deposit:number');
  // Of the 50 a day, 20 remain, so 50 - 20 = 30 are used: the sub-items give the used part first,
  // then what is left.
  expect(day()).toMatchObject({ value: '50', subItems: [{ amount: 30 }, { amount: 20 }] });
  // The back-end saves no limit for a year or for a single deposit.
  const others = ['max_year_deposit:number', 'max_single_deposit:number'];
  // `false` is a field that is shown but can't be edited; `undefined` means that the form has no
  // such field.
  expect(others.map((key) => findElement(form.items, key)?.isEditable)).toEqual([false, undefined]);

  form.valueChanged('max_day_deposit:number', { value: '80' });
  // The monthly limit is lowered on another device.
  details.max_month_deposit = 200;
  // The player types on while the limits in force are asked for.
  meanwhile = () => form.valueChanged('max_day_deposit:number', { value: '8' });
  // Saving first asks for the limits in force and only then sends. Both changes made above have to
  // be sorted out in between.
  await form.performAction('next');
  meanwhile = () => {};
  // The untouched month goes out as the new 200 and not the 300 first loaded. The day goes out as
  // the 80 that stood there when saving began, and the 8 typed since isn't sent.
  expect(orbel.asked('set_user_limits').map(({ params }) => params)).toEqual([
    {
      type: 'deposit',
      limits: [
        { deposit_limit: '80', period_type: 2, period: 1 },
        { deposit_limit: '200', period_type: 4, period: 1 },
      ],
    },
  ]);
  // 80 is above the 50 still in force, so the success message has to say that it comes later.
  expect(alerts.mock.lastCall?.[1]).toMatchObject({ subTitle: 'LIMITS.RAISED_LATER' });
  // The 8 survives the save and still counts as a change to be saved.
  expect([day()?.value, form.hasChanges()]).toEqual(['8', true]);
  form.valueChanged('max_day_deposit:number', { value: '50' });

  // A deposit that is made meanwhile counts at once.
  details.max_remaining_daily_deposit = 5;
  // The higher balance is the sign that money has moved, which makes the form ask for the limits
  // again: 50 - 5 = 45 used.
  user.userModel = readUser({ balance: 25 });
  user.notifyListeners();
  await vi.waitFor(() => expect(day()).toMatchObject({ subItems: [{ amount: 45 }, { amount: 5 }] }));

  // Another tab goes over to a wallet in yen: there, what is typed would be another sum.
  form.valueChanged('max_day_deposit:number', { value: '80' });
  details.max_day_deposit = 9_000;
  // The form begins anew, so the 80 is dropped, while a mere reload of the limits would have kept
  // it.
  walletChanges.value++;
  await vi.waitFor(() => expect([form.status, day()?.value]).toEqual(['loaded', '9000']));

  // Offline nobody knows the limits in force: saving could raise one that was lowered elsewhere.
  form.valueChanged('max_day_deposit:number', { value: '40' });
  orbel.inSession = false;
  await form.performAction('next');
  // The one request is that of the first save. The refusal to save is told by a toast, and nothing
  // is sent.
  expect([orbel.asked('set_user_limits').length, toasts.mock.calls.length]).toEqual([1, 1]);
  form.dispose();
});

it('limits the bets of the product that was meant; a higher limit that comes too soon doesn’t hold up a lower one', async () => {
  const periods = ['daily', 'monthly'].map((period) => `casino_max_${period}_bet`);
  vi.spyOn(FormsConfigRepository.prototype, 'getConfigBySlug').mockResolvedValue([
    [periods.map((name) => ({ name, label: name, type: 'number' }))],
  ]);
  const user = Object.assign(new ChangeNotifier(), { userModel: readUser({}) }) as unknown as UserProvider;
  const details = { CasinoMaxDailyBet: 30, CasinoMonth: 300 };
  // No answer is scripted for the command that sets the limits, so each such request stays open
  // until `save` answers it.
  const orbel = new ScriptedOrbel({ get_client_casino_bet_limit: { details } });
  const form = new CasinoBetLimitsProvider(orbel, user, 'casino');
  await vi.waitFor(() => expect(form.status).toBe('loaded'));
  const save = async (daily: string, monthly: string) => {
    for (const [i, value] of [daily, monthly].entries()) form.valueChanged(`${periods[i]}:number`, { value });
    const sent = orbel.asked('set_client_casino_bet_limit').length;
    // Not awaited, as it can't end before the answer given below. The count of requests tells when
    // this save has really been sent.
    void form.performAction('next');
    await vi.waitFor(() => expect(orbel.asked('set_client_casino_bet_limit')).toHaveLength(sent + 1));
    // The code says that the change comes too soon, which leads to `refuseByCode` instead of the
    // usual error.
    orbel.answer('set_client_casino_bet_limit', {}, 2441);
    await vi.waitFor(() => expect(form.isBusy).toBe(false));
    return periods.map((name) => findElement(form.items, `${name}:number`)?.value);
  };
  // 20 is below the 30 in force and stays in the field; 400 is above 300 and is taken back to it.
  expect(await save('20', '400')).toEqual(['20', '300']);
  // An empty field means no limit at all, so it counts as higher than 30 and is taken back as
  // well.
  expect(await save('', '200')).toEqual(['30', '200']);
  expect(alerts.mock.calls[0]?.[0]).toMatch(/can’t be changed yet|ERROR_3105_TITLE/);
  form.dispose();
  const losses = { daily_loss: '1', weekly_loss: '2', monthly_loss: '3' };
  expect(setClientBalanceLossLimit('casino', losses)).toMatchObject({
    command: 'set_casino_loss_limit',
    params: losses,
  });
});

it('goes on with a lowered limit where the back-end gives the old one for a while, also on a page opened anew', async () => {
  const names = ['daily', 'monthly'].map((period) => `casino_max_${period}_bet`);
  vi.spyOn(FormsConfigRepository.prototype, 'getConfigBySlug').mockResolvedValue([
    [names.map((name) => ({ name, label: name, type: 'number' }))],
  ]);
  const user = Object.assign(new ChangeNotifier(), { userModel: readUser({}) }) as unknown as UserProvider;
  // Saving doesn't alter these, so the back-end goes on answering 50 after 20 has been accepted.
  const details = { CasinoMaxDailyBet: 50, CasinoMaxRemainingDailyBet: 40, CasinoMonth: 300 };
  const orbel = new ScriptedOrbel({
    get_client_casino_bet_limit: { details },
    set_client_casino_bet_limit: {},
  });
  // Each call makes a provider of its own and disposes of it, as a page does that is opened and
  // left.
  const save = async (name: string | undefined, value: string) => {
    const form = new CasinoBetLimitsProvider(orbel, user, 'casino');
    await vi.waitFor(() => expect(form.status).toBe('loaded'));
    form.valueChanged(`${name}:number`, { value });
    await form.performAction('next');
    const daily = findElement(form.items, `${names[0]}:number`);
    form.dispose();
    return daily;
  };
  // Of 50, 40 remained, so 10 are used. Under the new limit 40 - 50 + 20 = 10 remain, though the
  // back-end still says 40.
  expect(await save(names[0], '20')).toMatchObject({
    value: '20',
    subItems: [{ amount: 10 }, { amount: 10 }],
  });
  expect(alerts.mock.lastCall?.[1]?.subTitle).toMatch(/SUCCESS/);
  await save(names[1], '200');
  // The second form has to start from 20. Had it taken the back-end's 50, saving the month would
  // have raised the daily limit again.
  expect(orbel.asked('set_client_casino_bet_limit').at(-1)?.params).toEqual({
    casino_max_daily_bet: '20',
    casino_max_monthly_bet: '200',
  });
});
