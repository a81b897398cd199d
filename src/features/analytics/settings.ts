import { editionSettings } from '@/core/config/feature_settings';
import { text } from '@/core/config/settings';

/** The addresses that take reports. A service without one gets none. */
export const AnalyticsEdition = editionSettings({
  firebaseUrl: text('analitics.firebase.url'),
  appsflyerUrl: text('analitics.appsflyer.url'),
  appsflyerKey: text('analitics.appsflyer.key'),
});
