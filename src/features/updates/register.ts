import { Config } from '@/core/config/config';
import { log } from '@/core/log';
import { pageStack } from '@/navigation/page_stack';
import { isVersionGreaterThan } from './shared/version';

void pageStack.mounted.then(async () => {
  const isOld = isVersionGreaterThan(Config.UPDATE_VERSIONS.LAST, import.meta.env.APP_VERSION);
  // Most starts need none of it.
  if (!isOld && Config.androidOldPackages.length === 0) return;
  try {
    await (await import('./domain/start_checks')).runStartChecks();
  } catch (error) {
    log('updates', 'the checks of the start have failed', error);
  }
});
