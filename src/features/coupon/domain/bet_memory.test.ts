/*
 * Checks what getBets makes of selections, drafts and surroundings: wins, verdicts, the purse that
 * pays and the bet that is sent. Each test builds its inputs, calls getBets and reads the
 * resulting bets, in some tests through toBetDto, checkBalances, roomFor or getBetParameters. A
 * draft reaches a bet by its slot, so the map keys have to be spelled like slots: 'multiple',
 * 'system', or 'single:' with the selection key. The partner config and the session currency are
 * shared by the tests, so a test that changes the config puts it back at its end.
 */
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { NO_BONUSES } from '@/bets/bet_bonuses';
import { BetTypeEnum } from '@/bets/bet_types';
import { PartnerConfig } from '@/core/config/partner_config';
import { SessionUserData } from '@/core/session/session_user_data';
import { readMarketExtraInfo } from '@/line/market_extra_info';
import { type BetDraft, EMPTY_DRAFT } from './bet_draft';
import { type BetEventDetailsModel, loadingSelection, selectionKey } from './bet_event_details';
import { getBetParameters } from './bet_figures';
import { type BetSurroundings, toBetDto } from './bet_item';
import { BetMemory } from './bet_memory';
import { checkBalances, costOf, needsDeposit, roomFor } from './bets_list';
import { GUEST } from './betting_parameters';
import { findConflicts, type Selections } from './selection_list';

const { single, multiple, system, chain } = BetTypeEnum;

/**
 * The minimum stake is looked up by currency, so this entry has to match the 'EUR' set as the
 * session currency below. The 0.5 decides the last case of the edited bets, where 0.47 is too
 * little.
 */
const partner = {
  min_bet_stakes: { EUR: 0.5 },
  is_counter_offer_available: 1,
  bet_builder_ih_enabled: true,
};

beforeAll(() => {
  SessionUserData.currency = 'EUR';
  PartnerConfig.setFromMap(partner);
});
afterAll(() => PartnerConfig.setFromMap({}));

/**
 * Starts as a settled, pregame selection whose price has not moved, since `price` and `newPrice`
 * are equal. `gameId` follows `eventId`, so two different ids don't clash unless a test overrides
 * one. `known` is spread last and wins over the defaults.
 */
const selection = (eventId: number, newPrice: number, known: Partial<BetEventDetailsModel> = {}) =>
  loadingSelection({
    eventId,
    gameId: eventId,
    isLoading: false,
    isLive: false,
    title: 'W1',
    price: newPrice,
    newPrice,
    ...known,
  });

/**
 * The two balances add up to 70, and many expected values below rest on the 50 and the 20
 * separately.
 */
const player = {
  ...GUEST,
  isLoggedIn: true,
  isAccountKnown: true,
  balance: 50,
  isBonusAllowed: true,
  sportBonus: 20,
};
/**
 * BetMemory compares its inputs by identity, and this function is one of them. A new arrow
 * function for each surroundings would count as a change.
 */
const isBoosted = () => false;
/**
 * The conflicts are worked out from the selections given here, so pass the same ones that go to
 * getBets.
 */
const around = (selections: Selections, fields: Partial<BetSurroundings> = {}): BetSurroundings => ({
  parameters: player,
  bonuses: NO_BONUSES,
  conflicts: findConflicts(selections),
  editBet: null,
  isBoosted,
  predefined: null,
  ...fields,
});
const draft = (stake: string, fields: Partial<BetDraft> = {}): BetDraft => ({
  ...EMPTY_DRAFT,
  stake,
  ...fields,
});
const BOOST = 'profitBoosterSwitcher' as const;
const FROM_BONUS = { switchers: new Set(['bonusBalanceSwitcher'] as const) };

let memory: BetMemory;
// A new memory for each test keeps bets of one test out of the next. Within a test the calls share
// it, as the first test needs.
beforeEach(() => {
  memory = new BetMemory();
});

