// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { beforeEach, expect, it, vi } from 'vitest';
import { readUser } from '@/account/user_model';
import type { UserProvider } from '@/account/user_provider';
import { PartnerConfig } from '@/core/config/partner_config';
import { setTranslations, tr } from '@/core/language/tr';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { accountId } from '@/core/player';
import { readFormDocument } from '@/forms/engine/form_document';
import { findByType } from '@/forms/engine/form_element';
import type { AlertSystemProps } from '@/navigation/dialog/alert_system';
import { MainNavigator } from '@/navigation/main_navigator';
import { type Exclusion, ExclusionFormProvider } from './exclusion_form_provider';
import { ExcType } from './exclusion_queries';

/**
 * Left without a behaviour here, since the setup before each test gives it one.
 */
const alerts = vi.spyOn(MainNavigator, 'showAlert');
const toasts = vi.spyOn(MainNavigator, 'showToast').mockReturnValue();
/** What the player answers when asked whether they are sure. */
let isSure = true;
// The toasts are merely cleared, which keeps their empty return value. The alerts are reset, which
// also drops behaviour that an earlier test put in, and so need their answer set again.
beforeEach(() => {
  isSure = true;
  toasts.mockClear();
  alerts.mockReset().mockImplementation(async (_, options: Partial<AlertSystemProps> = {}) => {
    // Looks at isSure when the alert comes up, so a test can change its mind between two attempts.
    // An unsure player taps nothing and the alert simply closes.
    if (isSure) options.confirmButton?.onTap?.();
  });
});

/**
 * In minutes: 36,500 days of 1,440 minutes.
 */
const FOR_GOOD = 52_560_000;
const FIELDS = [
  {
    name: 'minutes',
    type: 'radio',
    options: [
      { value: 1440, label: 'DAY' },
      { value: FOR_GOOD, label: 'FOR_GOOD' },
    ],
  },
  { name: 'password', type: 'password' },
];

/**
 * Opens a loaded form with one day chosen. What a test passes in is spread last and wins over the
 * defaults, even where it is undefined.
 */
async function open(exclusion: Partial<Exclusion> = {}, orbel = new ScriptedOrbel()) {
  const logOutUser = vi.fn(async () => {});
  // A real notifier with just the members that these tests need, so that a test can swap the user
  // model and then tell the listeners.
  const user = Object.assign(new ChangeNotifier(), {
    userModel: readUser({ id: 7 }),
    isLoggedIn: true,
    expectLogout: () => {},
    getWalletsInfo: async () => {},
    logOutUser,
  }) as unknown as UserProvider;
  const form = new ExclusionFormProvider(orbel, user, {
    excType: ExcType.timeOut,
    // Reads the fields anew at each call, so no choice is carried over from an earlier document.
    getDocument: async () => readFormDocument([[FIELDS]]),
    buttonText: 'GO',
    question: { title: 'SURE', yes: 'YES', no: 'NO' },
    logout: 'timeOut',
    hasPassword: () => true,
    ...exclusion,
  });
  // The choice below needs the fields, which come with the document.
  await vi.waitFor(() => expect(form.status).toBe('loaded'));
  form.choose('minutes:radio', { value: '1440' });
  const ends = vi.fn();
  // Doesn't wait for the action, which ends after an answer that the test has yet to give. It
  // waits for the request instead, and expects exactly one to have been made; the spy called ends
  // shows when the action is over.
  const send = async () => {
    void form.performAction('next').then(ends);
    await vi.waitFor(() => expect(orbel.asked('set_client_self_exclusion')).toHaveLength(1));
  };
  return { orbel, form, user, logOutUser, send, ends };
}

it('shuts out whoever is sure, from the answer on, and says until when', async () => {
  const { orbel, form, logOutUser, send } = await open();
  isSure = false;
  await form.performAction('next');
  expect(orbel.sent).toEqual([]);
  isSure = true;
  // Another tab goes over to another wallet while the question stands: only that wallet would be shut out.
  alerts.mockImplementationOnce(async (_, options) => {
    // The wallet changes before the tap on the confirm button, so the player does say yes, and
    // still nothing may be sent.
    accountId.value = '8';
    options?.confirmButton?.onTap?.();
  });
  await form.performAction('next');
  expect(orbel.sent).toEqual([]);
  await send();
  // The chosen length goes out as the text that was chosen, and the untouched password as an empty
  // one.
  expect(orbel.sent[0]?.params).toEqual({ minutes: '1440', password: '', exc_type: 1 });
  // Sending alone must not log the player out; the answer has to come first.
  expect(logOutUser).not.toHaveBeenCalled();
  orbel.answer('set_client_self_exclusion');
  await vi.waitFor(() => expect(logOutUser).toHaveBeenCalledWith('timeOut', expect.any(Number)));
  form.dispose();
});

