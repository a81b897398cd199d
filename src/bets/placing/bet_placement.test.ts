/*
 * Drives bet placement through a scripted connection and a faked clock, from the written request
 * to the final outcome of a bet whose answer was lost. A test places a bet, lets the request
 * leave, then either answers it or reconnects, which loses the answer and starts the look-ups in
 * the history. The look-ups are stepped through by moving the clock, and the outcome rests on the
 * bets found there and on whether money has gone from the player's balance. An unfinished bet
 * outlives its `BetPlacement`, so a second instance stands for a reloaded page.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { PartnerConfig } from '@/core/config/partner_config';
import type { JsonMap } from '@/core/json';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { accountId, endPlayer } from '@/core/player';
import { learnTime } from '@/core/time/now';
import { NO_EXTRA_INFO } from '@/line/market_extra_info';
import type { BetSelection } from '../bet_selection';
import { BetTypeEnum } from '../bet_types';
import type { FreeBetItemModel } from '../bonus_items';
import { getMaxBet } from '../max_bet';
import { type BetDto, toOrbelQuery } from './bet_dto';
import { BetPlacement } from './bet_placement';

/**
 * The date is read from the faked clock at the moment of the call, so what a test learns from it
 * depends on when it calls this.
 */
const rightTime = () => new Response('', { headers: { date: new Date().toUTCString() } });

beforeEach(() => {
  // Timers are faked before the time is learnt, so that both start from the same clock.
  vi.useFakeTimers();
  learnTime(rightTime());
});
afterEach(() => {
  vi.useRealTimers();
  // A bet that a test leaves unanswered would otherwise be taken up by the first `BetPlacement` of
  // the next test.
  endPlayer();
});

/**
 * The two prices differ to show which one is sent: requests carry 2.5, the new one.
 */
const selection = (eventId: number, fields: Partial<BetSelection> = {}): BetSelection => ({
  eventId,
  eventTypeEnum: 'regular',
  gameId: 1,
  marketId: 1,
  sportId: 1,
  title: 'W1',
  marketName: 'Result',
  price: 2,
  newPrice: 2.5,
  ewAllowed: false,
  marketExtraInfoModel: NO_EXTRA_INFO,
  isLoading: false,
  isBetBuilderEvent: false,
  betBuilderRejected: false,
  betBuilderCombinedCoefficient: null,
  ...fields,
});

/**
 * With `funds` null, the query has no `IsBonusMoney` at all, which is not the same as false.
 */
const bet = (fields: Partial<BetDto> = {}): BetDto => ({
  betType: BetTypeEnum.single,
  selections: [{ selection: selection(7), offer: null }],
  systemMinCount: 1,
  eachWay: false,
  amount: 10,
  acceptTypeId: 0,
  oddType: 0,
  isSuperBet: false,
  funds: null,
  bonus: null,
  predefinedMultipleId: null,
  oldBet: null,
  isBetBuilder: false,
  ...fields,
});

