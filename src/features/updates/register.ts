import './rating/rate_app_provider';
import { lazyModule } from '@/components/icons/lazy_module';
import { log } from '@/core/log';
import { pageStack } from '@/navigation/page_stack';
import { cookieNotice } from './domain/cookie_notice';
import { UpdatesEdition } from './settings';
import { isVersionGreaterThan } from './shared/version';

const message = lazyModule(() => import('./presentation/extra_message_widget'));

void pageStack.mounted.then(async () => {
  const isOlderThan = (version: string) => isVersionGreaterThan(version, import.meta.env.APP_VERSION);
  const { type, whereLessThan, url } = UpdatesEdition.extraMessage ?? {};
  // This message never closes: nothing else comes after it.
  if (type === 'download' && whereLessThan && url && isOlderThan(whereLessThan)) {
    return (await message.load()).showExtraMessage(url);
  }
  // Most starts need none of the checks.
  const hasNewer = isOlderThan(UpdatesEdition.versions.last);
  if (!hasNewer && UpdatesEdition.androidOldPackages.length === 0 && !cookieNotice.isOwed()) return;
  try {
    await (await import('./domain/start_checks')).runStartChecks();
  } catch (error) {
    log('updates', 'the checks of the start have failed', error);
  }
});
