// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { readUser } from '@/account/user_model';
import { takeReports } from '@/core/analytic/main_analytic';
import type { JsonMap } from '@/core/json';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { accountId, endPlayer } from '@/core/player';
import { HiveService } from '@/core/storage/hive_service';
import { type NewPayment, Payments } from './payments';
import { readStored } from './stored_payments';

/**
 * `orbel.answer` finds a request by its command, so `deposit_v2` here is the name under which the
 * tests answer it.
 */
const request = { command: 'deposit_v2', params: {}, rid: 'GET_DEPOSIT_URL' };
/**
 * `names` holds what else the books may call the system: an entry by 'Bank card' can be this
 * deposit although `system` is 'Pay'.
 */
const deposit: NewPayment = {
  type: 'deposit',
  product: 'sport',
  system: 'Pay',
  names: ['pay_card', 'Bank card'],
  amount: '50',
  currency: 'EUR',
  paymentId: 1,
};
/**
 * An answer of this shape makes `send` end in a step that is a page, and `pageOf` then gives
 * `action` as its `url`.
 */
const page = { method: 'GET', action: 'https://pay.example/' };
/**
 * A deposit as the books list it. `Created` is in seconds and is taken anew at each call, so the
 * same `DocumentId` may come with a later time: only the number tells that it is the same entry.
 */
const entry = (DocumentId: number, fields = {}) => ({
  DocumentId,
  Amount: 50,
  PaymentSystemName: 'Pay',
  Created: Date.now() / 1000,
  ...fields,
});

/**
 * Same sum, system and `paymentId` as the deposit, so the two differ only in type and command.
 */
const withdraw = (payments: Payments) =>
  payments.send({ ...deposit, type: 'withdrawal' }, { ...request, command: 'withdraw_v2' });
/**
 * Withdrawals have other field names than deposits. There is no `status` unless a test sets one;
 * below, -1 goes with a withdrawal that was cancelled and -2 with one that was declined.
 */
const withdrawn = (fields = {}) => ({
  id: 3,
  amount: 50,
  payment_system_name: 'Pay',
  date: Date.now() / 1000,
  ...fields,
});
/**
 * Called without arguments it gives books that can be read and are empty. That is not the same as
 * `{}`, which stands for books that were shut.
 */
const withdrawals = (...request: object[]) => ({ result_status: 'OK', withdrawal_requests: { request } });

/**
 * This record has no count of deposits. Tests that need one, or that change the record, spread
 * this object into a copy of their own, so that `userModel` here stays as it is.
 */
const user = {
  userModel: readUser({ id: 1, balance: 1 }),
  // Nobody is ever notified through this, so a changed record is noticed only when `Payments`
  // looks at `userModel` by itself.
  addListener: () => () => {},
  getUserData: vi.fn(),
};
const tell = vi.fn();
/**
 * Commands with a scripted reply are answered at once, the others wait for `orbel.answer`. A
 * second `start` reads the same storage as the first, which is how the tests play a reload or
 * another tab.
 */
const start = (orbel = new ScriptedOrbel({ BOOKS_BEFORE: {} })) => ({
  orbel,
  payments: new Payments(orbel, user, tell),
});
/**
 * The async variant lets promises settle between timers. One second is enough for a look to send
 * its request; `pass(1)` after an answer lets that answer be worked in.
 */
const pass = (ms = 1_000) => vi.advanceTimersByTimeAsync(ms);