it('works out only what a price or a key press has changed', () => {
  const [first, second] = [selection(1, 2), selection(2, 3)];
  const selections = [first, second];
  const surroundings = around(selections);
  // Only the first single has a stake: 10 at odds of 2 wins 20. The other single and the multiple
  // fall back to EMPTY_DRAFT and win 0.
  const drafts = new Map([[`single:${selectionKey(first)}`, draft('10')]]);
  const before = memory.getBets([single, multiple], selections, drafts, surroundings);
  expect(before.map(({ calculation }) => calculation.potentialWin)).toEqual([20, 0, 0]);

  // Copying the map keeps the draft object of the single, so its inputs stay identical and the
  // same bet object comes back.
  const typed = new Map(drafts).set('multiple', draft('5'));
  const after = memory.getBets([single, multiple], selections, typed, surroundings);
  expect(after.map((bet, i) => bet === before[i])).toEqual([true, true, false]);
  // draft() spreads EMPTY_DRAFT, so the switchers, offers and terms are the same objects as before
  // and only the stake differs. The priced half is therefore remembered, and just the staked half
  // is made again: 5 × 2 × 3 = 30.
  expect(after[2]?.odds).toBe(before[2]?.odds);
  expect(after[2]?.calculation.potentialWin).toBe(30);

  // The first selection is the same object, so its single survives. The second is a new object,
  // which renews its single and the multiple. Its `price` stays 3 while `newPrice` is 4, and that
  // gap is what asks for consent; the win becomes 5 × 2 × 4 = 40.
  const moved = [first, { ...second, newPrice: 4 }];
  const last = memory.getBets([single, multiple], moved, typed, surroundings);
  expect(last.map((bet, i) => bet === after[i])).toEqual([true, false, false]);
  expect(last.map(({ needsConsent }) => needsConsent)).toEqual([false, true, true]);
  expect(last[2]?.calculation).toMatchObject({ totalAmount: 5, potentialWin: 40 });
});

const games = (count: number) => Array.from({ length: count }, (_, index) => selection(index + 1, 2));
/**
 * Broken and blocked together reads as paused. Broken without blocked gets the stronger message,
 * also when a paused selection stands beside it.
 */
const PAUSED = selection(2, 2, { broken: true, isBlocked: true });
const SEASON = { chainingNotAllowed: true };
const SEASON_BET = selection(9, 2, SEASON);
const BROKEN = 'COUPON.SELECTIONS_HAS_BROKEN_EVENTS';
const UNCOMBINABLE = 'COUPON.OUTCOMES_CANNOT_BE_COMBINED';
const SHORT = 'COUPON.OUTCOMES_LIST_TO_SHORT_WARNING';

// The rows mark the borders of each verdict: a multiple needs two games, a system of two is too
// short, and one of 16 passes where 17 is too long. A selection that can't be chained is fine as a
// single. In a combination the message differs between one such selection and two.
it.each([
  [single, [selection(1, 2, { chainingNotAllowed: true })], null],
  [single, [selection(1, 2, { broken: true })], BROKEN],
  [multiple, [selection(1, 2), PAUSED], 'COUPON.MATCHES_PAUSED'],
  [multiple, [selection(1, 2, { broken: true }), PAUSED], BROKEN],
  [multiple, games(1), SHORT],
  [multiple, games(2), null],
  [multiple, [selection(1, 2), selection(2, 2, { gameId: 1 })], UNCOMBINABLE],
  [chain, [...games(2), SEASON_BET], 'COUPON.MARKED_CANNOT_BE_COMBINED'],
  [multiple, [...games(2), SEASON_BET, selection(8, 2, SEASON)], 'COUPON.MARKED_ARE_SINGLES'],
  [system, games(2), SHORT],
  [system, games(16), null],
  [system, games(17), 'COUPON.OUTCOMES_LIST_TO_LONG_WARNING'],
] as const)('judges the selections of a $name', (betType, selections, key) => {
  // The slot of a single also holds its selection key, so a draft under the bare type name doesn't
  // reach it. It stays without a stake, which is why isValid is compared for the other types only.
  const drafts = new Map([[betType.name, draft('1')]]);
  // The stake counts for each line of a system. Sixteen games taken in pairs already make 120
  // lines, so a stake of 1 costs 120, more than the 70 `player` has.
  const rich = { parameters: { ...player, balance: 500 } };
  const [bet] = memory.getBets([betType], selections, drafts, around(selections, rich));
  expect(bet?.selectionsVerdict?.key ?? null).toBe(key);
  if (betType !== single) expect(bet?.isValid).toBe(key === null);
});