it('writes a bet as the back-end reads it', () => {
  const plain = {
    Type: 1,
    AcceptTypeId: 0,
    OddType: 0,
    EachWay: false,
    IsFreeBetMoney: false,
    IsVidazAzi: false,
  };
  const event = { SelectionId: 7, Coeficient: 2.5 };
  // Compared as a whole, not in part: an optional field such as `SystemMinCount` or `OldBetId`
  // that slipped into a plain bet would fail here.
  expect(toOrbelQuery(bet())).toEqual({ ...plain, Amount: 10, Events: [event] });

  // The two 3s that are expected have nothing to do with each other: one is the odds asked for in
  // place of 2.5, the other the accept type that any offer forces, whatever `acceptTypeId` says.
  const offered = bet({ selections: [{ selection: selection(7), offer: 3 }], funds: 'balance' });
  expect(toOrbelQuery(offered)).toMatchObject({
    AcceptTypeId: 3,
    IsBonusMoney: false,
    Events: [{ SelectionId: 7, Coeficient: 3 }],
  });
  // A fold goes out under the same type number as a system, and that number is what brings
  // `SystemMinCount` along.
  expect(toOrbelQuery(bet({ betType: BetTypeEnum.fold, systemMinCount: 4 }))).toMatchObject({
    Type: 3,
    SystemMinCount: 4,
  });
  // With an old bet, `Amount` is the stake that is already placed, 20, and the new money, 4, moves
  // to `AdditionalAmount`.
  expect(toOrbelQuery(bet({ oldBet: { id: 5, amount: 20 }, amount: 4 }))).toMatchObject({
    Amount: 20,
    AdditionalAmount: 4,
    OldBetId: 5,
  });
  // The names cover both ways of cleaning: marks are stripped from the first title, and the
  // second, blank one gives way to the market's name.
  const legs = [
    // On Arabic pages, marks keep the order of names.
    selection(7, { isBetBuilderEvent: true, title: '\u200f\u2068W1\u2069' }),
    selection(8, { isBetBuilderEvent: true, title: ' ' }),
  ];
  const group = bet({ isBetBuilder: true, selections: legs.map((leg) => ({ selection: leg, offer: null })) });
  // Markets are marked as fit for a bet builder also where the partner has none.
  expect(toOrbelQuery({ ...group, isBetBuilder: false }).Events).toEqual([
    event,
    { ...event, SelectionId: 8 },
  ]);
  // The same legs are grouped by game only once the partner has the builder. The combined odds are
  // null here, so each leg still goes out with its own 2.5.
  PartnerConfig.setFromMap({ bet_builder_ih_enabled: true });
  expect(toOrbelQuery(group)).toMatchObject({
    Type: 51,
    Source: 6,
    Events: [
      { BetBuilderMatchId: 1, SelectionId: 7, SelectionName: 'W1', Coeficient: 2.5 },
      { BetBuilderMatchId: 1, SelectionId: 8, SelectionName: 'Result', Coeficient: 2.5 },
    ],
  });
  const most = { betType: BetTypeEnum.single, selections: legs, maxFold: 1, isEachWay: false };
  // An array has to match in length too, so this also shows that no leg is listed a second time as
  // a plain event id.
  expect(getMaxBet({ ...most, isBetBuilder: true }).params).toMatchObject({
    type: 51,
    events: [{ BetBuilderMatchId: 1, SelectionId: 7 }, { SelectionId: 8 }],
  });
  // The settings are shared by all tests of the module, so the builder is switched off again for
  // those below.
  PartnerConfig.setFromMap({});
});

const taken = (id: number) => ({
  result: 0,
  Data: [{ bet_id: id, amount: 10, type: 1, k: 2.5, events: [{ selection_id: 7 }] }],
});
/**
 * The time is in seconds and taken when this is called: by default, the bet looks as if it was
 * placed just then.
 */
const inHistory = (id: number, fields = {}) => ({
  id,
  type: 1,
  amount: 10,
  k: 2.5,
  date_time: Math.floor(Date.now() / 1000),
  events: [{ selection_id: 7 }],
  ...fields,
});

/** The player had 100 € when the bet left. */
const HAD_100 = [undefined, () => 100] as const;
const nowHas = (balance: number, others = {}) => ({
  READ_PURSE: { data: { profile: { 1: { balance, ...others } } } },
});

/** The player has another sum at first. */
const firstHas = (balance: number, { READ_PURSE }: ReturnType<typeof nowHas>) => {
  // The one reply in the list is used up by the first reading of the balance; later readings get
  // the other sum.
  const replies = [nowHas(balance).READ_PURSE];
  return { READ_PURSE: () => replies.pop() ?? READ_PURSE };
};

/**
 * Lets pending promises run, so that a request has really left before a test answers it, counts it
 * or cuts the line.
 */
const soon = () => vi.advanceTimersByTimeAsync(1);

it('sends once, whatever is tapped, and gives what the back-end says', async () => {
  const orbel = new ScriptedOrbel();
  const placement = new BetPlacement(orbel);
  // Not awaited: the second call has to come while this one is still under way.
  const placed = placement.place([bet()]);
  expect(await placement.place([bet()])).toEqual({ result: 'busy' });
  await soon();
  expect(orbel.asked('CREATE_BETS')).toHaveLength(1);
  orbel.answer('CREATE_BETS', taken(1));
  expect(await placed).toMatchObject({ result: 'placed', bets: [{ betId: 1 }] });

  const refused = placement.place([bet()]);
  await soon();
  orbel.answer('CREATE_BETS', { result: 2033 });
  expect(await refused).toMatchObject({ result: 'refused', answer: { errorCode: '2033' } });
  expect(placement.placement).toBeNull();

  orbel.inSession = false;
  expect(await placement.place([bet()])).toEqual({ result: 'notSent' });
  // The accepted bet and the refused one; neither the busy call nor the one without a session has
  // sent anything.
  expect(orbel.asked('CREATE_BETS')).toHaveLength(2);
});

