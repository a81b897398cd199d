// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { readOutcome } from '@/account/login_answer';
import { readUser } from '@/account/user_model';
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
 * Rewrites numbers at any depth as texts, in new lists and maps: { id: 7, events: [1.5] } becomes
 * { id: '7', events: ['1.5'] }. Keys, texts, null and booleans come through as they are. Lists are
 * handled before isMap is asked, so they stay lists.
 */
const asTexts = (value: unknown): unknown => {
  if (typeof value === 'number') return String(value);
  if (Array.isArray(value)) return value.map(asTexts);
  return isMap(value)
    ? Object.fromEntries(Object.entries(value).map(([key, one]) => [key, asTexts(one)]))
    : value;
};

/**
 * Loads through a provider made afresh for each call, so that nothing it holds from one record is
 * left when the next is read. The scripted hub answers get_withdrawals with the record itself, and
 * load is awaited before the requests are taken.
 */
async function readWithdrawals(withdrawals: JsonMap) {
  const provider = new WithdrawalRequestsProvider(new ScriptedOrbel({ get_withdrawals: withdrawals }), {
    userModel: readUser({}),
    addListener: () => () => {},
  });
  await provider.load();
  return provider.requests;
}

const bitcoin = { name: 'BTC', rounding: 8, iso_long: 'BTC', rate: 60_000 };
/**
 * Already a text, so asTexts leaves it: in the tournament only Id, Stage and TypeId change.
 */
const day = '2026-01-01T00:00:00';
const event = { id: 3, type: 'P1', name: 'Lions', price: 1.5, base: -1.5, nonrunner: 1, sp_enabled: 1 };
const game = { id: 1, is_live: 1, is_blocked: 1, express_min_len: 1, start_ts: 100 };
const market = { 2: { id: 2, event: { 3: event } } };

// Each row holds a title, a reader and a record with plain numbers. The reader runs three times,
// so one that writes to shared state must not let an earlier run show in a later one.
it.each<[string, (record: JsonMap) => unknown, JsonMap]>([
  [
    'a player',
    (record) => ({ ...readUser(record), record: null }),
    { id: 7, balance: 5.5, frozen_balance: 1, active_step: 27, active_step_state: 5 },
  ],
  [
    'a login that is still owed a code',
    (data) => readOutcome({ ...emptyAnswer(''), data }),
    { user_id: 1, auth_token: 'a', authentication_status: 4 },
  ],
  [
    'bets',
    ({ bets }) => readBets(bets),
    { bets: [{ id: 1, outcome: 3, type: 1, k: 2, events: [{ selection_id: 1, game_id: 2, outcome: 3 }] }] },
  ],
  ['a match', (map) => readGame(map), { ...game, info: { periods_values: { a: [1, 2] } }, market }],
  [
    'an outcome on the slip',
    (map) => updateFromLine(NO_FACTS, map),
    { sport: { 1: { id: 1, game: { 1: { ...game, market } } } } },
  ],
  ['transactions', readHistory, { details: [{ Amount: 5, Balance: 7.5, Created: 9, ProductCategoryId: 2 }] }],
  [
    'withdrawals',
    readWithdrawals,
    { result_status: 'OK', withdrawal_requests: { request: [{ id: 1, amount: 30, status: 0, date: 5 }] } },
  ],
  ['bonuses', readBonuses, { bonuses: [{ id: 0, partner_bonus_id: 1, bonus_type: 6, acceptance_type: 2 }] }],
  [
    'free spins',
    readFreeSpins,
    { details: [{ Id: 1, PartnerBonusId: 2, ExternalId: 3, AcceptanceType: 0 }] },
  ],
  ['mails', readMessages, { messages: [{ id: 1, checked: 1, type: 0 }] }],
  ['how long a break can be', readTimeLimits, { days: [1, 7] }],
  [
    'a tournament',
    readTournament(1),
    {
      Id: 1,
      Stage: 2,
      TypeId: 1,
      StartDate: day,
      EndDate: day,
      RegistrationStartDate: day,
      RegistrationEndDate: day,
    },
  ],
  [
    'how a currency is written',
    (data) => {
      // The config outlives each read. Writing 2 first keeps the 8 of the full record from still
      // being there when the empty one is read, which could make both results equal.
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
      // A copy, since the next two reads write to the same object: without it the first result
      // would change along with them and be compared with itself.
      return { ...PartnerConfig };
    },
    { tax_type: 1, sms_restrictions: [1, 5], min_bet_stakes: { EUR: 0.5 } },
  ],
])('%s can be read, also with numbers as texts', async (_, read, record) => {
  const plain = await read(record);
  // Guards the last check: a reader that missed the fields altogether would give the same for both
  // forms, and pass. Awaiting also suits the readers that return their result at once.
  expect(plain).not.toEqual(await read({}));
  expect(await read(asTexts(record) as JsonMap)).toEqual(plain);
});
