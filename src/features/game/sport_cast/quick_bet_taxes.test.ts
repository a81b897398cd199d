/*
 * Checks the lines that quickBetTaxes makes of a stake of 10 under different tax settings. The
 * settings live in the shared PartnerConfig, which is emptied after each test so that no tax
 * reaches the next one.
 */
import { afterEach, expect, it } from 'vitest';
import { PartnerConfig } from '@/core/config/partner_config';
import { quickBetTaxes } from './quick_bet_taxes';

afterEach(() => PartnerConfig.setFromMap({}));

const ON_STAKE = { tax_type: 4, tax_percent: 10 };

it.each([
  ['no tax', {}, 2.5, []],
  ['terminals alone', { ...ON_STAKE, tax_integration_type: 2 }, 2.5, []],
  ['the stake', ON_STAKE, 2.5, ['10%', 1, 9, 22.5]],
  ['the profit', { tax_type: 1, tax_percent: 10 }, 2.5, [25, 1.5, 23.5]],
  ['the return', { tax_type: 2, tax_percent: 10 }, 2.5, [25, 2.5, 22.5]],
  ['for show', { tax_type: 20, tax_percent: 10 }, 2.5, [25, 2.5, 2.5]],
  ['another sport', { tax_type: 1, tax_percent: 10, tax_sportIds: [2] }, 2.5, [25]],
])('taxes %s', (_, settings, price, expected) => {
  PartnerConfig.setFromMap(settings);
  const figures = quickBetTaxes(10, price, 1);
  // Each figure becomes its percent, if it has one, and its amount. A tax of 10% on the stake
  // gives '10%' and 1, then 9 as the net stake, then 9 * 2.5 = 22.5.
  expect(figures.flatMap(({ percent, amount }) => [percent ?? [], amount].flat())).toEqual(expected);
});
