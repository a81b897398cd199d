import { UserProvider } from '@/account/user_provider';
import { dropReports } from '@/core/analytic/main_analytic';
import { afterFirstPrice } from '@/core/first_price';
import { locator } from '@/core/locator';
import { log } from '@/core/log';
import { pageStack } from '@/navigation/page_stack';
import { pause } from '@/values/pause';
import { AnalyticsEdition } from './settings';

/** Players look at the first screen before they answer questions. */
const PAUSE_MS = 3_000;

async function start(): Promise<void> {
  // What players have done who left without an answer isn't for the next one to give away.
  locator.get(UserProvider).events.subscribe(({ type }) => type === 'loggedOut' && dropReports());
  await pageStack.mounted;
  await afterFirstPrice();
  if (!AnalyticsEdition.firebaseUrl && !AnalyticsEdition.appsflyerUrl) return;
  await pause(PAUSE_MS);
  await (await import('./shared/consent')).startWithConsent();
}

void start().catch((error) => log('analytics', 'nothing is reported', error));