it('looks up bets whose answer was lost, and takes no other for them', async () => {
  const orbel = new ScriptedOrbel(nowHas(100));
  const placement = new BetPlacement(orbel, ...HAD_100);
  // This bet is accepted under id 1, so when that id turns up in the histories below, it can't
  // stand for the second bet, though it looks just like it.
  const first = placement.place([bet()]);
  await soon();
  orbel.answer('CREATE_BETS', taken(1));
  await first;

  const second = placement.place([bet()]);
  await soon();
  orbel.reconnect();
  await soon();
  // A history that can't be read isn't one without the bet.
  for (let i = 0; i < 8; i++) {
    orbel.answer('FIND_LOST_BETS', {}, 1);
    await vi.advanceTimersByTimeAsync(3_000);
  }
  expect(placement.placement?.state).toBe('unknown');
  // Neither fits: 1 belongs to the first bet, and 4 has a stake of 11 where 10 was sent.
  orbel.answer('FIND_LOST_BETS', { bets: [inHistory(1), inHistory(4, { amount: 11 })] });
  await vi.advanceTimersByTimeAsync(3_000);
  expect(placement.placement?.state).toBe('unknown');
  orbel.answer('FIND_LOST_BETS', { bets: [inHistory(1), inHistory(2)] });
  expect(await second).toMatchObject({ result: 'placed', bets: [{ betId: 2 }] });

  // An answer that names no bet says nothing. The bookmaker may hold a live bet for a while.
  const third = placement.place([bet()]);
  await soon();
  orbel.answer('CREATE_BETS', { result: 0, Data: [] });
  await soon();
  // Eight readable histories, 3 seconds apart, hold only bets that are accounted for, and the
  // balance is still 100. Only then is the bet given up as not placed.
  for (let i = 0; i < 8; i++) {
    expect(placement.placement?.state).toBe('unknown');
    orbel.answer('FIND_LOST_BETS', { bets: [inHistory(1), inHistory(2)] });
    await vi.advanceTimersByTimeAsync(3_000);
  }
  expect(await third).toEqual({ result: 'notPlaced' });
});

// Neither request gets an answer with bet ids, so the history has to be matched by what was sent.
// The forecast lists its outcomes as 8, 7 and the history as 7, 8: order must not matter. The
// builder's bet has no outcomes to compare at all.
it.each([
  [
    'a forecast',
    {
      command: 'do_bet',
      params: { amount: 10, type: 40, bets: [{ event_id: 8 }, { event_id: 7 }] },
      rid: 'DO',
    },
    { type: 40, events: [{ selection_id: 7 }, { selection_id: 8 }] },
  ],
  [
    'a bet of the partner’s builder',
    { command: 'sport_cast_create_bet', params: { amount: 10, betslip_uid: 'a' }, rid: 'CAST' },
    { type: 50, events: undefined, bet_details: {} },
  ],
])(
  'looks up %s, and takes no accepted one for it, though no answer names them',
  async (_, request, fields) => {
    const orbel = new ScriptedOrbel({ [request.rid]: { result: 0 } });
    const placement = new BetPlacement(orbel);
    expect(await placement.placeBy(request)).toMatchObject({ result: 'placed' });

    // As after a reload.
    new BetPlacement(new ScriptedOrbel()).placeBy(request);
    const later = new ScriptedOrbel();
    const { outcome } = new BetPlacement(later);
    // A single match may be the bet that was accepted before, so it isn't taken. With two of them,
    // one is left over for the lost bet, and that is 2.
    later.answer('FIND_LOST_BETS', { bets: [inHistory(1, fields)] });
    await vi.advanceTimersByTimeAsync(3_000);
    later.answer('FIND_LOST_BETS', { bets: [inHistory(2, fields), inHistory(1, fields)] });
    expect(await outcome).toMatchObject({ result: 'placed', bets: [{ betId: 2 }] });
  },
);

// In both cases the balance stays at 100. A bet already seen is ruled out, which leaves a clear
// "not placed"; an unseen one from 120 seconds earlier is too old to take but can't be ruled out
// either.
it.each([
  ['was in the player’s list before it left', { seen: true, ageS: 0 }, 'notPlaced'],
  ['is rather one that another device has placed', { seen: false, ageS: 120 }, 'unclear'],
])('takes no bet for the lost one that %s', async (_, { seen, ageS }, result) => {
  const found = inHistory(3, { date_time: Math.floor(Date.now() / 1000) - ageS });
  const orbel = new ScriptedOrbel({ FIND_LOST_BETS: { bets: [found] }, ...nowHas(100) });
  const placement = new BetPlacement(orbel, ...HAD_100);
  if (seen) placement.noteSeen([{ id: 3, dateTime: found.date_time }]);
  const lost = placement.place([bet()]);
  await soon();
  orbel.reconnect();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await lost).toEqual({ result });
});