// The three samples get no single of their own. The multiple is one line that includes the real
// selection, so it has no verdict. A system of the same four would hold lines made of samples
// alone, and it is judged too short.
it('takes no stake on samples, and none on lines of samples alone', () => {
  const samples = [2, 3, 4].map((id) => selection(id, 2, { eventTypeEnum: 'fake' }));
  const selections = [selection(1, 2), ...samples];
  const bets = memory.getBets([single, multiple, system], selections, new Map(), around(selections));
  expect(bets.map(({ slot, selectionsVerdict }) => [slot, selectionsVerdict?.key])).toEqual([
    ['single:1:regular', undefined],
    ['multiple', undefined],
    ['system', SHORT],
  ]);
});

it('speaks of singles only where the player can choose them', () => {
  const selections = [...games(2), SEASON_BET];
  // Editing a placed bet changes the advice: the marked selection is to be removed, since playing
  // it as a single is no choice here.
  const editBet = { oldBetId: 1, oldBetAmount: 5, eventIds: [1, 2] };
  const [edited] = memory.getBets([multiple], selections, new Map(), around(selections, { editBet }));
  expect(edited?.selectionsVerdict?.key).toBe('COUPON.MARKED_TO_REMOVE');
});

it('places nothing that the line has not confirmed', () => {
  // A selection that is still loading gives no verdict to show, yet the bet can't be placed. Code
  // that reads the verdict alone would miss this, so check isValid as well.
  const selections = [selection(1, 2), selection(2, 2, { isLoading: true })];
  const [bet] = memory.getBets(
    [multiple],
    selections,
    new Map([['multiple', draft('5')]]),
    around(selections),
  );
  expect([bet?.selectionsVerdict, bet?.isValid]).toEqual([null, false]);
});

it('asks for the odds that were typed, if they and the stake can be, and forgets them with the switch', () => {
  const isAvailable = vi.spyOn(PartnerConfig, 'isCounterOfferAvailable', 'get').mockReturnValue(true);
  // Raising the odds by 20 percent allows up to 2.4 on a price of 2, so 2.3 passes and 2.6
  // doesn't. The offer also needs a stake of at least 5, so 4.99 fails with the same 2.3.
  PartnerConfig.setFromMap({ ...partner, odds_raised_percent: 20 });
  const selections = [selection(1, 2)];
  const surroundings = around(selections, { parameters: { ...player, counterOfferMinAmount: 5 } });
  const check = (stake: string, odds: string, isOn = true) => {
    const offers = new Map([['1:regular', odds]]);
    // The typed odds stay in the draft when the switch is off; spreading `false` adds nothing.
    // That lets the last check show that the switch alone decides whether they count.
    const own = draft(stake, { offers, ...(isOn && { switchers: new Set(['counterOfferSwitcher']) }) });
    const [bet] = memory.getBets([single], selections, new Map([['single:1:regular', own]]), surroundings);
    return [bet?.isValid, bet?.odds.odds, bet && toBetDto(bet, player).selections[0]?.offer];
  };
  expect(check('10', '2.3')).toEqual([true, 2.3, 2.3]);
  expect(check('4.99', '2.3')).toEqual([false, 2.3, 2.3]);
  expect(check('10', '2.6')).toEqual([false, 2.6, 2.6]);
  // Odds that are on offer anyway need no bookmaker to look at them.
  expect(check('10', '2')).toEqual([true, 2, null]);
  // With the switch off, neither the limit of 2.4 nor the minimum of 5 applies: the bet is priced
  // at 2 and sent without an offer.
  expect(check('4.99', '2.6', false)).toEqual([true, 2, null]);
  PartnerConfig.setFromMap(partner);
  isAvailable.mockRestore();
});

