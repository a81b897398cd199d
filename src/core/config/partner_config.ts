/*
 * Turns the partner document into one long-lived object of plain settings, with getters and
 * methods that combine them with the session, the edition's configuration and the bet settings.
 * `setFromMap` only replaces the shared document; a listener then reads all settings again and
 * writes them into the same object. Getters work out their answer at each access, so they also
 * follow changes outside the document, such as another session currency.
 */
import { FOOTBALL } from '@/values/sport_ids';
import { aNumber, anInt, aText, type JsonMap } from '../json';
import { log } from '../log';
import { SessionManager } from '../session/session_manager';
import { SessionUserData } from '../session/session_user_data';
import { BetSettings } from './bet_settings';
import { Config } from './config';
import { partnerDocument } from './feature_settings';
import { CountryRestrictionTypes, TaxIntegrationTypeEnum, TaxTypeEnum } from './partner_enums';
import {
  aDecimalCount,
  flag,
  int,
  list,
  map,
  memberOf,
  number,
  type Reader,
  readSettings,
  recordOf,
  type SettingValues,
  setting,
} from './settings';
import { SmsRestrictionEnum } from './sms_restrictions';

/**
 * All four fall back to 0, so a range has no undefined fields: `{ from: 1, percent: 12.5 }` gets
 * `to` 0 and `type` 0.
 */
const TAX_AMOUNT_RANGE = {
  from: number('from'),
  to: number('to'),
  type: int('type'),
  percent: number('percent'),
};

export type TaxAmountRange = SettingValues<typeof TAX_AMOUNT_RANGE>;

/** Reads an unknown number as `terminal`. A missing value means `both`. */
const readTaxIntegration: Reader<TaxIntegrationTypeEnum> = (value, onWrong) =>
  memberOf(TaxIntegrationTypeEnum)(value, onWrong) ?? TaxIntegrationTypeEnum.terminal;

/**
 * Each key becomes a field of `PartnerConfig` and is written again with each document. So no key
 * may be named like a getter or method there: assigning to a getter without a setter throws, and a
 * method would be overwritten. Hence `minBetStakesByCurrency` beside the getter `minBetStakes`.
 */
const SETTINGS = {
  // Stakes and odds
  maxOddForMultipleBet: number('max_odd_for_multiple_bet'),
  maxPayout: number('max_payout'),
  minBetStakesByCurrency: map('min_bet_stakes', aNumber),
  minSubBetStakesByCurrency: map('min_sub_bet_stakes', aNumber),
  liveMaxStakeByCurrency: map('live_max_stake', aNumber),
  oddsRaisedPercent: number('odds_raised_percent'),
  counterOfferAvailable: flag('is_counter_offer_available'),
  priceRoundMethod: int('price_round_method', 1),
  multiplePriceDecimals: setting('multiple_price_decimals', aDecimalCount, 2),
  multiplePossiblewinRoundMethod: int('multiple_possiblewin_round_method', 1),
  outsideBetBuilderEnabled: flag('bet_builder_enabled'),
  inHouseBetBuilderEnabled: flag('bet_builder_ih_enabled'),
  excludeBoostedSelectionsFromBonuses: flag('exclude_boosted_selections_from_bonuses'),

  multiWalletCurrencies: list('mult_wallet_currencies', aText),

  // Confirmations and restrictions
  smsRestrictions: list('sms_restrictions', anInt),
  countryRestrictions: list('country_restrictions', anInt),
  countryRestrictionType: setting('country_restriction_type', memberOf(CountryRestrictionTypes), null),
  allowedConfirmTypes: list('allowed_confirm_types', anInt),
  verificationChannelTypes: list('verificaition_channel_types', anInt),

  // Bonuses and loyalty
  isFreespinClaimable: flag('is_freespin_claimable'),
  isUsingLoyaltyProgram: flag('is_using_loyalty_program'),

  // Taxes
  taxIntegrationType: setting('tax_integration_type', readTaxIntegration, TaxIntegrationTypeEnum.both),
  taxType: setting('tax_type', memberOf(TaxTypeEnum), TaxTypeEnum.noTax),
  taxPercent: number('tax_percent'),
  taxAmountRanges: list('tax_amount_ranges', recordOf(TAX_AMOUNT_RANGE)),
  taxSportIds: list('tax_sportIds', anInt),
  isBonusBetTaxed: flag('is_bonus_bet_taxed'),
};

/** A value of a wrong type costs its own setting, not the session. */
const readPartner = () =>
  readSettings(SETTINGS, partnerDocument.value, (problem) => log('PartnerConfig', problem));

