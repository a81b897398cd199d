/*
 * Checks how a partner document becomes rules for rounding, stakes, taxes, bet builders and
 * confirmation codes. The tests share one `PartnerConfig`, fed through `setFromMap`, and some also
 * set the session or the content service's settings, on which the answers depend too.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { SessionManager } from '../session/session_manager';
import { SessionUserData } from '../session/session_user_data';
import { CMSConfig } from './cms_config';
import { PartnerBasics } from './partner_basics';
import { PartnerConfig } from './partner_config';
import { TaxIntegrationTypeEnum, TaxTypeEnum } from './partner_enums';

const logged = vi.spyOn(console, 'warn').mockImplementation(() => {});

// An empty document puts the fallbacks back in force. The session's currency, the content settings
// and the chosen confirmation types are not reset here, so a test that needs them sets them
// itself.
beforeEach(() => {
  logged.mockClear();
  PartnerConfig.setFromMap({});
});

it('rounds by the usual rule once a session says nothing else, and not at all before', async () => {
  expect(PartnerConfig).toMatchObject({
    priceRoundMethod: 1,
    multiplePossiblewinRoundMethod: 1,
  });
  // The `PartnerConfig` imported at the top has already had a document from `beforeEach`. Only a
  // module loaded afresh, with a new `partnerDocument`, still shows the state before any session.
  vi.resetModules();
  const { PartnerConfig: early } = await import('./partner_config');
  expect(early).toMatchObject({ priceRoundMethod: 0, multiplePossiblewinRoundMethod: 0 });
});

it('gives the stakes of the session currency', () => {
  PartnerConfig.setFromMap({ min_bet_stakes: { EUR: 0.5, USD: 1 } });
  SessionUserData.currency = 'USD';
  expect(PartnerConfig.minBetStakes).toBe(1);
  SessionUserData.currency = 'GBP';
  // The document has no stake for GBP, so the getter gives 0. The currency is looked up at each
  // access: no new document was needed after the change.
  expect(PartnerConfig.minBetStakes).toBe(0);
});

it('takes whole numbers as amounts, and loses no more than the value that is wrong', () => {
  PartnerConfig.setFromMap({
    max_payout: 5000,
    price_decimals: 'two',
    supported_currencies: ['EUR', null, 'USD'],
    tax_amount_ranges: [{ from: 1, percent: 12.5 }, 'all'],
  });
  expect(PartnerConfig).toMatchObject({
    maxPayout: 5000,
    taxAmountRanges: [{ from: 1, to: 0, type: 0, percent: 12.5 }],
  });
  expect(PartnerBasics).toMatchObject({ priceDecimals: 2, partnerCurrencies: ['EUR', 'USD'] });
  // One message for each wrong value: the text 'two', the null among the currencies and the text
  // 'all' among the ranges. The missing `to` and `type` fall back to 0 without a message.
  expect(logged).toHaveBeenCalledTimes(3);
});

// An unknown integration number reads as `terminal`, while a missing one means `both`. An unknown
// tax type falls back to `noTax`. That is why 99 for both leaves the integration off.
it.each([
  [{}, TaxIntegrationTypeEnum.both, TaxTypeEnum.noTax, false],
  [{ tax_type: 4 }, TaxIntegrationTypeEnum.both, TaxTypeEnum.stake, true],
  [{ tax_type: 4, tax_integration_type: 2 }, TaxIntegrationTypeEnum.terminal, TaxTypeEnum.stake, false],
  [{ tax_type: 99, tax_integration_type: 99 }, TaxIntegrationTypeEnum.terminal, TaxTypeEnum.noTax, false],
])('taxes by %o', (document, taxIntegrationType, taxType, isTaxIntegrationEnabled) => {
  PartnerConfig.setFromMap(document);
  expect(PartnerConfig).toMatchObject({ taxIntegrationType, taxType, isTaxIntegrationEnabled });
});

it('has one bet builder for football and another for the rest', () => {
  CMSConfig.setFromMap({ sportsbook: { betBuilder: { enabled: true } } });
  PartnerConfig.setFromMap({ bet_builder_enabled: true, bet_builder_ih_enabled: true });
  const builders = (sportId: number) => [
    PartnerConfig.isInHouseBetBuilderAvailableFor(sportId),
    PartnerConfig.isSportcastBetBuilderAvailableFor(sportId),
  ];
  expect(builders(1)).toEqual([true, false]);
  expect(builders(3)).toEqual([false, true]);
  // Without the content service's consent the outside builder is off, although the partner still
  // allows it. The in-house one doesn't cover sport 3, so neither is left.
  CMSConfig.setFromMap({});
  expect(builders(3)).toEqual([false, false]);
});

it.each([
  [
    'an inclusive list without the country',
    { country_restriction_type: 1, country_restrictions: [12] },
    false,
  ],
  ['an inclusive list with it', { country_restriction_type: 1, country_restrictions: [12, 56] }, true],
  ['an exclusive list with it', { country_restriction_type: 0, country_restrictions: [56] }, false],
  ['a list of unknown kind', { country_restriction_type: 7, country_restrictions: [12] }, true],
  ['no way to send a code', { verificaition_channel_types: [] }, false],
  ['the choice of the player', { sms_restrictions: [], allowed_confirm_types: [13] }, true],
  ['a choice that is not offered', { sms_restrictions: [], allowed_confirm_types: [] }, false],
])('asks for a code, or not, with %s', (_, document, expected) => {
  SessionManager.set('confirmation_types', [13]);
  // `document` comes last, so that a case replaces only the rules it names. Left as they are,
  // these rules ask for a code for action 13, since it is in `sms_restrictions`. The last two
  // cases empty that list, and so reach the player's own choice.
  PartnerConfig.setFromMap({ verificaition_channel_types: [1], sms_restrictions: [13], ...document });
  expect(PartnerConfig.isConfirmationRequired(13, 56)).toBe(expected);
});