it('asks before it places a bet without what the line has taken away', () => {
  const key = selectionKey(selection(1, 2));
  const offers = new Map([[key, '2.1']]);
  // Returns the consent flag first and then the switchers that were taken away, so `[true]` alone
  // means consent is needed although no switcher was lost.
  const check = (own: BetDraft, known: Partial<BetEventDetailsModel>) => {
    const selections = [selection(1, 2, known)];
    const surroundings = around(selections, { parameters: { ...player, oddsAcceptMode: 2 } });
    const [bet] = memory.getBets([single], selections, new Map([[`single:${key}`, own]]), surroundings);
    return [bet?.needsConsent, ...(bet?.takenAway ?? [])];
  };
  const offered = draft('10', { offers, switchers: new Set(['counterOfferSwitcher']) });
  expect(check(offered, { isLive: true })).toEqual([true, 'counterOfferSwitcher']);
  // Without typed odds there is nothing to lose when the event goes live, so the switch alone asks
  // for no consent.
  expect(check({ ...offered, offers: new Map() }, { isLive: true })).toEqual([false]);
  const eachWay = draft('10', { switchers: new Set(['eachWaySwitcher']) });
  expect(check(eachWay, { ewAllowed: true })).toEqual([false]);
  expect(check(eachWay, { ewAllowed: false })).toEqual([true, 'eachWaySwitcher']);
  // While the selection loads, `ewAllowed` isn't known yet. That doesn't count as taken away, or
  // each reload would ask the player.
  expect(check(eachWay, { isLoading: true })).toEqual([false]);
  // `terms` holds what the player saw, k of 4 and 3 places. More places need no consent, while
  // fewer places or a k of 5 do.
  const paid = (k: number, places: number) => {
    const marketExtraInfoModel = readMarketExtraInfo({ EachWayK: k, EachWayPlace: places });
    const seen = { ...eachWay, terms: new Map([[key, { k: 4, places: 3 }]]) };
    return check(seen, { ewAllowed: true, marketExtraInfoModel });
  };
  expect([paid(4, 3), paid(4, 4), paid(5, 3), paid(4, 2)]).toEqual([[false], [false], [true], [true]]);
});

it('knows what all bets together take from each purse', () => {
  const selections = games(2);
  const check = (...drafts: BetDraft[]) => {
    const own = new Map(
      selections.map((each, i) => [`single:${selectionKey(each)}`, drafts[i] ?? draft('')]),
    );
    const bets = memory.getBets([single], selections, own, around(selections));
    return [costOf(bets), needsDeposit(bets, player), checkBalances(bets, player)?.key ?? null];
  };
  const fromBonus = (stake: string) => draft(stake, FROM_BONUS);
  // Each stake fits a purse of its own, 50 from the main balance and 20 from the bonus balance.
  // One cent more on the second fits neither, and a deposit is needed.
  expect(check(draft('50'), draft('20'))).toEqual([70, false, null]);
  expect(check(draft('50'), draft('20.01'))).toEqual([70.01, true, 'COUPON.NOT_ENOUGH_USER_BALANCE']);
  // Bets set to the bonus balance are held against its 20 alone, so 15 + 6 fails while the main
  // balance is untouched, and a deposit is not asked for.
  expect(check(fromBonus('15'), fromBonus('6'))).toEqual([21, false, 'COUPON.NOT_ENOUGH_BONUS_BALANCE']);
  // Of two bets, the one that the balance covers can still be placed.
  expect(check(draft('51'))).toEqual([51, true, null]);
  // The 51 fits neither the 50 nor the 20, but the 5 can be paid, so needsDeposit turns false. The
  // cost still counts both stakes.
  expect(check(draft('51'), draft('5'))).toEqual([56, false, null]);
});

