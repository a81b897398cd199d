// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { breakMark } from '@/account/login/break_mark';
import type { LoginMoment } from '@/account/login/login_steps';
import { readUser } from '@/account/user_model';
import { UserProvider } from '@/account/user_provider';
import { reviewedBets } from '@/bets/placing/reviewed_bets';
import { CMSConfig } from '@/core/config/cms_config';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { handlingError } from '@/core/orbel/orbel_answer';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { walletChanges } from '@/core/player';
import { HiveService } from '@/core/storage/hive_service';
import { Subject } from '@/core/subject';
import { learnTime } from '@/core/time/now';
import type { AlertSystemProps } from '@/navigation/dialog/alert_system';
import { MainNavigator } from '@/navigation/main_navigator';
import { showLowBalance } from './low_balance';
import { SessionDurationService } from './session_duration_service';
import { SessionNotices } from './session_notices';
import { SuperBets } from './super_bets';
import { checkUserAcceptedVersion } from './terms_check';

const alerts = vi.spyOn(MainNavigator, 'showAlert');
const toasts = vi.spyOn(MainNavigator, 'showToast');
/**
 * The options of the last alert, through which the tests tap its buttons and read its `lapsed`
 * signal.
 */
const latest = () => alerts.mock.lastCall?.[1] as AlertSystemProps;

beforeEach(() => {
  // No real alert opens. It counts as closed at once, unless a test puts in a promise of its own.
  alerts.mockReset().mockResolvedValue();
  toasts.mockReset().mockReturnValue();
});
afterEach(() => void vi.useRealTimers());

it('reminds after each stretch of the chosen length, and when another is chosen', async () => {
  vi.useFakeTimers();
  const orbel = new ScriptedOrbel({ set_session_duration: {}, remain_logged_in: {} });
  const user = Object.assign(new ChangeNotifier(), {
    userModel: readUser({}),
    getUserData: vi.fn(),
    applyPatch: vi.fn(),
  });
  // Replaces the user and notifies, which makes the service compare the chosen length with the one
  // it follows.
  const choose = (minutes: number) => {
    user.userModel = readUser({ id: 7, session_duration: minutes });
    user.notifyListeners();
  };
  learnTime(new Response('', { headers: { date: new Date().toUTCString() } }));
  let close = () => {};
  // The alert stays open until `close` is called, so the service keeps its question as it would
  // with a real player.
  alerts.mockImplementation(() => new Promise((resolve) => (close = resolve)));
  const start = () => new SessionDurationService(user as unknown as UserProvider, orbel, true);
  let service = start();
  const pass = (minutes: number) => vi.advanceTimersByTimeAsync(minutes * 60_000);
  choose(30);
  await pass(20);
  // Neither a reload nor setting the device's clock gives the player more time.
  service.dispose();
  service = start();
  vi.setSystemTime(Date.now() - 3_600_000);
  choose(30);
  // 20 minutes before the reload and 9.9 after it make 29.9, just short of 30. The next 0.2 bring
  // the question.
  await pass(9.9);
  expect(alerts).not.toHaveBeenCalled();
  await pass(0.2);
  expect(alerts).toHaveBeenCalledOnce();
  // Going on restarts the clock before the alert closes. The other way round, the service could
  // find the time still up and ask again.
  latest().confirmButton.onTap?.();
  close();
  choose(10);
  await pass(10.1);
  expect(alerts).toHaveBeenCalledTimes(2);
  expect(user.getUserData).toHaveBeenCalledOnce();
  // The player answers in another tab.
  const { lapsed } = latest();
  // Plays the second tab and asks as well, so `latest()` now gives its alert. That is why `lapsed`
  // of the first one was read before.
  const other = start();
  await pass(0.1);
  expect(lapsed?.aborted).toBe(false);
  latest().confirmButton.onTap?.();
  other.dispose();
  // The first service looks once a second. It finds the clock restarted by the other one and
  // withdraws its question.
  await pass(0.1);
  expect(lapsed?.aborted).toBe(true);
  service.dispose();
  alerts.mockClear();
  // A player who comes back the next day has had their break.
  await pass(540);
  // Nine hours went by with no service looking, far more than the 10 minutes that it gives the
  // clock as a break, so counting starts anew.
  service = start();
  choose(10);
  await pass(1);
  expect(alerts).not.toHaveBeenCalled();
  const timers = vi.getTimerCount();
  choose(0);
  await pass(1);
  // With 0 minutes the look at each second has to end. Other timers may go on, hence no exact
  // number.
  expect(vi.getTimerCount()).toBeLessThan(timers);
  service.dispose();
});

