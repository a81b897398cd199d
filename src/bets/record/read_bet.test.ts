/*
 * Feeds raw back-end maps to the three readers and checks the records that come out. Two builders
 * make a valid leg and a valid bet in the field names of the history, and each test overrides just
 * what it is about. Gifts and bets asked for by number are written out in full, since their keys
 * differ.
 */
import { expect, it, vi } from 'vitest';
import { readBetStatus, readGifts, readHistory } from './read_bet';

const leg = (fields: object = {}) => ({
  selection_id: 7,
  game_id: 70,
  coeficient: 2,
  event_name: 'W1',
  market_name: 'Result',
  outcome: 0,
  game_start_date: 200,
  is_calculated: false,
  ...fields,
});
const bet = (fields: object = {}) => ({
  id: 1,
  type: 2,
  date_time: 100,
  outcome: 0,
  amount: 10,
  k: 4,
  is_super_bet: false,
  events: [leg()],
  ...fields,
});

// Both bets list the later leg first. Type 2 is sorted by start, 200 before 300, while the chain
// keeps the order given. The cashed-out parts add up to 3 + 1.5 + 0 = 4.5, the empty one counting
// as nothing.
it('reads a bet of the history, its legs by their start', () => {
  const cashouts_history = [{ cashout_amount: 3 }, { cashout_amount: 1.5 }, {}];
  const late = leg({ selection_id: 8, game_start_date: 300, outcome: 3, is_calculated: true });
  const [record, chain] = readHistory([
    bet({ cashouts_history, cash_out: 5, events: [late, leg()] }),
    bet({ id: 2, type: 4, events: [late, leg()] }),
  ]);
  expect(record).toMatchObject({ cashedOutAmount: 4.5, cashOut: 5, outcome: 'notResulted', amount: 10 });
  expect(record?.events.map(({ selectionId, outcome }) => [selectionId, outcome])).toEqual([
    [7, 'notResulted'],
    [8, 'won'],
  ]);
  expect(chain?.events[0]?.selectionId).toBe(8);
});

it('takes empty details of a bet builder for none: its outcomes are shown', () => {
  const empty = { fixture: '', description: [], translations: [] };
  const [own, outside] = readHistory([
    bet({ type: 50, bet_details: empty }),
    bet({ type: 50, bet_details: { ...empty, description: ['Lions win'] } }),
  ]);
  expect([own?.betDetails, outside?.betDetails?.description]).toEqual([null, ['Lions win']]);
});

it('takes the worth of a free bet for its stake', () => {
  const [free] = readHistory([bet({ amount: 0, bonus_bet_amount: 5, client_bonus_id: 3 })]);
  expect(free).toMatchObject({ amount: 5, isBonusBet: true });
});

// The bet's k of -1 isn't enough: the leg at odds of 2 stays at a fixed price, and only the one at
// -1 gets the flag.
it('has a starting price only where the outcome itself was taken without odds', () => {
  const runner = leg({ selection_id: 8, game_start_date: 300, coeficient: -1 });
  const [mixed] = readHistory([bet({ k: -1, events: [leg(), runner] })]);
  expect(mixed?.events.map(({ spEnabled }) => spEnabled)).toEqual([false, true]);
});

it('loses no more than the bet that it can’t read', () => {
  const logged = vi.spyOn(console, 'warn').mockImplementation(() => {});
  // Of five entries, the text is dropped before the counting and the bet without an id fails to
  // read, so one warning tells of one bet. Outcome 99 has no name but doesn't cost the bet.
  const all = [bet(), bet({ id: 2, outcome: 99 }), 'no bet', bet({ id: null }), bet({ id: 3, outcome: 11 })];
  expect(readHistory(all)).toMatchObject([
    { id: 1 },
    { id: 2, outcome: 'unknown' },
    { id: 3, outcome: 'wonReturn' },
  ]);
  expect(logged).toHaveBeenCalledOnce();
});

it('tells an end that is still to come from one that has been', () => {
  const soon = Math.floor(Date.now() / 1000) + 60;
  const [record] = readHistory([bet({ events: [leg({ game_end_time: 5 }), leg({ game_end_time: soon })] })]);
  expect(record?.events.map(({ gameEndedAt }) => gameEndedAt)).toEqual([5, null]);
});

it('reads gifts and bets of others, which have names of their own', () => {
  const events = [
    { SelectionId: 7, GameId: 70, Coeficient: 2, EventName: 'W1', Outcome: 1, GameStartDate: 5 },
  ];
  expect(
    readGifts([{ Id: 4, Type: 1, DateTime: 9, Outcome: 1, Amount: 3, IsGift: true, Events: events }]),
  ).toMatchObject([
    { id: 4, dateTime: 9, outcome: 'lost', isGift: true, events: [{ gameId: 70, outcome: 'lost' }] },
  ]);
  const status = readBetStatus({
    Id: 5,
    TypeId: 1,
    Created: '2026-01-01T00:00:00Z',
    StateId: 4,
    Amount: 10,
    WinAmount: 20,
    CashOut: 15,
    AutoCashOutAmount: 18,
    Price: 2,
    SelectionList: [
      {
        SelectionId: 7,
        MatchId: 70,
        Price: 2,
        DisplaySelectionName: '{t2}',
        DisplayMarketName: 'Winner',
        HomeTeamName: 'Reds',
        AwayTeamName: 'Blues',
        // Times without a zone are UTC, wherever the player is.
        StartTime: '2026-01-01T00:00:00',
        State: 4,
      },
    ],
  });
  // State 4 becomes "won", and "{t2}" is replaced by the away team. The offer of 15 and the
  // automatic one of 18 are in the input, yet both must come out as null.
  expect(status).toMatchObject({
    id: 5,
    dateTime: 1_767_225_600,
    outcome: 'won',
    payout: 20,
    cashOut: null,
    autoCashOutAmount: null,
    k: 2,
    events: [
      {
        eventName: 'Blues',
        team1: 'Reds',
        outcome: 'won',
        marketName: 'Winner',
        gameStartDate: 1_767_225_600,
      },
    ],
  });
  // 7 isn't in the table of states and falls back to "onHold"; -1 is in it as "returned".
  const outcomeOf = (StateId: number) => readBetStatus({ Id: 5, StateId })?.outcome;
  expect([7, -1].map(outcomeOf)).toEqual(['onHold', 'returned']);
});