it('reckons with the bonus balance where only that can pay, in the order of the bets', () => {
  const selections = games(3);
  const check = (...drafts: BetDraft[]) => {
    const own = new Map(
      selections.map((each, i) => [`single:${selectionKey(each)}`, drafts[i] ?? draft('')]),
    );
    // With 10.5 and 40, a stake of 30 fits the bonus balance only. Its win is 30 × 2 less the
    // stake, so 30.
    const parameters = { ...player, balance: 10.5, sportBonus: 40 };
    const bets = memory.getBets([single], selections, own, around(selections, { parameters }));
    return bets.map((bet) => [toBetDto(bet, parameters).funds, bet.calculation.potentialWin]);
  };
  // A stake from the bonus balance isn't paid out.
  expect(check(draft('30'))[0]).toEqual(['bonusBalance', 30]);
  expect(check(draft('10'))[0]).toEqual([null, 20]);
  // The purse carries over from bet to bet. The 10 leaves 0.5 in the main balance, the 5 has to
  // move to the bonus balance, and the last 0.5 still fits the main one. Another order of the bets
  // could give other funds.
  expect(check(draft('10'), draft('5'), draft('0.5'))).toEqual([
    [null, 20],
    ['bonusBalance', 5],
    [null, 1],
  ]);
  // The first one leaves too little of it.
  expect(check(draft('30'), draft('15'))).toEqual([
    ['bonusBalance', 30],
    [null, 30],
    [null, 0],
  ]);
  // Choosing the main balance is binding: the bonus balance doesn't step in, though 30 is more
  // than 10.5. The win is the full 60.
  const fromMain = draft('30', { switchers: new Set(['targetBalanceSwitcher']) });
  expect(check(fromMain)[0]).toEqual(['balance', 60]);
});

// Room is what a bet can stake beside the others, its own typed stake not counted against it. In
// the row where the main balance pays first, the answer is 5, not 20: the first bet would draw 20
// from the main balance, which covers it, and leave 30 for a second bet of 45. A bet that can't be
// paid, such as 51, takes nothing from its neighbour's room.
it.each<[string, own: BetDraft, other: BetDraft, bonus: number, first: number | null, second: number | null]>(
  [
    ['alone', draft(''), draft(''), 20, 50, 50],
    ['beside one from the main balance', draft(''), draft('30'), 20, 20, 50],
    ['beside one that can’t be paid', draft(''), draft('51'), 20, 50, 50],
    ['where the bonus has more', draft(''), draft(''), 80, 80, 80],
    ['where the main balance is gone', draft('50'), draft(''), 20, 50, 20],
    ['where the main balance pays first', draft(''), draft('45'), 20, 5, 50],
    ['from the bonus alone', draft('', FROM_BONUS), draft('5', FROM_BONUS), 20, 15, 20],
  ],
)('knows what a bet can stake at most, %s', (_, own, other, sportBonus, ...expected) => {
  const selections = games(2);
  const parameters = { ...player, sportBonus };
  const drafts = new Map(selections.map((each, i) => [`single:${selectionKey(each)}`, i ? other : own]));
  const bets = memory.getBets([single], selections, drafts, around(selections, { parameters }));
  expect(bets.map((bet) => roomFor(bet, bets, parameters))).toEqual(expected);
});

