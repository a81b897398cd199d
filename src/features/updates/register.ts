import './rating/rate_app_provider';
import { lazyModule } from '@/components/icons/lazy_module';
import { LocalConfigRepository } from '@/core/config/config_repositories';
import { editionDocument } from '@/core/config/feature_settings';
import { locator } from '@/core/locator';
import { log } from '@/core/log';
import { onNewSession } from '@/core/orbel/new_session';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { pageStack } from '@/navigation/page_stack';
import { cookieNotice } from './domain/cookie_notice';
import { UpdatesEdition } from './settings';
import { isVersionGreaterThan } from './shared/version';

const HOUR_MS = 3_600_000;

const checks = lazyModule(() => import('./domain/start_checks'));

const isOlderThan = (version = '') => isVersionGreaterThan(version, import.meta.env.APP_VERSION);

let known = '';

/** Most starts need none of the checks. */
async function check(isStart: boolean): Promise<void> {
  const { versions, extraMessage, androidOldPackages } = UpdatesEdition;
  const told = JSON.stringify([versions, extraMessage]);
  if (told === known) return;
  known = told;
  const isOld = isOlderThan(versions.last) || isOlderThan(extraMessage?.whereLessThan);
  if (!isOld && !(isStart && (androidOldPackages.length > 0 || cookieNotice.isOwed()))) return;
  try {
    const { runStartChecks, mayGoOn } = await checks.load();
    await (isStart ? runStartChecks() : mayGoOn());
  } catch (error) {
    log('updates', 'the checks of the start have failed', error);
  }
}

void pageStack.mounted.then(() => {
  // The client starts with the file of the last visit. The newest one, which comes a moment later, may have ended
  // this version.
  editionDocument.addListener(() => void check(false));
  return check(true);
});

// Not by `performance.now()`, which stands still while a phone sleeps.
let lookedAt = Date.now();
// Phones keep a client for days without a new start, and this version may have been ended meanwhile.
onNewSession(OrbelSocket, () => {
  if (Math.abs(Date.now() - lookedAt) < HOUR_MS) return;
  lookedAt = Date.now();
  // At once: the last try may have failed a moment ago, while the phone was still without a network.
  void locator.get(LocalConfigRepository).readAnew(0);
});
