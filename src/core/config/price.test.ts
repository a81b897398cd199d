/*
 * Checks that `roundPrice` takes decimals and method from the partner document: 1.2349 becomes
 * 1.234, not 1.235.
 */
import { expect, it } from 'vitest';
import { PartnerConfig } from './partner_config';
import { roundPrice } from './price';

it('rounds prices as the partner says', () => {
  PartnerConfig.setFromMap({ price_decimals: 3, price_round_method: 0 });
  expect(roundPrice(1.2349)).toBe(1.234);
});