it('stakes at most what a profit boost works on', () => {
  const boost = { id: 1, expirationDate: 0, betTypes: [], amountPercent: 10, switcherType: BOOST };
  const selections = games(1);
  const own = draft('', { switchers: new Set([BOOST]), bonusId: 1 });
  const drafts = new Map(selections.map((each) => [`single:${selectionKey(each)}`, own]));
  const room = (maxBetAmount: number) => {
    const bonuses = { ...NO_BONUSES, profitBoosterSwitcher: [{ ...boost, maxBetAmount }] };
    const bets = memory.getBets([single], selections, drafts, around(selections, { bonuses }));
    return bets.map((bet) => roomFor(bet, bets, player));
  };
  // A `maxBetAmount` of 20 caps the room at 20. Zero means no cap, so the whole main balance of 50
  // is open.
  expect([room(20), room(0)]).toEqual([[20], [50]]);
});

it('sends no bet whose balance has too little once the bets before it are paid', () => {
  const check = (stakes: BetDraft[], fields: Partial<BetSurroundings> = {}) => {
    const selections = games(2);
    const own = new Map(
      selections.map((each, i) => [`single:${selectionKey(each)}`, stakes[i] ?? draft('')]),
    );
    const bets = memory.getBets([single], selections, own, around(selections, fields));
    // Both conditions are needed: isValid judges the first bet itself, checkBalances the stakes of
    // all bets together.
    const isTaken = bets[0]?.isValid && !checkBalances(bets, fields.parameters ?? player);
    return [isTaken, bets[0] && toBetDto(bets[0], player).funds];
  };
  const fromMain = draft('36', { switchers: new Set(['targetBalanceSwitcher']) });
  // The first bet takes 14 from the main balance and leaves exactly the 36 that the second is
  // bound to. With 15 one is missing. The first could have been paid from the bonus balance, but
  // it isn't moved there while the main one covers it.
  expect(check([draft('14'), fromMain])).toEqual([true, null]);
  expect(check([draft('15'), fromMain])).toEqual([false, null]);
  // A profit boost works on the player's own money alone: the bonus balance doesn't step in for a boosted bet.
  const boost = { id: 1, expirationDate: 0, betTypes: [], amountPercent: 10, maxBetAmount: 0 };
  const bonuses = {
    ...NO_BONUSES,
    profitBoosterSwitcher: [{ ...boost, switcherType: 'profitBoosterSwitcher' as const }],
  };
  const boosted = (stake: string) =>
    draft(stake, { switchers: new Set(['profitBoosterSwitcher']), bonusId: 1 });
  const rich = { ...player, balance: 10, sportBonus: 50 };
  expect(check([boosted('10')], { bonuses, parameters: rich })).toEqual([true, 'balance']);
  // The bonus balance of 50 would cover the 11, yet the bet fails on the 10 in the main balance.
  expect(check([boosted('11')], { bonuses, parameters: rich })).toEqual([false, 'balance']);
  // A free bet costs nothing, whatever stake was typed before it was chosen.
  const free = { id: 2, expirationDate: 0, betTypes: [], amount: 10, maxPayout: 0 };
  const freeBetSwitcher = [{ ...free, switcherType: 'freeBetSwitcher' as const }];
  const asFreeBet = draft('5', { switchers: new Set(['freeBetSwitcher']), bonusId: 2 });
  expect(check([asFreeBet, draft('50')], { bonuses: { ...NO_BONUSES, freeBetSwitcher } })).toEqual([
    true,
    null,
  ]);
  const editBet = { oldBetId: 9, oldBetAmount: 30, eventIds: [1] };
  // The main balance holds 10, so 11 more on the edited bet is refused; it isn't moved to the
  // bonus balance of 50.
  expect(check([draft('11')], { editBet, parameters: rich })).toEqual([false, null]);
  // An edited bet needs no more money, unless the placed one is worth less than the minimum by now.
  expect(check([], { editBet })).toEqual([true, null]);
  // The placed 0.47 is below the minimum of 0.5, so with no added stake the bet is refused, unlike
  // the 30 above.
  expect(check([], { editBet: { ...editBet, oldBetAmount: 0.47 } })).toEqual([false, null]);
});

