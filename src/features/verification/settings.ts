import { editionSettings } from '@/core/config/feature_settings';
import { text } from '@/core/config/settings';

export const VerificationEdition = editionSettings({
  /** The address of the identity service, if it isn't the usual one. */
  sumSubUrl: text('features.sum_sub.url'),
});