// The history may tell the stake in several ways, and each must lead back to what was sent: 8 + 2
// of tax is 10, 10 with a tax on top is still 10, and 20 + 4 is 24.
it.each<[string, bet: Partial<BetDto>, inHistory: object, amount: number]>([
  ['less a tax on the stake', {}, { amount: 8, stake_tax_amount: 2 }, 10],
  ['with a tax on top of the stake', {}, { stake_tax_amount: 2 }, 10],
  ['with 0 for the bet that it replaces', {}, { old_bet_id: 0 }, 10],
  [
    'with all that it adds to',
    { oldBet: { id: 5, amount: 20 }, amount: 4 },
    { amount: 24, old_bet_id: 5 },
    24,
  ],
])('finds a lost bet that the history tells %s', async (_, sent, told, amount) => {
  const orbel = new ScriptedOrbel({ FIND_LOST_BETS: { bets: [inHistory(3, told)] } });
  const lost = new BetPlacement(orbel).place([bet(sent)]);
  await soon();
  orbel.reconnect();
  expect(await lost).toMatchObject({ result: 'placed', bets: [{ betId: 3, amount }] });
});

const freeBet = { switcherType: 'freeBetSwitcher', amount: 10 } as FreeBetItemModel;
const other = { events: [{ selection_id: 99 }] };

// The player had 100 and staked 10, so "not placed" needs a balance that reads 100 each time. 90
// means the stake has gone, as does 60 + 30 of bonus; 130 may be 90 and a win. An unknown bet on
// the same selection leaves doubt even where its stake differs.
it.each<[string, bet: Partial<BetDto>, inHistory: object, now: object, result: string]>([
  ['nothing has moved', {}, other, nowHas(100), 'notPlaced'],
  ['nothing has moved, in parts of a cent', { amount: 0.0025 }, other, nowHas(100), 'notPlaced'],
  ['the stake is gone', {}, other, nowHas(90), 'unclear'],
  ['it is gone from the bonus balance', {}, other, nowHas(60, { sport_bonus: 30 }), 'unclear'],
  ['a win may hide that it is gone', {}, other, nowHas(130), 'unclear'],
  ['as much as the stake has come since', {}, other, firstHas(90, nowHas(100)), 'unclear'],
  ['nobody can read what the player has', {}, other, { READ_PURSE: {} }, 'unclear'],
  ['the back-end refuses to say what they have', {}, other, { READ_PURSE: { result: 1 } }, 'unclear'],
  ['it refuses the history, too', {}, other, { FIND_LOST_BETS: { result: 1 }, ...nowHas(90) }, 'unclear'],
  ['a free bet costs nothing', { bonus: freeBet }, other, nowHas(100), 'unclear'],
  ['there is a new bet on the same selection', {}, { amount: 0.0015 }, nowHas(100), 'unclear'],
])('knows what has become of a bet that no history has where %s', async (_, sent, told, now, result) => {
  // `now` is spread last so that a row can replace the history with a refusal.
  const orbel = new ScriptedOrbel({ FIND_LOST_BETS: { bets: [inHistory(3, told)] }, ...now });
  const lost = new BetPlacement(orbel, ...HAD_100).place([bet(sent)]);
  await soon();
  orbel.reconnect();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await lost).toEqual({ result });
});

it('says of some bets that they weren’t placed where the money of the others is all that has gone', async () => {
  const sums = [0.1, 0.2, 5];
  const bets = [inHistory(3, { amount: 0.1 }), inHistory(4, { amount: 0.2, events: [{ selection_id: 8 }] })];
  // Kept in a variable because the balance is added to it later, while the look-ups are already
  // running.
  const replies: Record<string, JsonMap> = { FIND_LOST_BETS: { bets } };
  const orbel = new ScriptedOrbel(replies);
  const all = sums.map((amount, i) =>
    bet({ amount, selections: [{ selection: selection(7 + i), offer: null }] }),
  );
  const lost = new BetPlacement(orbel, ...HAD_100).place(all);
  await soon();
  orbel.reconnect();
  // On a bad line, what the player has is known only now.
  await vi.advanceTimersByTimeAsync(60_000);
  // 100 - 99.7 is 0.3, the stakes of the two bets found, so the 5 of the third never left. In
  // floating point, neither side is exactly 0.3, so the comparison has to allow for tiny
  // differences.
  replies.READ_PURSE = nowHas(99.7).READ_PURSE;
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await lost).toMatchObject({
    result: 'placed',
    bets: [{ betId: 3 }, { betId: 4 }],
    isRestUnclear: false,
  });
});