beforeEach(async () => {
  // Only clocks and timers are faked, so promises go on by themselves.
  vi.useFakeTimers({
    now: new Date('2027-01-05T10:00:00Z'),
    toFake: ['Date', 'performance', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'],
  });
  // Not awaited: the clock stands still until `pass` moves it, so waiting here for anything timed
  // would never end.
  void HiveService.init();
  await pass(4_000);
  // Must be the `id` of the record in `user`, as payments are kept for each wallet apart.
  accountId.value = '1';
  tell.mockClear();
});
afterEach(() => {
  // Ends the player's session and with it the stored payments, so that the next test starts with
  // none.
  endPlayer();
  vi.useRealTimers();
});

it('takes a deposit for arrived only when the books have it', async () => {
  const { orbel, payments } = start();
  const sent = payments.send(deposit, request);
  // Can be awaited without an answer, as the second request is turned down while the first is
  // still on its way.
  expect(await payments.send(deposit, request)).toEqual({ is: 'busy' });
  await pass(1);
  orbel.answer('deposit_v2', page);
  const outcome = await sent;
  expect(outcome).toMatchObject({ is: 'step', step: { is: 'page' } });
  // The newest payment comes first in `all`. The defaults only satisfy the types: with no payment,
  // `id` would be '' and `find` would have nothing to find.
  const [{ id = '' } = {}] = payments.all;
  payments.leavePage(id, 'success');
  expect(payments.find(id)).toMatchObject({ state: 'pending', isHidden: false });
  await pass();
  // Neither entry will do: one is a cent short of 50, the other names no payment system.
  orbel.answer('FIND_DEPOSITS', {
    details: [entry(1, { Amount: 49.99 }), entry(2, { PaymentSystemName: '' })],
  });
  // Long enough for the next look to be on its way, which the answer below needs.
  await pass(5_000);
  expect(payments.find(id)?.state).toBe('pending');
  orbel.answer('FIND_DEPOSITS', { details: [entry(3)] });
  await pass(1);
  expect(payments.find(id)).toMatchObject({ state: 'arrived', document: '3' });
  expect(tell).toHaveBeenCalledOnce();

  // The next deposit isn't taken for the first one, though it is alike in all.
  const next = payments.send(deposit, request);
  await pass(1);
  orbel.answer('deposit_v2', page);
  await next;
  const [second] = payments.all;
  payments.leavePage(second?.id ?? '', 'fail');
  expect(payments.find(second?.id ?? '')?.state).toBe('failed');
  await pass();
  // Entry 3 already belongs to the first deposit. Its `Created` is new here, so it is the document
  // number that keeps it from being counted twice.
  orbel.answer('FIND_DEPOSITS', { details: [entry(3)] });
  await pass(5_000);
  expect(payments.find(second?.id ?? '')?.state).toBe('failed');
  // What the payment page says is no proof, neither of success nor of failure, also hours later.
  await pass(7_200_000);
  // A look may be on its way just now. The new session ends it, and begins another.
  orbel.reconnect();
  await pass();
  // Entry 4 is the only one not yet taken. It turns even a failed deposit into an arrived one: a
  // failure that only the page has told of is not final.
  orbel.answer('FIND_DEPOSITS', { details: [entry(3), entry(4)] });
  await pass(1);
  expect(payments.find(second?.id ?? '')?.state).toBe('arrived');
});

it('tells who has paid just before the payment page gave up that their money has arrived', async () => {
  // Both scripted replies hold this very array, so an entry pushed later is in the next answer.
  const details: object[] = [];
  const { payments } = start(
    new ScriptedOrbel({ BOOKS_BEFORE: { details }, FIND_DEPOSITS: { details }, deposit_v2: page }),
  );
  await payments.send(deposit, request);
  // A quarter of an hour on the page. The entry comes a minute after it has closed with 'cancel',
  // so the books must still be read after that.
  await pass(900_000);
  payments.leavePage(payments.all[0]?.id ?? '', 'cancel');
  await pass(60_000);
  details.push(entry(1));
  await pass(600_000);
  // Matching the whole list of calls also proves that there was exactly one.
  expect(tell.mock.calls).toMatchObject([[{ state: 'arrived' }]]);
});

it('says of no other money that a deposit has arrived, and names the sum that has', async () => {
  // A withdrawal that was cancelled just before comes back: the same sum, by the same payment system.
  const back = entry(7);
  // Entry 7 is in the books before the deposit is sent, so it can't be the deposit, however alike
  // it is.
  const orbel = new ScriptedOrbel({ BOOKS_BEFORE: { details: [back] }, deposit_v2: page });
  // Three deposits before this one: only a count above 3 says that another has been made.
  const own = { ...user, userModel: readUser({ id: 1, balance: 1, deposit_count: 3 }) };
  const payments = new Payments(orbel, own, tell);
  await payments.send(deposit, request);
  const [{ id = '' } = {}] = payments.all;
  payments.leavePage(id, 'left');
  // One full reading: ask for it, let the request go out, answer it, and let the answer settle.
  const look = async (...details: object[]) => {
    payments.lookNow();
    await pass();
    orbel.answer('FIND_DEPOSITS', { details });
    await pass(1);
    return payments.find(id);
  };
  expect(await look(back)).toMatchObject({ state: 'open' });
  const bonus = entry(8, { PaymentSystemName: 'Bonus' });
  // The bonus is new, but the count is still 3, so there is no deposit that it could be.
  expect(await look(bonus, back)).toMatchObject({ state: 'open' });
  // The player's record, with the count of deposits, may lag behind the books.
  expect(own.getUserData).toHaveBeenCalled();
  own.userModel = readUser({ id: 1, balance: 1, deposit_count: 4 });
  // The books have the deposit less a fee, and call the payment system by a name that the player never reads.
  const lessFee = entry(9, { Amount: 49.25, PaymentSystemName: 'Bank card' });
  // With the count at 4 there is one deposit to find. The entry is 0.75 short of 50 and goes by
  // one of the `names`, and the payment takes over the sum from the books.
  expect(await look(lessFee, back)).toMatchObject({ state: 'arrived', document: '9', amount: '49.25' });
});

it.each([
  ['by a PIN', { method: 'message', message: 'Enter your PIN on your phone' }, 'pending'],
  ['on a page', page, 'open'],
])('counts the later of two requests to pay the same %s as paid', async (_, toPay, state) => {
  const { orbel, payments } = start();
  // One after the other, since a second request would be 'busy' while the first has no answer.
  for (let i = 0; i < 2; i++) {
    const sent = payments.send(deposit, request);
    await pass(1);
    orbel.answer('deposit_v2', toPay);
    await sent;
  }
  await pass();
  orbel.answer('FIND_DEPOSITS', { details: [entry(3)] });
  await pass(1);
  // The newest comes first, so the single entry has gone to the second request, and the first
  // keeps the state that its answer gave it.
  expect(payments.all.map((payment) => payment.state)).toEqual(['arrived', state]);
});

it('finds a deposit whose sum nobody knew, or less its fee, also where the books have another name for it', async () => {
  const orbel = new ScriptedOrbel({ BOOKS_BEFORE: { details: [] }, deposit_v2: page });
  const own = { ...user, userModel: readUser({ id: 1, deposit_count: 3 }) };
  const payments = new Payments(orbel, own, tell);
  // A sum of '0' means that it isn't known, so no entry can be matched to it by amount.
  await payments.send({ ...deposit, amount: '0' }, request);
  payments.leavePage(payments.all[0]?.id ?? '', 'success');
  await pass(1);
  await payments.send(deposit, request);
  const look = async (deposit_count: number, ...details: object[]) => {
    own.userModel = readUser({ id: 1, deposit_count });
    payments.lookNow();
    await pass();
    orbel.answer('FIND_DEPOSITS', { details });
    await pass(1);
    return payments.all.map(({ state, amount }) => [state, amount]);
  };
  // Neither name is among those of the deposit, so only the sums and the count of deposits can
  // decide.
  const lessFee = entry(1, { Amount: 49.25, PaymentSystemName: 'Card' });
  const coins = entry(2, { Amount: 57.32, PaymentSystemName: 'Coins' });
  // The count has gone from 3 to 4, so one deposit has come. 49.25 fits the 50 less a fee, and the
  // one without a known sum must not take it.
  expect(await look(4, lessFee)).toEqual([
    ['arrived', '49.25'],
    ['pending', '0'],
  ]);
  // With the count at 5 a second one is due. Entry 1 is taken, so the 57.32 goes to the deposit of
  // unknown sum, which now shows that amount.
  expect(await look(5, coins, lessFee)).toEqual([
    ['arrived', '49.25'],
    ['arrived', '57.32'],
  ]);
});

it('takes a deposit less its fee for no other one, nor a bonus for a deposit', async () => {
  const orbel = new ScriptedOrbel({ BOOKS_BEFORE: { details: [] }, deposit_v2: page });
  const own = { ...user, userModel: readUser({ id: 1, deposit_count: 3 }) };
  const payments = new Payments(orbel, own, tell);
  for (const [amount, system] of [
    ['20', 'Pay'],
    ['30', 'Other'],
    ['50', 'Pay'],
  ] as const) {
    // Without `names`, only 'Pay' or 'Other' can match an entry by name.
    await payments.send({ ...deposit, amount, system, names: [] }, request);
    payments.leavePage(payments.all[0]?.id ?? '', 'left');
    await pass(1);
  }
  // One more than before, so of the two new entries only one can be a deposit.
  own.userModel = readUser({ id: 1, deposit_count: 4 });
  payments.lookNow();
  await pass();
  const bonus = entry(1, { Amount: 30, PaymentSystemName: 'Bonus' });
  // The bonus has the very sum of the deposit of 30, but not its system. The other entry is by
  // 'Pay' and just under 50; the 20 is by 'Pay' as well, but a fee can't make 49.25 of it.
  orbel.answer('FIND_DEPOSITS', { details: [bonus, entry(2, { Amount: 49.25 })] });
  await pass(1);
  expect(payments.all.map(({ amount, state }) => [amount, state])).toEqual([
    ['49.25', 'arrived'],
    ['30', 'open'],
    ['20', 'open'],
  ]);
});

it('reads the books at once when as much money has come as is waited for, and not with each bet', async () => {
  // The pauses between readings are drawn: with these, none ends within the test.
  const draw = vi.spyOn(Math, 'random').mockReturnValue(1);
  const orbel = new ScriptedOrbel({
    BOOKS_BEFORE: { details: [] },
    FIND_DEPOSITS: { details: [] },
    deposit_v2: page,
  });
  // A real notifier, unlike `user`, because here the change of the balance itself has to set off
  // the reading.
  const own = Object.assign(new ChangeNotifier(), {
    getUserData: vi.fn(),
    userModel: readUser({ id: 1, balance: 9 }),
  });
  const payments = new Payments(orbel, own, tell);
  await payments.send(deposit, request);
  payments.leavePage(payments.all[0]?.id ?? '', 'left');
  // Gets past the readings that closely follow the payment, so that any further one comes from the
  // balance.
  await pass(600_000);
  // Counts only the requests within the second after the change, as the difference from those
  // asked before.
  const readings = async (balance: number) => {
    const before = orbel.asked('FIND_DEPOSITS').length;
    own.userModel = readUser({ id: 1, balance });
    own.notifyListeners();
    await pass();
    return orbel.asked('FIND_DEPOSITS').length - before;
  };
  // From 9 to 8 money goes, to 12 only 4 comes, but to 61.25 it is 49.25 more: close enough to the
  // 50 that is waited for. The calls are awaited in order, so each compares with the balance
  // before it.
  expect([await readings(8), await readings(12), await readings(61.25)]).toEqual([0, 0, 1]);
  payments.dispose();
  // The spy would otherwise give its fixed number to the tests that follow.
  draw.mockRestore();
});

it('hears what a payment page says that took the whole window', async () => {
  const { payments } = start(new ScriptedOrbel({ BOOKS_BEFORE: {}, deposit_v2: page }));
  await payments.send(deposit, request);
  payments.dispose();
  // The page has replaced the whole app, so its word comes as a query in the session storage,
  // which the next `Payments` reads when it is made.
  const comeBack = (query: string) => {
    sessionStorage.setItem('player.payment_return', JSON.stringify(query));
    return start().payments.all[0]?.state;
  };
  // The sum differs, 20 against 50, so this return is about some other payment and must change
  // nothing.
  expect(comeBack('?status=success&paymentType=deposit&paymentId=1&amount=20')).toBe('open');
  // Even a return that fits makes the deposit only pending: the books still have to confirm it.
  expect(comeBack('?status=success&paymentType=deposit&paymentId=1&amount=50')).toBe('pending');
});

it('remembers a payment and its page through a reload', async () => {
  const { orbel, payments } = start();
  const sent = payments.send(deposit, request);
  await pass(1);
  // The payment is stored before its answer is there. Whoever reads it then can't get that answer
  // any more, hence 'unknown'.
  expect(start().payments.all).toMatchObject([{ state: 'unknown' }]);
  // The first object still gets its answer, and stores the page for the one that comes after it.
  orbel.answer('deposit_v2', page);
  await sent;
  payments.dispose();

  const later = start();
  const [found] = later.payments.all;
  expect(found).toMatchObject({ state: 'open', isHidden: false, amount: '50' });
  expect(later.payments.pageOf(found?.id ?? '')?.url).toBe(page.action);
  await pass();
  later.orbel.answer('FIND_DEPOSITS', { details: [entry(9)] });
  await pass(1);
  expect(later.payments.all[0]?.state).toBe('arrived');
  // Once the money is there the page is given up, so that nobody pays on it a second time.
  expect(later.payments.pageOf(found?.id ?? '')).toBeUndefined();
  // The player's other wallet has payments of its own.
  const other = { ...user, userModel: readUser({ id: 2 }) };
  expect(later.payments.shown('deposit')).toHaveLength(1);
  // Same storage, but the record has the id 2, so none of the payments of wallet 1 may be shown.
  expect(new Payments(orbel, other, tell).shown('deposit')).toEqual([]);
  endPlayer();
  expect(start().payments.all).toEqual([]);
});

it('opens the page of a voucher again also after another payment', async () => {
  const { orbel, payments } = start();
  // The two ends differ in what they leave behind: after 'pending' the player may need the page
  // again, after 'success' not.
  for (const end of ['pending', 'success'] as const) {
    const sent = payments.send(deposit, request);
    await pass(1);
    orbel.answer('deposit_v2', page);
    await sent;
    payments.leavePage(payments.all[0]?.id ?? '', end);
  }
  // Newest first: the second payment has lost its page, the first one has kept it through the
  // other.
  expect(payments.all.map(({ id }) => payments.pageOf(id)?.url)).toEqual([undefined, page.action]);
  payments.dispose();
});

it('waits for a bank transfer over a long weekend, and not that long for a page that was left', async () => {
  const { orbel, payments } = start();
  // The first deposit is left with an open page, the second waits for a transfer by the message.
  for (const answer of [page, { status: 'pending_message', message: 'IBAN DE89' }]) {
    const sent = payments.send(deposit, request);
    await pass(1);
    orbel.answer('deposit_v2', answer);
    await sent;
  }
  payments.dispose();
  // Sets the clock without running any timers, as if the app had been closed for these days.
  const passDays = (days: number) => vi.setSystemTime(Date.now() + days * 86_400_000);
  passDays(2);
  expect(readStored()).toHaveLength(2);
  passDays(3);
  const later = start();
  // Five days in all: the open page has been dropped, the transfer is still waited for.
  expect(later.payments.all).toMatchObject([{ state: 'pending' }]);
  await pass();
  later.orbel.answer('FIND_DEPOSITS', { details: [entry(3)] });
  await pass(1);
  expect(tell.mock.calls).toMatchObject([[{ state: 'arrived' }]]);
  // After eight days the transfer isn't kept any longer either.
  passDays(3);
  expect(readStored()).toEqual([]);
});

it('leaves payments of other tabs as those have written them', async () => {
  const { orbel, payments } = start();
  // `answer` runs while the request is out and before its reply, which is where another tab can be
  // slipped in.
  const pay = async (answer: () => void) => {
    const sent = payments.send(deposit, request);
    await pass(1);
    answer();
    orbel.answer('deposit_v2', page);
    await sent;
    return payments.all[0]?.id ?? '';
  };
  const read = await pay(() => {});
  payments.leavePage(read, 'fail');
  // Another tab opens while the next payment has no answer yet.
  let other = payments;
  // This tab reads the second payment before it is answered, so its own picture of it soon grows
  // old.
  const open = await pay(() => {
    other = start().payments;
  });
  // Hiding one payment must write that one alone. If the tab stored its whole list, the other
  // payment would fall back to the state before its answer.
  other.hide(read);
  // A third reader sees what is really stored: the change of each tab has survived.
  expect(start().payments.all).toMatchObject([
    { id: open, state: 'open' },
    { id: read, isHidden: true },
  ]);
});

it('keeps the number to pay with until the money has come, and has no card of what has been read', async () => {
  const own = { ...user, userModel: readUser({ id: 1, deposit_count: 0 }) };
  const orbel = new ScriptedOrbel({ BOOKS_BEFORE: { details: [] } });
  let payments = new Payments(orbel, own, tell);
  const reports: string[] = [];
  // Collects the names of the analytics reports, to count 'firstDeposit' at the end.
  takeReports(([name]) => reports.push(name));
  for (const message of ['Number 7', 'Number 8']) {
    const sent = payments.send(deposit, request);
    await pass(1);
    // Both shapes of answer carry a text that tells how to pay, and both must keep it.
    const how = message === 'Number 7' ? { status: 'pending_message' } : { status: 'ok', method: 'message' };
    orbel.answer('deposit_v2', { ...how, message });
    await sent;
  }
  payments.dispose();
  // A new object on the same storage: the messages have to survive the reload.
  payments = new Payments(orbel, own, tell);
  const messages = () => payments.shown('deposit').map(({ message }) => message);
  expect(messages()).toEqual(['Number 8', 'Number 7']);
  // For the first news alone `tell` resolves to true, which means that the player has read it.
  tell.mockResolvedValueOnce(true);
  for (const count of [1, 2]) {
    own.userModel = readUser({ id: 1, deposit_count: count });
    payments.lookNow();
    await pass();
    orbel.answer('FIND_DEPOSITS', { details: [entry(1), entry(2)].slice(0, count) });
    await pass(1);
    // One card both times, for different reasons. First the deposit that has been read loses its
    // card and the other still waits; then the second has arrived too, but its news isn't known to
    // be read, so its card stays.
    expect(payments.shown('deposit')).toHaveLength(1);
  }
  // Two have arrived, but only the one that took the count from 0 to 1 is the first.
  expect(reports.filter((name) => name === 'firstDeposit')).toHaveLength(1);
  // Each payment puts away the cards of those that have ended.
  const next = payments.send(deposit, request);
  await pass(1);
  orbel.answer('deposit_v2', page);
  await next;
  payments.leavePage(payments.all[0]?.id ?? '', 'fail');
  expect(payments.shown('deposit')).toMatchObject([{ state: 'failed' }]);
  void payments.send(deposit, request);
  // The card of the failed deposit goes as soon as the next one is sent, before any answer.
  expect(payments.shown('deposit')).toMatchObject([{ state: 'sent' }]);
});

it.each([
  ['under its sum', 50],
  ['less a fee', 49],
])(
  'tells of money that has moved only where the player is looking, once: the books have it %s',
  async (_, amount) => {
    const { orbel, payments } = start();
    // A tab in the background: news told now might go unseen.
    const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
    const sent = withdraw(payments);
    await pass(1);
    orbel.answer('withdraw_v2', { status: 'finish_status' });
    // This answer settles the matter without a page or message, so the caller has nothing to show:
    // the news comes through `tell`.
    expect(await sent).toEqual({ is: 'toldElsewhere' });
    const books = withdrawals(withdrawn({ amount }));
    const look = async () => {
      payments.lookNow();
      await pass();
      // A look may ask for nothing once there is nothing left to find out, and then there is no
      // request to answer.
      if (orbel.asked('FIND_WITHDRAWALS').length) orbel.answer('FIND_WITHDRAWALS', books);
      await pass(1);
    };
    await look();
    expect(tell).not.toHaveBeenCalled();
    visibility.mockRestore();
    // The first look in sight brings the news, and the one after it must stay silent.
    await look();
    await look();
    expect(tell).toHaveBeenCalledOnce();
  },
);

it.each([
  ['at once', { result_status: 'OK' }, 1],
  // It may be an earlier one, so the books have as much time as for one that they don't have.
  ['after a while where the books were shut before', {}, 0],
])(
  'calls a withdrawal that was declined before its lost answer was looked up not made: %s',
  async (_, before, atOnce) => {
    // The same entry is there from the first reading on, so only the books from before can tell
    // whether it is new.
    const declined = withdrawals(withdrawn({ status: -2 }));
    const { payments } = start(new ScriptedOrbel({ BOOKS_BEFORE: before, FIND_WITHDRAWALS: declined }));
    const sent = withdraw(payments);
    // Over a minute without an answer, after which `send` gives up waiting.
    await pass(61_000);
    expect(await sent).toEqual({ is: 'unknown' });
    await pass();
    // Books that were read before and had no such entry prove it to be this withdrawal. With `{}`
    // it may be an older one, so nothing is said yet.
    expect(tell).toHaveBeenCalledTimes(atOnce);
    await pass(300_000);
    // After five more minutes both cases have told of the failure, once.
    expect(tell.mock.calls).toMatchObject([[{ state: 'failed' }]]);
  },
);

it.each([
  ['', { result_status: 'OK' }, '3'],
  [', also where the books were shut before', {}, ''],
])('has no news for a player who has cancelled a withdrawal on its page%s', async (_, before, document) => {
  const { orbel, payments } = start(new ScriptedOrbel({ BOOKS_BEFORE: before }));
  const sent = withdraw(payments);
  await pass(1);
  orbel.answer('withdraw_v2', page);
  await sent;
  payments.leavePage(payments.all[0]?.id ?? '', 'cancel');
  await pass();
  orbel.answer('FIND_WITHDRAWALS', withdrawals(withdrawn({ status: -1 })));
  await pass(1);
  // The document is known only where the books from before show that entry 3 is new. The card is
  // hidden in either case, as the player knows of the cancelling.
  expect(payments.all).toMatchObject([{ document, isHidden: true }]);
  expect(tell).not.toHaveBeenCalled();
});

it('has no news for a player who cancels a withdrawal on its page while the books are on their way', async () => {
  const orbel = new ScriptedOrbel({ BOOKS_BEFORE: withdrawals(), withdraw_v2: page });
  const own = { ...user, userModel: readUser({ id: 1, balance: 51 }) };
  const payments = new Payments(orbel, own, tell);
  await withdraw(payments);
  // The balance falls from 51 to 1, so the 50 have left the wallet.
  own.userModel = user.userModel;
  const id = payments.all[0]?.id ?? '';
  await pass();
  // The request for the books is already out, so the answer to it can't know of the cancelling.
  payments.leavePage(id, 'cancel');
  // Still listed without a sign of the cancelling. Taking this for a paid withdrawal would
  // contradict what the player has just done.
  orbel.answer('FIND_WITHDRAWALS', withdrawals(withdrawn()));
  await pass();
  // The payment service tells the back-end later than the player.
  orbel.answer('FIND_WITHDRAWALS', withdrawals(withdrawn()));
  await pass(10_000);
  orbel.answer('FIND_WITHDRAWALS', withdrawals(withdrawn({ status: -1 })));
  await pass(1);
  // Only the third reading has the status -1. It settles the payment, quietly.
  expect(payments.all).toMatchObject([{ state: 'failed', document: '3', isHidden: true }]);
  expect(tell).not.toHaveBeenCalled();
});

it('has none either where the back-end hears of it before the page closes', async () => {
  const orbel = new ScriptedOrbel({
    BOOKS_BEFORE: withdrawals(),
    withdraw_v2: page,
    FIND_WITHDRAWALS: () => withdrawals(withdrawn({ status: -1 })),
  });
  const { payments } = start(orbel);
  await withdraw(payments);
  // Time for a reading while the page is still open, so the cancelled entry is known before the
  // player comes back.
  await pass(2_000);
  payments.leavePage(payments.all[0]?.id ?? '', 'cancel');
  // Checked with no time passing: `leavePage` alone must settle it from what has been read.
  expect(payments.all).toMatchObject([{ state: 'failed', document: '3', isHidden: true }]);
  expect(tell).not.toHaveBeenCalled();
});

it.each([
  ['cancelled', 'cancel', -1, { state: 'failed', isHidden: true }, 0],
  ['declined', 'fail', -2, { state: 'failed', isHidden: false }, 1],
  // Its page may be wrong.
  ['declined, but in the books all the same', 'fail', 0, { state: 'unknown', document: '' }, 0],
  ['confirmed', 'success', 0, { state: 'arrived' }, 1],
  ['left, and declined later', 'left', -2, { state: 'failed', isHidden: false }, 1],
  ['left, and paid later', 'left', 3, { state: 'arrived' }, 1],
  // The player may still have to confirm it.
  ['left, and still there', 'left', 0, { state: 'open', isHidden: false, document: '' }, 0],
] as const)(
  'says of a withdrawal that was in the books before its page closed how it has ended: %s',
  async (_, end, status, known, news) => {
    // Each ending is tried twice: with a page beside the running app, and with one that takes the
    // whole window and so ends in a reload.
    for (const isWholeWindow of [false, true]) {
      tell.mockClear();
      let booked = 0;
      const orbel = new ScriptedOrbel({
        BOOKS_BEFORE: withdrawals(),
        withdraw_v2: page,
        // A function, so that each reading sees the `booked` of that moment.
        FIND_WITHDRAWALS: () => withdrawals(withdrawn({ status: booked })),
      });
      const own = { ...user, userModel: readUser({ id: 1, balance: 51 }) };
      let payments = new Payments(orbel, own, tell);
      await withdraw(payments);
      // 51 less 50: the withdrawal has been taken off the balance.
      own.userModel = user.userModel;
      const id = payments.all[0]?.id ?? '';
      await pass(2_000);
      // An entry with status 0 isn't the end of it while the page is open, as the player may still
      // confirm or cancel there.
      expect(payments.find(id)?.state).toBe('open');
      if (isWholeWindow) {
        payments.dispose();
        // The same end, but told through the address that the player returns by, and read by the
        // new `Payments`.
        const query = `?status=${end}&paymentType=withdrawal&paymentId=1&amount=50`;
        sessionStorage.setItem('player.payment_return', JSON.stringify(query));
        payments = new Payments(orbel, own, tell);
      } else {
        // As much money has come back of an earlier withdrawal.
        own.userModel = readUser({ id: 1, balance: 51 });
        payments.leavePage(id, end);
      }
      // The payment service tells the back-end later than the player.
      await pass(10_000);
      // For ten seconds after the page has closed the books still have status 0, so its word and
      // theirs may disagree for a while.
      booked = status;
      await pass(300_000);
      // `known` comes last, so the rows with an empty `document` replace the '3'.
      expect(payments.find(id)).toMatchObject({ document: '3', ...known });
      expect(tell).toHaveBeenCalledTimes(news);
      payments.dispose();
      // `afterEach` runs only after both rounds, so the first has to clear up for the second by
      // itself.
      endPlayer();
      accountId.value = '1';
    }
  },
);

it.each([
  ['comes late', 'left', 1_200_000, ['arrived']],
  ['comes late, though its page has called it declined', 'fail', 1_200_000, ['arrived']],
  ['never comes, though its page has said that it would', 'success', Infinity, ['failed']],
] as const)('tells of a withdrawal that %s', async (_, end, late, news) => {
  // Hides the helper of the same name: in here `start` is the time from which `late` counts.
  const start = Date.now();
  const orbel = new ScriptedOrbel({
    BOOKS_BEFORE: withdrawals(),
    withdraw_v2: page,
    // The entry appears after 20 minutes, or never with `Infinity`, as no time reaches that.
    FIND_WITHDRAWALS: () => (Date.now() - start < late ? withdrawals() : withdrawals(withdrawn())),
  });
  const payments = new Payments(orbel, user, tell);
  const cards: string[] = [];
  // Notes which cards are shown at the very moment of the first news, as they could change
  // afterwards.
  tell.mockImplementationOnce(() => cards.push(...payments.shown('withdrawal').map(({ state }) => state)));
  await withdraw(payments);
  payments.leavePage(payments.all[0]?.id ?? '', end);
  await pass(3_000_000);
  // 50 minutes have passed. Whatever came after 20 has been told, but a withdrawal that its page
  // called a success isn't given up yet.
  expect(tell).toHaveBeenCalledTimes(end === 'success' ? 0 : 1);
  await pass(1_200_000);
  // At 70 minutes that one is called failed as well.
  expect(tell.mock.calls.map(([{ state }]) => state)).toEqual(news);
  // The alert on a withdrawal that was requested has no card behind it that says the same.
  expect(cards).toEqual(end === 'success' ? ['failed'] : []);
  payments.dispose();
});

it('leaves a payment that another tab has told of as it is when its own answer gets lost', async () => {
  const { payments } = start();
  const sent = withdraw(payments);
  await pass(1);
  // Opened while the first tab still waits, so it finds a withdrawal without an answer and looks
  // it up in the books.
  const other = start();
  await pass();
  other.orbel.answer('FIND_WITHDRAWALS', withdrawals(withdrawn()));
  await pass(1);
  expect(tell).toHaveBeenCalledOnce();
  await pass(61_000);
  // The first tab's own request has timed out, but the stored payment is already settled.
  // 'unknown' would have the player worry about money that has arrived.
  expect(await sent).toEqual({ is: 'toldElsewhere' });
  expect(payments.all[0]).toMatchObject({ state: 'arrived', document: '3' });
});

it('doesn’t tell again of a withdrawal that the back-end has answered with a message', async () => {
  const { orbel, payments } = start();
  const sent = withdraw(payments);
  await pass(1);
  orbel.answer('withdraw_v2', { status: 'pending_message', message: 'It takes a day' });
  expect(await sent).toMatchObject({ step: { is: 'pending', message: 'It takes a day' } });
  await pass();
  orbel.answer('FIND_WITHDRAWALS', withdrawals(withdrawn()));
  await pass(1);
  // The player has read the message, so the arrival is only noted, with the card hidden and no
  // alert.
  expect(payments.all[0]).toMatchObject({ state: 'arrived', document: '3', isHidden: true });
  expect(tell).not.toHaveBeenCalled();
});

it('leads nobody else to the page of a player who has left', async () => {
  const { orbel, payments } = start();
  // `tell` would be called with any outcome at all, so it shows whether the promise resolves after
  // `dispose`.
  void payments.send(deposit, request).then(tell);
  await pass(1);
  payments.dispose();
  orbel.answer('deposit_v2', page);
  await pass(1);
  expect(tell).not.toHaveBeenCalled();
});

it.each([
  [{}, 0],
  [{}, 1000],
])('doesn’t know what an answer of %j with code %d means', async (data, code) => {
  const { orbel, payments } = start();
  const sent = payments.send(deposit, request);
  await pass(1);
  orbel.answer('deposit_v2', data, code);
  // An empty answer proves neither success nor refusal, whatever its code, so both the outcome and
  // the stored state say so.
  expect([await sent, payments.all[0]?.state]).toEqual([{ is: 'unknown' }, 'unknown']);
});

it('never sends again, and never calls a lost payment failed without knowing', async () => {
  const { orbel, payments } = start();
  const lost = withdraw(payments);
  await pass(61_000);
  expect(await lost).toEqual({ is: 'unknown' });
  expect(payments.all[0]).toMatchObject({ state: 'unknown', isHidden: false });
  // Asks for the books and answers with the given entries. Either a `code` or a `result_status`
  // other than the usual one makes them unreadable.
  const look = async (books: object[], code = 0, result_status = 'OK') => {
    payments.lookNow();
    await pass();
    orbel.answer('FIND_WITHDRAWALS', { ...withdrawals(...books), result_status }, code);
    await pass(1);
  };
  // Dated 1970, so this entry can't be the withdrawal that was just sent.
  const older = withdrawn({ id: 1, date: 0 });
  await look([], 1);
  // Books that can't be read say nothing, however long.
  await look([], 0, 'ERROR');
  await pass(61_000);
  await look([], 0, 'ERROR');
  // The first books that can be read. That the withdrawal isn't in them doesn't prove yet that it
  // wasn't made.
  await look([older]);
  // The new entry may be this withdrawal, less a fee.
  await pass(60_000);
  // 49 instead of 50 is neither sure to be it nor sure not to be, so nothing is told.
  await look([older, withdrawn({ amount: 49 })]);
  expect(tell).not.toHaveBeenCalled();
  // The player goes over to another wallet: its books are read before its record is there.
  accountId.value = '2';
  // The account is already '2' while the record is still that of wallet 1. Books read in between
  // must not decide about a payment of the first wallet.
  await look([older]);
  expect(tell).not.toHaveBeenCalled();
  accountId.value = '1';
  await look([older]);
  // Back in its own wallet, with only the old entry there and enough time gone, the failure can be
  // told.
  expect(tell).toHaveBeenCalledWith(expect.objectContaining({ state: 'failed' }));
  // In all this time the withdrawal has been requested once: a repeated request could pay twice.
  expect(orbel.asked('withdraw_v2')).toHaveLength(1);

  orbel.inSession = false;
  expect(await payments.send(deposit, request)).toEqual({ is: 'notSent' });
  orbel.inSession = true;
  const refused = payments.send(deposit, request);
  await pass(1);
  orbel.answer('deposit_v2', {}, 2028);
  expect((await refused).is).toBe('refused');
  const form = payments.send(deposit, request);
  await pass(1);
  orbel.answer('deposit_v2', { method: 'formDraw', fields: [], message: 'Wrong code' });
  expect(await form).toEqual({ is: 'form', fields: [], message: 'Wrong code' });
  // None of the three deposits was made, whether not sent, refused or sent back to its form, so
  // only the withdrawal is kept.
  expect(payments.all).toHaveLength(1);
});

it('takes no payment for an older one, however late the back-end says what was there', async () => {
  const { orbel, payments } = start(new ScriptedOrbel({}));
  const lost = withdraw(payments);
  await pass(2_000);
  const books = withdrawals(withdrawn());
  // Asked before the withdrawal but answered two seconds later, so entry 3 may be the withdrawal
  // itself. It must not be put down as one that was there before.
  orbel.answer('BOOKS_BEFORE', books);
  orbel.reconnect();
  expect(await lost).toEqual({ is: 'unknown' });
  await pass();
  orbel.answer('FIND_WITHDRAWALS', books);
  await pass(1);
  expect(payments.all[0]).toMatchObject({ state: 'arrived', document: '3' });
});

it('takes no payment for an older one that leaves while the books are being read', async () => {
  const { orbel, payments } = start(new ScriptedOrbel({ BOOKS_BEFORE: withdrawals() }));
  const lost = withdraw(payments);
  await pass(1);
  orbel.reconnect();
  await lost;
  await pass();
  // Leaves after the books were asked for, so their answer can't say anything about it.
  void withdraw(payments);
  await pass(1);
  orbel.answer('FIND_WITHDRAWALS', withdrawals(withdrawn({ id: 1, date: 0 })));
  await pass(1);
  // Newest first: the second still waits for its reply, and the first isn't in the books but is
  // too recent to be called failed.
  expect(payments.all.map(({ state }) => state)).toEqual(['sent', 'unknown']);
});

it.each([
  ['hours behind', Date.parse('2027-01-05T04:00:00Z') / 1000],
  ['missing', undefined],
])('finds a withdrawal in a list whose times are %s', async (_, date) => {
  // An undefined `date` replaces the default, so in the second case the entries have no time at
  // all.
  const listOf = (...ids: number[]) => withdrawals(...ids.map((id) => withdrawn({ id, date })));
  const { orbel, payments } = start(new ScriptedOrbel({ BOOKS_BEFORE: listOf(1) }));
  void withdraw(payments);
  await pass();
  orbel.reconnect();
  await pass();
  orbel.answer('FIND_WITHDRAWALS', listOf(2, 1));
  await pass(1);
  // Entry 1 was there before and entry 2 wasn't. The numbers decide, as a time six hours back
  // would rule out both.
  expect(payments.all[0]).toMatchObject({ state: 'arrived', document: '2' });
});

it('gives a withdrawal as much time after a short loss as the back-end may take', async () => {
  // Back-ends forget by what system an old withdrawal was paid.
  const books = withdrawals({ id: 1, amount: 50, date: 0 });
  const { orbel, payments } = start(new ScriptedOrbel({ BOOKS_BEFORE: books }));
  void withdraw(payments);
  await pass();
  orbel.reconnect();
  // Readings about 2, 33 and 84 seconds after the connection was lost. Only the last is late
  // enough to say that the withdrawal wasn't made.
  for (const [ms, times] of [
    [1_000, 0],
    [30_000, 0],
    [50_000, 1],
  ] as const) {
    await pass(ms);
    payments.lookNow();
    await pass();
    orbel.answer('FIND_WITHDRAWALS', books);
    await pass(1);
    expect(tell).toHaveBeenCalledTimes(times);
  }
});

it('calls no withdrawal failed by books that came late, and may be older', async () => {
  const replies: Record<string, JsonMap> = { BOOKS_BEFORE: {}, FIND_WITHDRAWALS: withdrawals() };
  const { orbel, payments } = start(new ScriptedOrbel(replies));
  void withdraw(payments);
  await pass();
  orbel.reconnect();
  await pass(50_000);
  // From here on the request waits for an answer by hand, so that it can be made to come late.
  delete replies.FIND_WITHDRAWALS;
  payments.lookNow();
  // Asked at 50 seconds and answered at 68: the list may show how things were at the time of
  // asking, so it counts as no later than that.
  await pass(18_000);
  orbel.answer('FIND_WITHDRAWALS', withdrawals());
  await pass(1);
  expect(tell).not.toHaveBeenCalled();
  replies.FIND_WITHDRAWALS = withdrawals();
  // This reading is both asked and answered after the wait, so now the empty list is proof enough.
  payments.lookNow();
  await pass();
  expect(tell).toHaveBeenCalledWith(expect.objectContaining({ state: 'failed' }));
});

it('calls no withdrawal failed while its money is gone: the books may be late', async () => {
  const orbel = new ScriptedOrbel({ BOOKS_BEFORE: {}, FIND_WITHDRAWALS: withdrawals() });
  const own = { ...user, userModel: readUser({ id: 1, balance: 80 }) };
  const payments = new Payments(orbel, own, tell);
  void withdraw(payments);
  await pass();
  orbel.reconnect();
  // 80 less 50: the money is gone, which speaks for a withdrawal that the books don't have yet.
  own.userModel = readUser({ id: 1, balance: 30 });
  await pass(300_000);
  expect(tell).not.toHaveBeenCalled();
  // After a quarter of an hour in all, even the lower balance no longer holds the news back.
  await pass(600_000);
  expect(tell).toHaveBeenCalledWith(expect.objectContaining({ state: 'failed' }));
});

it('reads of each payment in the books of its own wallet alone', async () => {
  const own = { ...user, userModel: readUser({ id: 1, deposit_count: 0 }) };
  const orbel = new ScriptedOrbel({ BOOKS_BEFORE: { details: [] }, deposit_v2: page });
  const payments = new Payments(orbel, own, tell);
  const pay = async (document: number) => {
    await payments.send(deposit, request);
    const [{ id = '' } = {}] = payments.all;
    payments.leavePage(id, 'success');
    // The record follows the wallet that is open, with one deposit more than its count of 0
    // before.
    own.userModel = readUser({ id: Number(accountId.value), deposit_count: 1 });
    await pass();
    orbel.answer('FIND_DEPOSITS', { details: [entry(document)] });
    await pass(1);
    return payments.find(id)?.state;
  };
  expect(await pay(1)).toBe('arrived');
  accountId.value = '2';
  own.userModel = readUser({ id: 2, deposit_count: 0 });
  // The deposits of the other wallet don't count in this one.
  expect(await pay(2)).toBe('arrived');

  // The player goes back to the first wallet while both books of this one are being read.
  await payments.send(deposit, request);
  // Now a deposit and a withdrawal of wallet 2 both wait, so a look has two books to read.
  const lost = withdraw(payments);
  await pass(61_000);
  await lost;
  payments.lookNow();
  await pass();
  // The switch falls between the request for the first books and its answer.
  accountId.value = '1';
  own.userModel = readUser({ id: 1, deposit_count: 1 });
  orbel.answer('FIND_DEPOSITS', { details: [] });
  await pass(1);
  // If the second books are asked for all the same, they are those of wallet 1, and the entry in
  // them fits in every way but the wallet.
  if (orbel.asked('FIND_WITHDRAWALS').length) orbel.answer('FIND_WITHDRAWALS', withdrawals(withdrawn()));
  await pass(1);
  expect(payments.all[0]).toMatchObject({ type: 'withdrawal', state: 'unknown' });
});

it('finds a deposit of today also after one that the books of the last day no longer have', async () => {
  const own = { ...user, userModel: readUser({ id: 1, deposit_count: 0 }) };
  const orbel = new ScriptedOrbel({ BOOKS_BEFORE: { details: [] }, deposit_v2: page });
  const payments = new Payments(orbel, own, tell);
  for (const number of [1, 2]) {
    await payments.send(deposit, request);
    const [{ id = '' } = {}] = payments.all;
    payments.leavePage(id, 'success');
    // The count goes on to 2, while the second answer below has a single entry. Comparing the two
    // numbers directly would go wrong.
    own.userModel = readUser({ id: 1, deposit_count: number });
    await pass();
    orbel.answer('FIND_DEPOSITS', { details: [entry(number)] });
    await pass(1);
    expect(payments.find(id)?.state).toBe('arrived');
    // Two days on, which takes the first deposit out of the books of the last day.
    vi.setSystemTime(Date.now() + 2 * 86_400_000);
  }
});

it('gives an entry to the deposit that was made at once, not to one like it that is still to be paid', async () => {
  // The first deposit gets a message and is still to be paid, the second is finished at once.
  const answers = [{ status: 'pending_message' }, { status: 'finish_status' }];
  const orbel = new ScriptedOrbel({
    BOOKS_BEFORE: { details: [] },
    deposit_v2: () => answers.shift() ?? {},
    // The entry shows up only when both answers have been used up, thus after the second deposit.
    FIND_DEPOSITS: () => ({ details: answers.length ? [] : [entry(1)] }),
  });
  const { payments } = start(orbel);
  for (const _ of [1, 2]) {
    await payments.send(deposit, request);
    await pass(3_000);
  }
  // Newest first. The two are alike in sum and system, so only how they were answered can decide.
  expect(payments.all.map(({ state }) => state)).toEqual(['arrived', 'pending']);
});

it('accounts for every deposit once, however it went and however often the page is reloaded', async () => {
  // Random numbers, but the same ones in each run.
  let seed = 7;
  // Returns a whole number from 0 to `count` - 1. From the seed 7 the first step gives 117649,
  // which is odd, so `draw(2)` is 1 and the first round isn't paid.
  const draw = (count: number) => {
    seed = (seed * 16_807) % 2_147_483_647;
    return seed % count;
  };
  const books: object[] = [];
  // Copies the list, so that an answer already given doesn't change when `book` adds to it.
  const orbel = new ScriptedOrbel({ BOOKS_BEFORE: {}, FIND_DEPOSITS: () => ({ details: [...books] }) });
  let { payments } = start(orbel);
  // The newest entry goes first, with numbers that run from 1 and never repeat.
  const book = () => books.unshift(entry(books.length + 1));
  for (let round = 0; round < 40; round++) {
    const sent = payments.send(deposit, request);
    await pass(1);
    const isPaid = draw(2) === 0;
    if (draw(4) === 0) {
      // The answer is lost, whether the deposit has been made or not.
      if (isPaid) book();
      // Beyond the time that `send` waits for an answer, so `sent` is sure to resolve.
      await pass(61_000);
      await sent;
    } else {
      orbel.answer('deposit_v2', page);
      await sent;
      const [{ id = '' } = {}] = payments.all;
      if (isPaid) book();
      // The page never says the opposite of what has happened, but 'left' can mean either.
      const end = isPaid ? (['success', 'pending', 'left'] as const) : (['fail', 'cancel', 'left'] as const);
      // In the remaining rounds the page is simply never closed, and its deposit has to be found
      // all the same.
      if (draw(3) > 0) payments.leavePage(id, end[draw(3)] ?? 'left');
    }
    await pass(draw(3) * 1_000);
    // Now and then the app is reloaded, perhaps with a reading on its way, and goes on from what
    // is stored.
    if (draw(4) === 0) {
      payments.dispose();
      ({ payments } = start(orbel));
    }
  }
  // Ten minutes for the last deposits to be looked up.
  await pass(600_000);
  const arrived = payments.all.filter(({ state }) => state === 'arrived');
  expect(arrived).toHaveLength(books.length);
  // As many arrived as were booked, and no document twice: so each entry belongs to exactly one
  // payment.
  expect(new Set(arrived.map(({ document }) => document)).size).toBe(books.length);
});