it('tells whoever has shut themselves out also where the login ended before this was loaded', async () => {
  await HiveService.init();
  // The event is there before the notices are created and nothing is sent through `events`, so
  // they have to read it themselves.
  const latestEvent = { type: 'loggedOut', reason: 'exclusion' };
  const user = Object.assign(new ChangeNotifier(), {
    ...{ isLoggedIn: false, latestEvent, events: new Subject(), news: new Subject() },
    userModel: readUser({}),
  });
  const notices = new SessionNotices(user as unknown as UserProvider);
  await vi.waitFor(() => expect(alerts).toHaveBeenCalledOnce());
  expect(breakMark.isSet).toBe(true);
  notices.dispose();
  // The mark is kept outside the notices, so disposing of them doesn't take it away for later
  // tests.
  breakMark.remove();
});

it('offers a deposit at the threshold, once a login, until the player wants no more of it', async () => {
  await HiveService.init();
  // Without the main shell on top, the offer would never be made and the checks for no alert would
  // prove nothing.
  vi.spyOn(MainNavigator, 'isMainShellOnTop', 'get').mockReturnValue(true);
  CMSConfig.setFromMap({
    app: { lowBalancePopup: { enabled: true, balanceThresholdByCurrencies: { EUR: 50 } } },
  });
  const after = (road: LoginMoment['road'], balance: number) =>
    showLowBalance({ road, user: readUser({ id: 7, currency: 'EUR', balance, casino_balance: 30 }) });
  // 20 and 30 in the casino make 50, which is at the threshold, but a restored login is no reason
  // to ask. The next one is a login, but its 60 lie above.
  await after('restore', 20);
  await after('login', 30);
  expect(alerts).not.toHaveBeenCalled();
  await after('login', 20);
  expect(alerts).toHaveBeenCalledOnce();
  // Written only now, because the alert before has stored the unticked box when it closed and
  // would have deleted this entry.
  await HiveService.putToMain('LOW_BALANCE_DONT_SHOW_AGAIN', { 7: true });
  await after('login', 20);
  expect(alerts).toHaveBeenCalledOnce();
  // A total of 60 deletes the player's wish, so the next login with 50 brings the offer again.
  await after('login', 30);
  await after('login', 20);
  expect(alerts).toHaveBeenCalledTimes(2);
});

it('asks for new terms also in a client that stays open for days', async () => {
  vi.useFakeTimers();
  CMSConfig.setFromMap({ app: { acceptTermsAndConditionsPopUp: true } });
  let version = 2;
  // Answers with whatever `version` is at that moment, so raising the variable publishes new
  // terms.
  vi.stubGlobal('fetch', async () => Response.json({ data: { version, content: 'Terms' } }));
  const user = locator.get(UserProvider);
  const accept = () => {
    user.userModel = readUser({ id: 7, terms_and_conditions_version: version });
  };
  const connectAnew = async () => {
    OrbelSocket.channelStream.next(handlingError({ rid: 'RECONNECT' }));
    await vi.advanceTimersByTimeAsync(1_000);
  };
  accept();
  await checkUserAcceptedVersion(user.userModel);
  version = 3;
  await connectAnew();
  // Version 3 is out, but the last check was moments ago, so connecting again doesn't ask yet.
  // After 25 hours it does.
  expect(alerts).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(25 * 3_600_000);
  await connectAnew();
  expect(alerts).toHaveBeenCalled();
  accept();
});