it('goes on looking while money is missing: some histories are late', async () => {
  const bets: object[] = [];
  // The history is a function, so a bet pushed to `bets` later shows up in the next answer. From
  // 100 to 80, both stakes of 10 have gone.
  const orbel = new ScriptedOrbel({ FIND_LOST_BETS: () => ({ bets }), ...nowHas(80) });
  const others = [selection(7), selection(8)].map((own) =>
    bet({ selections: [{ selection: own, offer: null }] }),
  );
  new BetPlacement(new ScriptedOrbel(), ...HAD_100).place(others);
  // As after a reload.
  const { outcome } = new BetPlacement(orbel);
  // As long as the eight rounds after which a bet is given up when no money is missing. Here the
  // search must outlast them; it finds one bet, and the other 10 stays unexplained.
  await vi.advanceTimersByTimeAsync(24_000);
  bets.push(inHistory(3));
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await outcome).toMatchObject({ result: 'placed', bets: [{ betId: 3 }], isRestUnclear: true });
});

it('goes on looking after a reload, and not for another player', async () => {
  // Neither awaited nor given time: `place` must have stored the bet before it first waits, or the
  // next instance wouldn't know of it.
  new BetPlacement(new ScriptedOrbel()).place([bet()]);
  const orbel = new ScriptedOrbel({ FIND_LOST_BETS: { bets: [inHistory(3)] } });
  const reloaded = new BetPlacement(orbel);
  expect(reloaded.placement?.state).toBe('unknown');
  expect(await reloaded.outcome).toMatchObject({ result: 'placed', bets: [{ betId: 3 }] });

  new BetPlacement(new ScriptedOrbel()).place([bet()]);
  endPlayer();
  expect(new BetPlacement(orbel).placement).toBeNull();
});

it('asks only the wallet that a bet has left from what became of it, also after a reload', async () => {
  // Set before placing, as the bet is tied to the wallet that is open when it leaves.
  accountId.value = '1';
  new BetPlacement(new ScriptedOrbel()).place([bet()]);
  accountId.value = '2';
  const orbel = new ScriptedOrbel({ FIND_LOST_BETS: { bets: [inHistory(3)] } });
  const placement = new BetPlacement(orbel);
  await vi.advanceTimersByTimeAsync(120_000);
  expect([placement.isElsewhere, orbel.asked('FIND_LOST_BETS')]).toEqual([true, []]);
  // In the other wallet, bets can be placed meanwhile.
  const other = placement.place([bet()]);
  await soon();
  orbel.answer('CREATE_BETS', taken(4));
  expect(await other).toMatchObject({ result: 'placed' });

  // Back in the first wallet, the same instance shows the lost bet again, and the bet placed in
  // between hasn't replaced it.
  accountId.value = '1';
  expect(placement.placement?.state).toBe('unknown');
  orbel.reconnect();
  expect(await placement.outcome).toMatchObject({ result: 'placed', bets: [{ betId: 3 }] });
});

it.each(['is hours ahead', 'has jumped ahead since the start'])(
  'finds a lost bet on a device whose clock %s',
  async (clock) => {
    const HOURS_MS = 3 * 3_600_000;
    // Captured before the clock moves, as is the bet in the history: both carry the right time, 3
    // hours behind the device.
    const known = rightTime();
    const orbel = new ScriptedOrbel({ FIND_LOST_BETS: { bets: [inHistory(9)] } });
    vi.setSystemTime(Date.now() + HOURS_MS);
    // In the first case the right time is learnt after the shift; in the second it was learnt at
    // the start and the clock jumps afterwards. Measured by the device's clock, the bet would look
    // 3 hours old and be passed over.
    if (clock === 'is hours ahead') learnTime(known);
    const placed = new BetPlacement(orbel).place([bet()]);
    await soon();
    orbel.reconnect();
    expect(await placed).toMatchObject({ result: 'placed', bets: [{ betId: 9 }] });
  },
);

it('takes no answer for the last word that was slow, and may be older than the bet', async () => {
  const orbel = new ScriptedOrbel();
  const lost = new BetPlacement(orbel).place([bet()]);
  await soon();
  orbel.reconnect();
  await soon();
  orbel.answer('FIND_LOST_BETS', { bets: [] });
  await vi.advanceTimersByTimeAsync(3_000);
  // The second answer takes 19 seconds. If it counted as a fresh, empty history, the search could
  // end here, before the third one brings the bet.
  await vi.advanceTimersByTimeAsync(19_000);
  orbel.answer('FIND_LOST_BETS', { bets: [] });
  await vi.advanceTimersByTimeAsync(3_000);
  orbel.answer('FIND_LOST_BETS', { bets: [inHistory(5)] });
  expect(await lost).toMatchObject({ result: 'placed', bets: [{ betId: 5 }] });
});
