/*
 * Reads the footer's settings from named keys, giving each a kind of reader, and hands them out as
 * one object.
 */
import { cmsSettings } from '@/core/config/feature_settings';
import { flag, list, recordOf, setting, text } from '@/core/config/settings';
import { aboveZero } from '@/core/json';

/**
 * Each entry of 'app.socialIcons' is read by this shape, the address from the nested key
 * 'url.default'.
 */
const SOCIAL_ICON = { network: text('network'), url: text('url.default') };

/**
 * The fallback year is worked out once, when this module is first evaluated.
 */
export const FooterSettings = cmsSettings({
  ageRestrictionLink: text('app.footer.ageRestrictionLink'),
  copyrightSince: setting('app.footer.copyrightSince', aboveZero, new Date().getFullYear()),
  isPaymentEnabledInFooter: flag('payment.enabledInFooter', true),
  showAgeRestriction: flag('app.footer.showAgeRestriction'),
  showAgeRestrictionMessage: flag('app.footer.showAgeRestrictionMessage'),
  socialIcons: list('app.socialIcons', recordOf(SOCIAL_ICON)),
});
