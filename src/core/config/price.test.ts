import { expect, it } from 'vitest';
import { PartnerConfig } from './partner_config';
import { roundPrice, roundWin } from './price';

it('rounds prices and wins as the partner says', () => {
  PartnerConfig.setFromMap({
    price_decimals: 3,
    price_round_method: 0,
    multiple_price_decimals: 2,
    multiple_possiblewin_round_method: 1,
  });
  expect([roundPrice(1.2349), roundWin(10.001)]).toEqual([1.234, 10.01]);
});