/**
 * With `{ EUR: 0.5, USD: 1 }` a session in USD gets 1, and one in GBP gets 0. So 0 can also mean
 * that the document names no stake for the currency.
 */
const ofSessionCurrency = (stakes: Readonly<Record<string, number>>) => stakes[SessionUserData.currency] ?? 0;

/** Until a session says how to round, prices stay as they are. */
const UNROUNDED = { priceRoundMethod: 0, multiplePossiblewinRoundMethod: 0 };

/** The partner's rules for bets, taxes, wallets and confirmations. They come anew with every session. */
export const PartnerConfig = {
  ...readPartner(),
  ...(partnerDocument.version === 0 && UNROUNDED),

  // Sets the document that `PartnerBasics` reads too, so one call renews both objects through
  // their listeners.
  setFromMap(document: JsonMap): void {
    partnerDocument.value = document;
  },

  get minBetStakes(): number {
    return ofSessionCurrency(PartnerConfig.minBetStakesByCurrency);
  },
  get minSubBetStakes(): number {
    return ofSessionCurrency(PartnerConfig.minSubBetStakesByCurrency);
  },
  get liveMaxStake(): number {
    return ofSessionCurrency(PartnerConfig.liveMaxStakeByCurrency);
  },

  /** Whether players may ask for better odds: not where these could be no higher than the ones on offer. */
  get isCounterOfferAvailable(): boolean {
    return (
      Config.isCounterOfferEnabled &&
      PartnerConfig.counterOfferAvailable &&
      PartnerConfig.oddsRaisedPercent > 0
    );
  },
  // Needs both the partner's permission and the bet settings. The in-house builder below depends
  // on the partner's flag alone.
  get betBuilderEnabled(): boolean {
    return PartnerConfig.outsideBetBuilderEnabled && BetSettings.betBuilder.enabled;
  },
  isInHouseBetBuilderAvailableFor: (sportId: number): boolean =>
    PartnerConfig.inHouseBetBuilderEnabled && sportId === FOOTBALL,
  // Gives way to the in-house builder, so the two are never both available for one sport. Where
  // the in-house one is switched off, this one covers football as well.
  isSportcastBetBuilderAvailableFor: (sportId: number): boolean =>
    PartnerConfig.betBuilderEnabled && !PartnerConfig.isInHouseBetBuilderAvailableFor(sportId),

  // With tax type 4 and no integration type, which means `both`, this is true. An unknown
  // integration number reads as `terminal` and makes it false.
  get isTaxIntegrationEnabled(): boolean {
    return (
      PartnerConfig.taxIntegrationType !== TaxIntegrationTypeEnum.terminal &&
      PartnerConfig.taxType !== TaxTypeEnum.noTax
    );
  },

  // Looks at the partner's list alone. Country, channels and the player's choice count only in
  // `isConfirmationRequired`.
  get smsRestrictionsPasswordReset(): boolean {
    return PartnerConfig.smsRestrictions.includes(SmsRestrictionEnum.reset);
  },

  /** Whether an action, by its number, needs a one-time code from a player of this country. */
  isConfirmationRequired(restriction: number, userCountryId: number | undefined): boolean {
    const { countryRestrictions, countryRestrictionType, smsRestrictions, allowedConfirmTypes } =
      PartnerConfig;
    // The country can only waive the code, never demand it. For country 56 and the list [12], an
    // inclusive list ends here with false, while an exclusive one goes on to the checks below. An
    // unknown country, an empty list or a list of unknown kind waives nothing.
    if (userCountryId !== undefined && countryRestrictions.length) {
      const listed = countryRestrictions.includes(userCountryId);
      if (countryRestrictionType === CountryRestrictionTypes.inclusive && !listed) return false;
      if (countryRestrictionType === CountryRestrictionTypes.exclusive && listed) return false;
    }
    // Has to come before the lists below: otherwise a listed action would ask for a code with no
    // channel to send it.
    if (!PartnerConfig.verificationChannelTypes.length) return false;
    if (smsRestrictions.includes(restriction)) return true;
    // Beyond the partner's own list, players choose for themselves.
    const chosen = SessionManager.get('confirmation_types');
    // The player's choice counts only where the partner allows some type of confirmation. What the
    // session holds may not be a list, so that is checked before `includes`.
    return allowedConfirmTypes.length > 0 && Array.isArray(chosen) && chosen.includes(restriction);
  },
};

// Writes into the same object, so that importers keep a valid reference, and touches only the
// names in `SETTINGS`. `UNROUNDED` is not applied again: from the first document on, a missing
// `price_round_method` means 1, no longer 0.
partnerDocument.addListener(() => Object.assign(PartnerConfig, readPartner()));
