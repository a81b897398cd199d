// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import { NO_BONUSES } from '@/bets/bet_bonuses';
import { BetTypeEnum } from '@/bets/bet_types';
import { PartnerConfig } from '@/core/config/partner_config';
import { RequestSystem } from '@/core/http/request_system';
import { EMPTY_DRAFT } from '../domain/bet_draft';
import { loadingSelection } from '../domain/bet_event_details';
import { priceBet, stakeBet } from '../domain/bet_item';
import { GUEST } from '../domain/betting_parameters';
import { shareBooking } from './share_booking';

// The partner config outlives a test, so the tax set below is taken back.
afterEach(() => PartnerConfig.setFromMap({}));

it('adds up what singles pay after tax where only some are taxed, and names no odds that are made at the start', async () => {
  PartnerConfig.setFromMap({ tax_type: 1, tax_percent: 10, tax_sportIds: [1] });
  // The answer holds no link; only the body that was posted is looked at.
  const post = vi.spyOn(RequestSystem, 'post').mockResolvedValue({ data: {} } as never);
  const around = {
    ...{ parameters: GUEST, bonuses: NO_BONUSES, conflicts: new Map(), editBet: null },
    ...{ isBoosted: () => false, predefined: null },
  };
  // Each key serves as event, game and sport id, and only sport 1 is taxed. Whole-number keys are
  // listed in ascending order, which fixes the order of the events expected below.
  const prices = {
    1: { newPrice: 3 },
    2: { newPrice: 3 },
    31: { price: -1, eventTypeEnum: 'startingPrice' },
  };
  const bets = Object.entries(prices).map(([id, price]) => {
    const sportId = Number(id);
    const selections = [loadingSelection({ eventId: sportId, gameId: sportId, sportId, ...price } as never)];
    const single = { betType: BetTypeEnum.single, minFold: 1, maxFold: 1, linesCount: 1 };
    const bet = { ...single, slot: `single:${sportId}`, selections };
    const draft = { ...EMPTY_DRAFT, stake: '10' };
    return stakeBet(bet, draft, priceBet(bet, draft, around), around);
  });
  await shareBooking('7', bets);
  // Two singles of 10 at 3.00 win 30 each, 60 together. The taxed one gives up 10% of its profit
  // of 20, which is 2, and 58 is left. The starting-price single adds nothing to the win.
  expect(post.mock.calls[0]?.[1]).toMatchObject({
    betslip: {
      ...{ possibleWin: '60', taxOnProfitOrReturn: '2', finalPayout: '58' },
      events: [{ price: '3.00' }, { price: '3.00' }, { price: '0.00' }],
    },
  });
});