// The columns are the name of the case, the code with which the lookup is answered, and the number
// of logouts expected.
it.each([
  ['shut out', 2008, 1],
  ['still in', 0, 0],
])('looks up a lost answer: the player is %s', async (_, code, logouts) => {
  const { orbel, form, logOutUser, send, ends } = await open();
  await send();
  // The connection breaks before the request was answered, so the form has to find out through
  // user_limits what became of it.
  orbel.reconnect();
  await vi.waitFor(() => orbel.answer('user_limits', {}, code));
  if (!code) {
    // The server may not have heard of it yet, and is asked once more.
    const { length } = orbel.asked('user_limits');
    // The second question takes its time, so the wait may last five seconds instead of the usual
    // one.
    await vi.waitFor(() => expect(orbel.asked('user_limits').length).toBeGreaterThan(length), 5_000);
    orbel.answer('user_limits');
  }
  await vi.waitFor(() => expect(ends).toHaveBeenCalled());
  expect(logOutUser).toHaveBeenCalledTimes(logouts);
  // The two outcomes exclude each other: one logout means no toast, and no logout means one toast.
  expect(toasts).toHaveBeenCalledTimes(1 - logouts);
  form.dispose();
});

it('asks for the password also where the rules that want it come late', async () => {
  const orbel = new ScriptedOrbel();
  orbel.inSession = false;
  // Not awaited yet, because the form finishes loading after the session is there. Until then
  // hasPassword answers false, and a form that asked too early would lack the field.
  const opening = open({ hasPassword: () => orbel.inSession }, orbel);
  orbel.inSession = true;
  orbel.reconnect();
  const { form } = await opening;
  expect(findByType(form.items, 'password')).toBeDefined();
  form.dispose();
});

it('closes an account for good, whatever the form holds, and without a password', async () => {
  const { orbel, form, send } = await open({ excType: ExcType.accountClosure, hasPassword: () => false });
  await send();
  // The length chosen in the form goes along, but years is 100 regardless of it. No password key
  // is sent, not even an empty one.
  expect(orbel.sent[0]?.params).toEqual({ minutes: '1440', exc_type: 5, years: 100 });
  form.dispose();
});

it('asks about a closure only once it is known what the player would leave behind', async () => {
  const { form, user } = await open({ logout: 'closure', money: 'MONEY' });
  user.userModel = readUser({});
  isSure = false;
  // Not awaited, because it stays pending until the user model below arrives.
  const ending = form.performAction('next');
  // Lets work that is already queued run first, so that a question asked too early would show up
  // in the next check.
  await new Promise((resolve) => setTimeout(resolve));
  expect(alerts).not.toHaveBeenCalled();
  user.userModel = readUser({ id: 7, balance: 500, currency: 'EUR' });
  // Setting the model is a plain assignment that nobody hears of, so the listeners have to be
  // told.
  user.notifyListeners();
  await ending;
  expect(alerts.mock.lastCall?.[1]?.subTitle).toContain('MONEY');

  // Another tab goes over to another wallet: the player hasn't asked to close that one.
  alerts.mockClear();
  // Changes the wallet while the form fetches the balances, before the question is put. No alert
  // at all may follow.
  user.getWalletsInfo = async () => {
    accountId.value = 'another';
  };
  await form.performAction('next');
  expect(alerts).not.toHaveBeenCalled();
  form.dispose();
});

it('tells whoever shuts themselves out for good of the money that they would leave behind', async () => {
  const { form, user } = await open({ logout: 'exclusion' });
  user.userModel = readUser({ id: 7, balance: 500, currency: 'EUR' });
  // Being unsure stops both attempts at the question, so the same form can be tried with two
  // lengths.
  isSure = false;
  await form.performAction('next');
  expect(alerts.mock.lastCall?.[1]?.subTitle).not.toContain('MONEY');
  form.choose('minutes:radio', { value: String(FOR_GOOD) });
  await form.performAction('next');
  expect(alerts.mock.lastCall?.[1]?.subTitle).toBe('LIMITS.MONEY_LOST');
  form.dispose();
});

it('begins anew once bets are blocked', async () => {
  // The undefined logout replaces the default, so the form stays in use after the answer.
  const { orbel, form, send, ends } = await open({ excType: ExcType.bettingBlock, logout: undefined });
  await send();
  orbel.answer('set_client_self_exclusion');
  await vi.waitFor(() => expect(ends).toHaveBeenCalled());
  // The day chosen on opening is gone.
  expect(findByType(form.items, 'radio')?.value).toBe('');
  form.dispose();
});

it('names its lengths anew in another language', async () => {
  const { form } = await open({ lengthText: (minutes) => `${minutes / 1440} ${tr('DAY')}` });
  // Set after the form has loaded, so the label must be made again: 1440 / 1440 gives 1, followed
  // by the new word.
  setTranslations(new Map([['DAY', 'Tag']]), 'de');
  expect(findByType(form.items, 'radio')?.item.options[0]?.label).toBe('1 Tag');
  form.dispose();
});

it('goes on with a code where the back-end wants one, also for a break that mostly needs none', async () => {
  PartnerConfig.setFromMap({ sms_restrictions: [4], verificaition_channel_types: [2] });
  // Stands in for the page on which the player types the code.
  vi.spyOn(MainNavigator, 'push').mockResolvedValueOnce('123456');
  const { orbel, form, user, send } = await open({ excType: ExcType.selfExclusion });
  user.userModel = readUser({ id: 7, email: 'anna@b.cd' });
  await send();
  orbel.answer('set_client_self_exclusion', {}, 2472);
  await vi.waitFor(() => expect(orbel.asked('set_client_self_exclusion')).toHaveLength(2));
  const codes = orbel.asked('set_client_self_exclusion').map(({ params }) => params.confirmation_code);
  // The first request went without a code; the refusal brought up the page, and the second request
  // carries what was typed there.
  expect(codes).toEqual([undefined, '123456']);
  form.dispose();
});
