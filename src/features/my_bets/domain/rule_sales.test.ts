// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { UserProvider } from '@/account/user_provider';
import { CashOutFeed } from '@/bets/cash_out/cash_out_feed';
import { CashOutProvider } from '@/bets/cash_out/cash_out_provider';
import { readHistory } from '@/bets/record/read_bet';
import type { JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { accountId } from '@/core/player';
import { moneyText } from '@/core/session/session_currency';
import { SessionUserData } from '@/core/session/session_user_data';
import { MainNavigator } from '@/navigation/main_navigator';
import { RuleSales } from './rule_sales';

/**
 * This spy lasts for the whole file, so its calls pile up until beforeEach clears them.
 */
const toast = vi.spyOn(MainNavigator, 'showToast').mockReturnValue(undefined as never);
const record = (fields: JsonMap = {}) => ({
  id: 7,
  outcome: 0,
  auto_cash_out_amount: 120,
  events: [],
  ...fields,
});
/**
 * With the rule's amount gone, note() takes the bet off the kept rules and tells of what was
 * cashed out beyond the known amount: 121 less 0 here, and 20 less 0 for PART, whose outcome stays
 * 0.
 */
const SOLD = { outcome: 5, auto_cash_out_amount: null, cashouts_history: [{ cashout_amount: 121 }] };
const PART = { auto_cash_out_amount: null, cashouts_history: [{ cashout_amount: 20 }] };

let orbel: ScriptedOrbel;
/**
 * The record that orbel answers with. It is read anew at each request, so assigning it changes
 * what the next look finds.
 */
let told: JsonMap;
let cashOut: CashOutProvider;
/**
 * A second call within a test stands for a player who comes back: the new RuleSales reads the kept
 * rules from storage and looks at them at once.
 */
const open = () => new RuleSales(orbel, new CashOutFeed(orbel), cashOut);
/**
 * Two seconds cover both the look at 0 ms and the one after SALE_MS, which is 1,000 ms. The
 * repeated look comes LATE_MS later than that.
 */
const soon = () => vi.advanceTimersByTimeAsync(2_000);
const offer = async (amount: number) => {
  orbel.push('SUBS_CASHOUT', { cashout: { 7: { amount } } });
  await soon();
};

beforeEach(() => {
  vi.useFakeTimers();
  toast.mockClear();
  localStorage.clear();
  sessionStorage.clear();
  // Storage has to be empty by now, or rules kept by one test would be looked at in the next.
  told = record();
  orbel = new ScriptedOrbel({ GET_BET_BY_ID: () => ({ bets: [told] }) });
  cashOut = new CashOutProvider(orbel);
});
afterEach(() => void vi.useRealTimers());

it.each([
  ['a bet', SOLD, '121.00'],
  ['a part', PART, '20.00'],
])('tells once that a rule has sold %s, as soon as the offer has reached it', async (_, fields, amount) => {
  const changed = vi.fn();
  cashOut.changes.subscribe(changed);
  open().note(readHistory([told]));
  orbel.feed('SUBS_CASHOUT', {});
  await offer(119);
  // The rule waits for 120, so an offer of 119 sets off no look. Those of the constructor had no
  // rules yet, as it ran before note().
  expect(orbel.asked('GET_BET_BY_ID')).toHaveLength(0);
  told = record(fields);
  await offer(121);
  // By now the look after 121 has taken the rule off, so 122 finds nothing that is due and no
  // second toast follows.
  await offer(122);
  expect(toast.mock.calls).toEqual([[expect.stringContaining(amount), expect.anything()]]);
  expect(changed).toHaveBeenCalledExactlyOnceWith(7);
});

it('tells of a sale whose offer nobody has heard of, also after a pause', async () => {
  open().note(readHistory([told]));
  orbel.feed('SUBS_CASHOUT', {});
  const pause = () => orbel.push('SUBS_CASHOUT', { cashout: { 7: null } });
  pause();
  // An offer in between is needed for the second pause to count: hearOffers() acts on null only
  // where the offer it remembers for the bet is another one.
  await offer(95);
  told = record(SOLD);
  pause();
  await soon();
  expect(toast).toHaveBeenCalledOnce();
});

it('tells of a sale that the history has only later', async () => {
  open().note(readHistory([told]));
  orbel.feed('SUBS_CASHOUT', {});
  await offer(121);
  told = record(SOLD);
  // The look a second after the offer of 121 still found the bet open with its rule. Only the
  // repeated one, within this minute, reads the sold record.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(toast).toHaveBeenCalledOnce();
});

it('tells a player who was away, in the wallet that has the bet', async () => {
  open().note(readHistory([told]));
  told = record(SOLD);
  // note() has kept the rule under the account in use before, so the new instance finds no rule of
  // its own to look at.
  accountId.value = 'dollars';
  open();
  await soon();
  expect(toast).not.toHaveBeenCalled();
  accountId.value = '';
  open();
  await soon();
  expect(toast).toHaveBeenCalledOnce();
});

it('names what a rule has sold only in the currency of the wallet that has the bet', async () => {
  accountId.value = 'yen';
  open().note(readHistory([told]));
  // The rule is kept for yen, but the user model below is still that of dollars. An amount put
  // into words now would name 121 in USD.
  told = record(SOLD);
  // The player has just come back to this wallet, and its record isn't here yet.
  const user = locator.get(UserProvider);
  const { userModel } = user;
  user.userModel = { ...userModel, id: 'dollars' };
  SessionUserData.currency = 'USD';
  open();
  await soon();
  expect(toast).not.toHaveBeenCalled();
  SessionUserData.currency = 'JPY';
  // The toast is due only once the user model has the id of the account in use and its listeners
  // have heard of it.
  user.userModel = { ...userModel, id: 'yen' };
  user.notifyListeners();
  await soon();
  expect(toast.mock.calls).toEqual([[expect.stringContaining(moneyText(121, 'JPY')), expect.anything()]]);
  // The provider and accountId outlive the test and beforeEach doesn't touch them, so both are put
  // back here.
  user.userModel = userModel;
  accountId.value = '';
});

it('says nothing of a rule that was removed, nor of what the player has cashed out here', async () => {
  const rules = open();
  rules.note(readHistory([told]));
  // The rule goes while nothing has been cashed out: 0 isn't more than the known 0, so it is
  // dropped without a word.
  rules.note(readHistory([record({ auto_cash_out_amount: null })]));
  rules.note(readHistory([told]));
  const [bet] = readHistory([told]);
  if (!bet) throw new Error();
  // The order is left unanswered, so stateOf() still has something for the bet and note() passes
  // over the sold record that follows.
  void cashOut.cashOut(bet, { price: 95, partialAmount: null, mode: 0 });
  rules.note(readHistory([record(SOLD)]));
  expect(toast).not.toHaveBeenCalled();
});

/**
 * Notes the rule, then orders the whole bet to be cashed out for 95 and leaves that order open.
 * Tests answer it themselves or let it hang.
 */
const cashOutAll = () => {
  const [bet] = readHistory([told]);
  if (!bet) throw new Error();
  open().note([bet]);
  void cashOut.cashOut(bet, { price: 95, partialAmount: null, mode: 0 });
  // Advancing by 0 ms lets pending promises run, so the request is on its way before the test goes
  // on.
  return vi.advanceTimersByTimeAsync(0);
};
const soldFor = (cashout_amount: number) => record({ ...SOLD, cashouts_history: [{ cashout_amount }] });

it('leaves what the player has cashed out before a reload to whoever looks that up', async () => {
  await cashOutAll();
  told = soldFor(95);
  // A new provider stands for the page after a reload, with the order of 95 still without an
  // answer.
  cashOut = new CashOutProvider(orbel);
  open();
  orbel.reconnect();
  await soon();
  expect(toast).not.toHaveBeenCalled();
});

it('tells what a rule has sold while the player cashed out the rest', async () => {
  await cashOutAll();
  told = soldFor(142.5);
  // Nothing is told while the order is open: how much of the 142.50 is the player's own can't be
  // known before it ends.
  open().note(readHistory([told]));
  expect(toast).not.toHaveBeenCalled();
  // The end of the order makes RuleSales look at the bet again. Of 142.50, the player's 95 is
  // known by then, which leaves 47.50 for the rule.
  orbel.answer('cashout', { result: 0 });
  await soon();
  expect(toast.mock.calls).toEqual([[expect.stringContaining('47.50'), expect.anything()]]);
});

it('names only what the rule has sold, also where the history lacks a part from just before the rule', async () => {
  const rules = open();
  const unruled = record({ auto_cash_out_amount: null });
  const [bet] = readHistory([unruled]);
  if (!bet) throw new Error();
  void cashOut.cashOut(bet, { price: 95, partialAmount: 10, mode: 0 });
  await vi.advanceTimersByTimeAsync(0);
  orbel.answer('cashout', { result: 0 });
  await soon();
  rules.note([bet]);
  // This history lacks the 10 that the player has just cashed out. note() takes the larger of 10
  // and the history's 0, so the rule starts from 10 and a later total of 131 gives 121.
  rules.note(readHistory([told]));
  rules.note(readHistory([soldFor(131)]));
  expect(toast.mock.calls).toEqual([[expect.stringContaining('121.00'), expect.anything()]]);
});

it("calls no sale of the player a rule's, where the rule is heard of only after it", async () => {
  const rules = open();
  const [bet] = readHistory([told]);
  if (!bet) throw new Error();
  void cashOut.cashOut(bet, { price: 95, partialAmount: null, mode: 0 });
  await vi.advanceTimersByTimeAsync(0);
  orbel.answer('cashout', { result: 0 });
  await soon();
  // The record is from before the sale and still has its rule. As the player's 95 is known
  // already, the rule is kept with 95, and a total of 95 leaves nothing to tell.
  rules.note([bet]);
  rules.note(readHistory([soldFor(95)]));
  expect(toast).not.toHaveBeenCalled();
});
