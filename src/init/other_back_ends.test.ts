// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { readOutcome } from '@/account/login/login_answer';
import { readUser } from '@/account/user_model';
import { readBetBonuses } from '@/bets/bet_bonuses';
import { readHistory as readBets } from '@/bets/record/read_bet';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { PartnerConfig } from '@/core/config/partner_config';
import { isMap, type JsonMap } from '@/core/json';
import { emptyAnswer } from '@/core/orbel/orbel_answer';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { readTimeLimits } from '@/core/time/time_model';
import { readBonuses, readFreeSpins } from '@/features/bonuses/domain/bonus_model';
import { updateFromLine } from '@/features/coupon/data/read_selection';
import { NO_FACTS } from '@/features/coupon/domain/bet_event_details';
import { readMessages } from '@/features/messages/domain/message_model';
import { readTournament } from '@/features/tournaments/domain/tournament_model';
import { readHistory } from '@/features/wallet/history/balance_history_model';
import { WithdrawalRequestsProvider } from '@/features/wallet/withdrawal/withdrawal_requests_provider';
import { readGame } from '@/line/game_card_model';

/**
 * Gets single values only, never a list or a map.
 */
type Rewrite = (value: unknown) => unknown;

/**
 * Applies a rewrite at every depth while lists, maps and their keys keep their shape. With flags
 * as 1 and 0, `{ days: [1, 7], infinite: true }` becomes `{ days: [1, 7], infinite: 1 }`.
 */
const inAll =
  (rewrite: Rewrite): Rewrite =>
  (value) => {
    if (Array.isArray(value)) return value.map(inAll(rewrite));
    return isMap(value)
      ? Object.fromEntries(Object.entries(value).map(([key, one]) => [key, inAll(rewrite)(one)]))
      : rewrite(value);
  };

/** How other back-ends write the same values. */
const WAYS: Record<string, Rewrite> = {
  'numbers and flags as texts': (value) =>
    typeof value === 'number' || typeof value === 'boolean' ? String(value) : value,
  'flags as 1 and 0': (value) => (typeof value === 'boolean' ? Number(value) : value),
  'numbers for texts': (value) =>
    typeof value === 'string' && String(Number(value)) === value ? Number(value) : value,
  'none as 0': (value) => value ?? 0,
};

/**
 * Withdrawals are read inside a provider, so the record goes in as a scripted answer and comes out
 * as the provider's requests.
 */
async function readWithdrawals(withdrawals: JsonMap) {
  const provider = new WithdrawalRequestsProvider(new ScriptedOrbel({ get_withdrawals: withdrawals }), {
    userModel: readUser({}),
    // Nothing about this user changes, so listening does nothing and gives back a function that
    // ends it.
    addListener: () => () => {},
  });
  await provider.load();
  return provider.requests;
}

/**
 * Its rounding of 8 differs from the 2 that is set first in the currency case, which makes it
 * visible whether this record was read.
 */
const bitcoin = { name: 'BTC', rounding: 8, iso_long: 'BTC', rate: 60_000 };
const day = '2026-01-01T00:00:00';
const leg = { selection_id: 1, game_id: 2, outcome: 3, is_live: true, match_info: '12' };
/**
 * The fields that are null are there for the rewrite to 0: both have to be read as the same. The
 * spreads only group the fields.
 */
const bet = {
  ...{ id: 1, outcome: 3, type: 1, k: 2, is_bet_builder: true, bonus_bet_amount: 5 },
  ...{ system_min_count: null, auto_cash_out_amount: null, client_bonus_id: null, calc_date: null },
  events: [{ ...leg, bet_builder_match_id: null, bet_builder_price: null, game_end_time: null }],
};
/**
 * Has a bit of everything: with numbers for texts, the name '1' becomes 1 while 'P1' stays, and
 * with numbers as texts, the base becomes '-1.5'.
 */
const event = { id: 3, type: 'P1', name: '1', price: 1.5, base: -1.5, nonrunner: true, sp_enabled: true };
/**
 * Mixes a flag written as 1 with one written as true, and scores written as texts, so each rewrite
 * changes something in it.
 */
const game = {
  ...{ id: 1, is_live: 1, is_blocked: true, express_min_len: 1, start_ts: 100 },
  info: { score1: '2', score2: '0', current_game_time: '61', periods_values: { a: [1, 2] } },
  live_events: [{ type_id: '1', current_minute: '12', side: '2', time: 720 }],
};
/**
 * Used both for the match and for the outcome on the slip. The ids that serve as keys are never
 * rewritten, only the `id` fields inside.
 */
