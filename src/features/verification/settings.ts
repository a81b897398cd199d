import { editionSettings } from '@/core/config/feature_settings';
import { text } from '@/core/config/settings';

export const VerificationEdition = editionSettings({
  /** Of the identity service, if it isn't its own usual one. */
  sumSubUrl: text('features.sum_sub.url'),
});
