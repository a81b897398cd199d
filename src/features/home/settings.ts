/*
 * Holds the partner's switch for the verification banner, off unless set.
 */
import { cmsSettings } from '@/core/config/feature_settings';
import { flag } from '@/core/config/settings';

export const HomeSettings = cmsSettings({
  isVerificationCountdownEnabled: flag('app.header.verificationCountdown'),
});