it('sends a bet as it was shown', () => {
  const selections = games(4);
  const drafts = new Map([['system', draft('2', { systemSize: 3 })]]);
  const [bet] = memory.getBets([system], selections, drafts, around(selections));
  if (!bet) throw new Error('There is no system');
  // Threes out of four selections make 4 lines, so a stake of 2 is sent as an amount of 8.
  const sent = toBetDto(bet, { ...player, oddsAcceptMode: 1 });
  expect(sent).toMatchObject({ amount: 8, systemMinCount: 3, acceptTypeId: 1, funds: null, oldBet: null });
});

it('has no system of all its outcomes, also where two legs are one', () => {
  // Two bet builder legs of one game count as one, so four selections show as three. getBets then
  // lowers the wanted size of 3 to 3 − 1 = 2, and pairs out of three make 3 lines.
  const leg = { gameId: 1, sportId: 1, isBetBuilderEvent: true };
  const selections = [selection(1, 2, leg), selection(2, 2, leg), selection(3, 2), selection(4, 2)];
  const drafts = new Map([['system', draft('2', { systemSize: 3 })]]);
  const [bet] = memory.getBets([system], selections, drafts, around(selections));
  expect([bet?.maxFold, bet?.linesCount]).toEqual([2, 3]);
});

it('promises no win while nobody knows the odds, or which selections count for the bonus', () => {
  PartnerConfig.setFromMap({ ...partner, tax_type: 1, tax_percent: 10 });
  const winsOf = (fields: Partial<BetSurroundings>, isPriceOpen = false) => {
    // The multiple pays 10 × 2 × 3 = 60. The 10 percent is taken from the 50 won on top of the
    // stake, so the tax is 5 and 55 is left.
    const selections = [selection(1, 2, { isPriceOpen }), selection(2, 3)];
    const drafts = new Map([['multiple', draft('10')]]);
    const [bet] = memory.getBets([multiple], selections, drafts, around(selections, fields));
    return bet && getBetParameters(bet, player).map(({ amount }) => amount);
  };
  const unknown = [null, null, null];
  // Before tax, the tax, and what is left.
  expect([winsOf({}), winsOf({ isBoosted: null }), winsOf({}, true)]).toEqual([
    [60, 5, 55],
    unknown,
    unknown,
  ]);
  PartnerConfig.setFromMap(partner);
});

// The same bet of 10 at odds of 6 is taxed in three ways. Ten percent of the whole 60 leaves 54.
// Taken from the stake, 1 goes and 9 × 6 = 54 is won. In the last case the 6 comes back as a
// bonus, and the payout stays 60.
it.each<[string, tax_type: number, [string, number][]]>([
  [
    'the win',
    2,
    [
      ['POTENTIAL_WINNINGS', 60],
      ['COUPON.TAX', 6],
      ['TAXED_FINAL_PAYOUT', 54],
    ],
  ],
  [
    'the stake',
    4,
    [
      ['GAMING_TAX_NAME', 1],
      ['COUPON.NET_BET_AMOUNT', 9],
      ['POTENTIAL_WINNINGS', 54],
    ],
  ],
  [
    'the win, and is given back',
    20,
    [
      ['COUPON.TAX', 6],
      ['COUPON.WINNING_BONUS', 6],
      ['POTENTIAL_WINNINGS', 60],
    ],
  ],
])('names the tax that takes of %s', (_, tax_type, expected) => {
  PartnerConfig.setFromMap({ ...partner, tax_type, tax_percent: 10 });
  const selections = [selection(1, 2), selection(2, 3)];
  const [bet] = memory.getBets(
    [multiple],
    selections,
    new Map([['multiple', draft('10')]]),
    around(selections),
  );
  // Comparing the whole list also fixes the order in which the figures are shown.
  expect(bet && getBetParameters(bet, player).map(({ key, amount }) => [key, amount])).toEqual(expected);
  PartnerConfig.setFromMap(partner);
});
