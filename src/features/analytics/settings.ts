import { editionSettings } from '@/core/config/feature_settings';
import { text } from '@/core/config/settings';

/** Addresses that take reports. Without one, nothing is sent there. */
export const AnalyticsEdition = editionSettings({
  firebaseUrl: text('analitics.firebase.url'),
  appsflyerUrl: text('analitics.appsflyer.url'),
  appsflyerKey: text('analitics.appsflyer.key'),
});
