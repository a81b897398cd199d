// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { readBetStatus, readHistory } from '@/bets/record/read_bet';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { PartnerConfig } from '@/core/config/partner_config';
import { Success } from '@/core/http/api_result';
import { RequestSystem } from '@/core/http/request_system';
import type { JsonMap } from '@/core/json';
import { postShare, securityKeys } from '../shared/share_service';
import { shareBetRequest } from './bet_share_request';

// Keeps warnings from the code under test out of the output, for the whole file.
vi.spyOn(console, 'warn').mockImplementation(() => {});

/**
 * Reads a one-leg bet from the server's field names and returns only the ticket of its request.
 * The given fields are spread last, so they replace the defaults, events included.
 */
const ticketOf = (fields: object) => {
  const names = { event_name: 'Over', market_name: 'Team 1 Total Goals', team1: 'Rovers', base: 1.5 };
  const events = [{ selection_id: 1, game_id: 1, coeficient: 1.5, outcome: 0, ...names }];
  const [bet] = readHistory([{ id: 7, type: 1, outcome: 0, amount: 0.4, k: 1.5, events, ...fields }]);
  if (!bet) throw new Error();
  return shareBetRequest(bet).ticket as JsonMap;
};

it('writes amounts without cents, and says nothing of taxes that there are none of', () => {
  // Math.round takes halves up: 12.5 becomes '13', while the stake of 0.4 becomes '0'. The base
  // and the team's name are worked into the texts of the leg.
  expect(ticketOf({ payout: 12.5 })).toMatchObject({
    id: 7,
    type: 'single',
    amount: '0',
    payout: '13',
    totalOdds: '1.50',
    netWinDisplay: null,
    taxAmountDisplay: null,
    bonusDisplay: null,
    isFreeBetMoney: null,
    events: [{ coefficient: '1.500', eventName: 'Over (1.5)', marketName: 'Rovers Total Goals' }],
  });
  // 20 - 2.4 = 17.6, which rounds to 18; the tax is rounded by itself, from 2.4 to 2.
  expect(ticketOf({ possible_win: 20, possible_tax_amount: 2.4 })).toMatchObject({
    netWinDisplay: '18',
    taxAmountDisplay: '2',
  });
  // Without a possible win there is nothing to take the tax from, so only the tax is named.
  expect(ticketOf({ possible_tax_amount: 2 })).toMatchObject({ netWinDisplay: null, taxAmountDisplay: '2' });
  const lost = ticketOf({ outcome: 1, possible_win: 20, possible_tax_amount: 2.4 });
  expect(lost).toMatchObject({ netWinDisplay: null, taxAmountDisplay: null });
  expect([ticketOf({ type: 8 }).type, ticketOf({ type: 50 }).type]).toEqual(['superyankee', 'single']);
});

it('names no bonus that the card leaves out', () => {
  const bonusWhere = (isJudged: boolean) => {
    PartnerConfig.setFromMap({ exclude_boosted_selections_from_bonuses: isJudged });
    return ticketOf({ bonus: 5, type: 2 }).bonusDisplay;
  };
  // With the partner's switch on, the bonus of 5 is left out and sent as null.
  expect([true, false].map(bonusWhere)).toEqual([null, '5']);
});

it('names the currency in which a friend has bet, and cuts nothing off sums that have no whole units', () => {
  const bitcoin = { name: 'BTC', rounding: 8, iso_long: 'BTC', rate: 50_000 };
  // Eight decimals are more than two, so sumText keeps 0.002 instead of rounding it to 0.
  CurrenciesConfig.setFromAnswer({ data: { currency: { 1: bitcoin } } });
  const small = readBetStatus({ Id: 7, Amount: 0.002, Currency: 'BTC' });
  expect(small && shareBetRequest(small).ticket).toMatchObject({ amount: '0.002' });
  const bet = readBetStatus({ Id: 7, Amount: 2000, Currency: 'JPY' });
  expect(bet && shareBetRequest(bet).configs).toMatchObject({ currencyName: 'JPY' });
});

it('sends names without the marks that keep a line in order on the screen', () => {
  // The stubbed post keeps the request off the network. It is called before postShare returns, so
  // its second argument can be read without awaiting.
  const post = vi.spyOn(RequestSystem, 'post').mockResolvedValue(new Success({}));
  void postShare('share-bet', {
    ticket: ticketOf({ events: [{ selection_id: 1, game_id: 1, base: '-0.5' }] }),
  });
  // The leg has no name for its pick, which leaves a space and the base. The text is compared
  // exactly, so a leftover mark would fail here.
  expect(post.mock.lastCall?.[1]).toMatchObject({ ticket: { events: [{ eventName: ' (-0.5)' }] } });
});

it('signs each request for its own moment and bet', () => {
  const keys = [securityKeys(1, 0, 5_000), securityKeys(2, 0, 5_000), securityKeys(1, 0, 6_000)];
  expect(new Set(keys.map(({ key1 }) => key1)).size).toBe(3);
  // Time is cut to whole seconds: 5,000 and 5,999 ms both count as second 5 and give equal keys.
  expect(keys[0]).toEqual(securityKeys(1, 0, 5_999));
  expect(keys[0]?.key1).toMatch(/^\d+$/);
});
