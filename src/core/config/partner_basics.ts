/*
 * Holds the partner's currencies and price decimals in one object that is refilled in place with
 * each partner document, and works out from it which currencies to offer, in general and at
 * registration.
 */
import { aText } from '../json';
import { partnerSettings } from './feature_settings';
import { currentFlavor } from './flavor';
import { aDecimalCount, flag, list, setting, text } from './settings';

/** Those of the partner's rules that every start needs. All others are in `PartnerConfig`, which can come later. */
export const PartnerBasics = partnerSettings({
  priceDecimals: setting('price_decimals', aDecimalCount, 2),
  currency: text('currency'),
  partnerCurrencies: list('supported_currencies', aText),
  regCurns: list('reg_curns', aText),
  supportsChildClient: flag('supports_child_client'),
  childClientDefaultCurrency: text('child_client_default_currency'),
});

/**
 * Filtered anew at each call, because the list changes with the document. The partner's order is
 * kept.
 */
export function supportedCurrencies(): string[] {
  const { hiddenCurrencies } = currentFlavor();
  return PartnerBasics.partnerCurrencies.filter((code) => !hiddenCurrencies.includes(code));
}

/**
 * A list in `reg_curns` is given as it stands. Only without one is the choice derived: of EUR and
 * USD, with USD as the child client's default, EUR is left.
 */
export function registrationCurrencies(): readonly string[] {
  const { regCurns, supportsChildClient, childClientDefaultCurrency } = PartnerBasics;
  if (regCurns.length) return regCurns;
  return supportsChildClient
    ? supportedCurrencies().filter((code) => code !== childClientDefaultCurrency)
    : supportedCurrencies();
}
