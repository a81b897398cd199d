import { knownEntry } from '@/account/user_model';
import { AccountSettings } from '@/core/config/account_settings';
import { PartnerConfig } from '@/core/config/partner_config';
import { aFlag, asFlag, asText, type JsonMap } from '@/core/json';
import { CountryEnum } from '@/values/countries';
import type { FormRows } from '../form_document';
import { type Form, type FormElement, makeSteps, mapForm } from '../form_element';
import { citizenshipOptions, countryOptions, withOptions } from '../options';
import { beginWithRecord } from '../phone_field';
import { defaultCountry } from './registration';

const SMS = 1;
const EMAIL = 2;

function verificationOf(value: string, channel: number, isEnabled: boolean, flag: unknown) {
  const isVerified = aFlag(flag);
  if (!value || !isEnabled || isVerified === undefined) return undefined;
  const canVerify = PartnerConfig.verificationChannelTypes.includes(channel);
  return isVerified || canVerify ? { isDone: isVerified, value } : undefined;
}

/**
 * The calling code stands apart, as in the registration: a player who writes their number as they know it would else save
 * somebody else's. Partners write the rules of this form for the whole number, as the profile has it.
 */
function startWithPhone(element: FormElement, profile: JsonMap): FormElement {
  const number = String(profile[element.item.name] ?? '');
  const home = CountryEnum.fromCountryCode(asText(profile.country_code).toLowerCase());
  const { isPhoneVerificationEnabled } = AccountSettings;
  const verification = verificationOf(number, SMS, isPhoneVerificationEnabled, profile.is_phone_verified);
  return { ...beginWithRecord(element, number, home), verification };
}

/** A country that the record doesn't have is a mere guess: the player has to be able to put it right. */
function startWithCountry(element: FormElement, known: string): FormElement {
  const options = countryOptions();
  const { item } = element;
  const value = known || item.value || (item.type === 'hidden' ? '' : (defaultCountry(options) ?? ''));
  const isOpen = !known && { readOnly: false, disabled: false };
  return { ...element, item: { ...item, options, ...isOpen }, value: value.toLowerCase() };
}

/** `profile` is the player's record as the back-end sends it: the form names its fields. */
function startWithProfile(element: FormElement, profile: JsonMap): FormElement {
  const { item } = element;
  if (item.type === 'phone') return startWithPhone(element, profile);
  if (item.name === 'country_code') return startWithCountry(element, asText(profile.country_code));
  const known = profile[item.name];
  if (!item.name || known === undefined || known === null) return element;
  const text = knownEntry(String(known));
  if (item.type === 'email') {
    const { isEmailVerificationEnabled } = AccountSettings;
    const verification = verificationOf(text, EMAIL, isEmailVerificationEnabled, profile.is_email_verified);
    return { ...element, value: text, verification };
  }
  return { ...element, value: typeof element.value === 'boolean' ? asFlag(known) : text };
}

/** Some players have joined without naming their citizenship, and choose it here. */
const withCountries = (element: FormElement): FormElement =>
  element.item.type === 'country' ? withOptions(element, citizenshipOptions) : element;

/** The form always has one step. Locked fields that the profile leaves empty are open. */
export const personalDetailsForm = (document: readonly FormRows[], profile: JsonMap): Form =>
  mapForm(makeSteps([document.flat(2)]), (element) => startWithProfile(withCountries(element), profile));