const market = { 2: { id: 2, available_for_betbuilder: true, express_id: null, event: { 3: event } } };

// Each row has a name, a reader and a record. A reader has to leave out whatever keeps the raw
// record, as the one for a player does, since that differs with each way of writing.
it.each<[string, (record: JsonMap) => unknown, JsonMap]>([
  [
    'a player',
    (record) => ({ ...readUser(record), record: null }),
    {
      id: 7,
      balance: 5.5,
      frozen_balance: 1,
      active_step: 27,
      active_step_state: 5,
      is_verified: true,
      is_bonus_allowed: false,
      doc_number: '123',
      owner_id: null,
      last_deposit_time: null,
    },
  ],
  [
    'a login that is still owed a code',
    (data) => readOutcome({ ...emptyAnswer(''), data }),
    { user_id: 1, auth_token: 'a', authentication_status: 4 },
  ],
  ['bets', ({ bets }) => readBets(bets), { bets: [bet] }],
  ['a match', (map) => readGame(map), { ...game, market }],
  [
    'an outcome on the slip',
    (map) => updateFromLine(NO_FACTS, map),
    { sport: { 1: { id: 1, game: { 1: { ...game, market } } } } },
  ],
  ['transactions', readHistory, { details: [{ Amount: 5, Balance: 7.5, Created: 9, ProductCategoryId: 2 }] }],
  [
    'withdrawals',
    readWithdrawals,
    {
      result_status: 'OK',
      withdrawal_requests: { request: [{ id: 1, amount: 30, status: 0, date: 5, is_cancelable: true }] },
    },
  ],
  [
    'bonuses',
    readBonuses,
    {
      bonuses: [
        {
          ...{ id: 0, partner_bonus_id: 1, bonus_type: 6, acceptance_type: 2, can_accept: true },
          ...{ amount_percent: null, expiration_days: null, client_bonus_expiration_date: null },
        },
      ],
    },
  ],
  [
    'what can be used on a bet',
    readBetBonuses,
    {
      details: [
        { id: 1, amount: 5, amount_percent: null },
        { id: 2, amount: null, amount_percent: 10 },
      ],
    },
  ],
  [
    'free spins',
    readFreeSpins,
    { details: [{ Id: 1, PartnerBonusId: 2, ExternalId: 3, AcceptanceType: 0 }] },
  ],
  ['mails', readMessages, { messages: [{ id: 1, checked: true, is_deletable: true, type: 0 }] }],
  ['how long a break can be', readTimeLimits, { days: [1, 7], infinite: true }],
  [
    'a tournament',
    readTournament(1),
    {
      Id: 1,
      Stage: 2,
      TypeId: 1,
      MaxRounds: null,
      MaxBet: null,
      IsJoinable: true,
      IsParticipated: false,
      StartDate: day,
      EndDate: day,
      RegistrationStartDate: day,
      RegistrationEndDate: day,
    },
  ],
  [
    'how a currency is written',
    (data) => {
      // The config outlasts each reading. Without this reset to 2, an answer that wasn't
      // understood could still show the 8 of the reading before, and the test would pass.
      CurrenciesConfig.setFromAnswer({ data: { currency: { 1: { ...bitcoin, rounding: 2 } } } });
      CurrenciesConfig.setFromAnswer({ data });
      return CurrenciesConfig.currencyRounding('BTC');
    },
    { currency: { 1: bitcoin } },
  ],
  [
    'the rules of the partner',
    (map) => {
      PartnerConfig.setFromMap(map);
      // A copy, since there is only one config: without it, the first result and the later ones
      // would be the same object and so be equal whatever was read.
      return { ...PartnerConfig };
    },
    {
      tax_type: 1,
      sms_restrictions: [1, 5],
      min_bet_stakes: { EUR: 0.5 },
      is_counter_offer_available: 1,
      is_bonus_bet_taxed: true,
      exclude_boosted_selections_from_bonuses: true,
    },
  ],
])('%s: the same is read, whichever way it is written', async (_, read, record) => {
  // Awaiting does no harm to readers that answer at once. The one for withdrawals gives a promise.
  const plain = await read(record);
  // A reader that ignores its record would give the same for every way of writing. Differing from
  // an empty record shows that something was read.
  expect(plain).not.toEqual(await read({}));
  for (const [way, rewrite] of Object.entries(WAYS)) {
    // The way is passed as the message, so a failure names the writing that wasn't understood.
    expect(await read(inAll(rewrite)(record) as JsonMap), way).toEqual(plain);
  }
});
