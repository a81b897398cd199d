import { afterEach, expect, it } from 'vitest';
import { PartnerConfig } from '@/core/config/partner_config';
import { quickBetTaxes } from './quick_bet_taxes';

afterEach(() => PartnerConfig.setFromMap({}));

const ON_STAKE = { tax_type: 4, tax_percent: 10 };
const band = (fields: object) => ({ from: 0, to: 0, type: 1, percent: 20, ...fields });

it.each([
  ['no tax', {}, 2.5, []],
  ['terminals alone', { ...ON_STAKE, tax_integration_type: 2 }, 2.5, []],
  ['the stake', ON_STAKE, 2.5, ['10%', 1, 9, 22.5]],
  ['the profit', { ...ON_STAKE, tax_amount_ranges: [band({})] }, 2.5, ['10%', 1, 9, 22.5, '20%', 2.5, 20]],
  [
    'what lies above the start of its band',
    { tax_type: 1, tax_percent: 5, tax_amount_ranges: [band({ to: 20 }), band({ from: 20, type: 2 })] },
    4.35,
    ['5%', 0, 10, 43.5, '20%', 4.7, 38.8],
  ],
  [
    'nothing of a win below the stake',
    { ...ON_STAKE, tax_amount_ranges: [band({})] },
    1.1,
    ['10%', 1, 9, 9.9, '20%', 0, 9.9],
  ],
  ['no band for so much', { ...ON_STAKE, tax_amount_ranges: [band({ to: 20 })] }, 2.5, ['10%', 1, 9, 22.5]],
])('taxes %s', (_, settings, price, expected) => {
  PartnerConfig.setFromMap(settings);
  expect(quickBetTaxes(10, price).flatMap(({ percent, amount }) => [percent ?? [], amount].flat())).toEqual(
    expected,
  );
});