it('tells each result of a reviewed bet once, and shows each offer once, for as long as it holds', () => {
  const bets = new SuperBets();
  const review = { super_bet_status: 0, is_counteroffer: true, super_bet_id: 11 };
  const offer = { ...review, super_bet_price: 3.5, super_bet_amount: 80 };
  const worse = { ...review, super_bet_price: 1.5, super_bet_amount: 20 };
  // For each alert so far, whether it still stands.
  const standing = () => alerts.mock.calls.map(([, options]) => !options?.lapsed?.aborted);
  // Bet 2 comes along each time with news that must cause neither an alert nor a toast.
  const after = (news: object) => {
    bets.tell({ 1: news, 2: { super_bet_status: -1 } });
    return [standing(), toasts.mock.calls.length];
  };
  expect(after({ super_bet_status: 0, is_counteroffer: false })).toEqual([[], 1]);
  expect(after(offer)).toEqual([[true], 1]);
  expect(after(offer)).toEqual([[true], 1]);
  // Another price and amount make it a new offer: the first alert lapses and a second one stands.
  expect(after(worse)).toEqual([[false, true], 1]);
  expect(after({ super_bet_status: 1 })).toEqual([[false, false], 2]);
  // Several bets can be decided at once.
  expect(toasts.mock.calls.every(([, look]) => look?.isOutcome)).toBe(true);
});

it('tells the result of a reviewed bet in the tab that the player looks at, or in the next one', async () => {
  const sight = vi.spyOn(document, 'visibilityState', 'get');
  const look = async (state: DocumentVisibilityState) => {
    sight.mockReturnValue(state);
    document.dispatchEvent(new Event('visibilitychange'));
    await null;
    return toasts.mock.calls.length;
  };
  // Two instances play two tabs, though they share one document and therefore its visibility.
  const [here, behind] = [new SuperBets(), new SuperBets()];
  const news = { 1: { super_bet_status: 1 } };
  reviewedBets.add([1], '');
  await look('hidden');
  behind.tell(news);
  // Another tab comes into sight before this one.
  sight.mockReturnValue('visible');
  // The state has changed without its event, so `behind` hasn't noticed yet and `here` tells the
  // result first. The event that follows must not bring it a second time.
  here.tell(news);
  expect(await look('visible')).toBe(1);
  // The result told above has used up the first entry, so the bet is noted again.
  reviewedBets.add([1], '');
  await look('hidden');
  behind.tell(news);
  expect(await look('hidden')).toBe(1);
  expect(await look('visible')).toBe(2);
  sight.mockRestore();
});

it('keeps an offer in sight that can’t be accepted without a connection, and says when nobody knows', async () => {
  vi.useFakeTimers();
  const bet = { super_bet_status: 0, is_counteroffer: true, super_bet_id: 11 };
  new SuperBets().tell({ 1: bet });
  const { timerSince } = latest();
  vi.advanceTimersByTime(5_000);
  const line = vi.spyOn(OrbelSocket, 'inSession', 'get').mockReturnValue(false);
  latest().confirmButton?.onTap?.();
  // The tap offline gives a toast and shows the same offer again. Its 15 seconds still count from
  // the first alert, so 10 are left.
  expect([toasts.mock.calls.length, alerts.mock.calls.length]).toEqual([1, 2]);
  // The offer's time goes on.
  expect(latest()).toMatchObject({ timer: 15, timerSince });
  line.mockReturnValue(true);
  // The session seems to stand, but nothing is heard from the back-end.
  await latest().confirmButton?.onTap?.();
  expect(alerts).toHaveBeenCalledTimes(3);
  line.mockRestore();
});

it.each<[string, () => unknown]>([
  ['once its time is up', () => vi.advanceTimersByTime(15_000)],
  [
    'that ran out while the phone slept',
    () => {
      // The clock jumps by 20 seconds without any timer firing, and then timers run for just one.
      // Counting ticks would leave the offer standing.
      vi.setSystemTime(Date.now() + 20_000);
      vi.advanceTimersByTime(1_000);
    },
  ],
  ['in another wallet, where its stake is another sum', () => walletChanges.value++],
])('has no offer of the bookmaker stand %s', (_, happen) => {
  vi.useFakeTimers();
  new SuperBets().tell({ 1: { super_bet_status: 0, is_counteroffer: true, super_bet_id: 11 } });
  // Without this, an offer that had lapsed from the start would pass too.
  expect(latest().lapsed?.aborted).toBe(false);
  happen();
  expect(latest().lapsed?.aborted).toBe(true);
});
