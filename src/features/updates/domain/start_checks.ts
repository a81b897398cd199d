import { tr } from '@/core/language/tr';
import { log } from '@/core/log';
import { playerNumber } from '@/core/player';
import { MainNavigator } from '@/navigation/main_navigator';
import { pageStack } from '@/navigation/page_stack';
import { whenCalm } from '@/navigation/when_calm';
import { AndroidInstalledAppsBridge } from '@/platform/installed_apps';
import { pause } from '@/values/pause';
import { showExtraMessage } from '../presentation/extra_message_widget';
import { UpdatesEdition } from '../settings';
import { isVersionGreaterThan } from '../shared/version';
import { AppUpdateSystem, type UpdateStatusType } from './app_update_system';
import { cookieNotice } from './cookie_notice';

async function showCookieNotice(): Promise<void> {
  if (!cookieNotice.isOwed()) return;
  await MainNavigator.showAlert(tr('COOKIE_ALERT.TITLE'), {
    subTitle: tr('COOKIE_ALERT.SUB_TITLE'),
    confirmButton: {
      title: tr('COOKIE_ALERT.BUTTON_CONFIRM'),
      style: 'ok',
      onTap: cookieNotice.confirm,
    },
  });
}

const LOOK_MS = 500;
const REST_MS = 2_000;

/**
 * Whether the player has something unsaved, or a page of others in front. One in a main tab that they have left,
 * like poker, doesn't count: it goes on beneath.
 */
const isInTheMidst = () =>
  pageStack.hasUnsaved || document.querySelector('iframe:not([data-current="false"] *)') !== null;

/** Doesn't wait until the player is at rest: that can take long, and this version may take no more deposits. */
async function untilDone(): Promise<void> {
  while (isInTheMidst()) await pause(LOOK_MS);
}

/** Puts the update in the player's way. */
async function barTheWay(): Promise<void> {
  await untilDone();
  await MainNavigator.replace('UpdatePageWrapper', { hasPop: false });
}

/** Offers the newer version once the player is at rest: while the host was asked for it, they have gone on. */
async function offerNewerVersion(): Promise<void> {
  await whenCalm(REST_MS);
  const isWanted = await MainNavigator.showDialog('NewVersionAvailableDialog', {}, { isDismissible: false });
  if (isWanted) await MainNavigator.replace('UpdatePageWrapper', { hasPop: true });
}

/** Offers a newer version. False where this one may not be used any more. */
export async function mayGoOn(): Promise<boolean> {
  const { type, whereLessThan, url } = UpdatesEdition.extraMessage ?? {};
  const isAtEnd = isVersionGreaterThan(whereLessThan ?? '', import.meta.env.APP_VERSION);
  if (type === 'download' && url && isAtEnd) {
    await untilDone();
    // This message never closes: nothing else comes after it.
    showExtraMessage(url);
    return false;
  }
  const status = await new AppUpdateSystem().checkVersions().catch((error): UpdateStatusType => {
    log('updates', 'could not look for a newer version', error);
    return 'notNeedUpdate';
  });
  if (status === 'needUpdate') {
    void barTheWay();
    // The end of a login closes all pages, the update's too.
    playerNumber.addListener(barTheWay);
    return false;
  }
  if (status === 'recommendUpdate' && AppUpdateSystem.remindMe) void offerNewerVersion();
  return true;
}

/** Offers a newer version, asks to remove older apps of the partner, and tells of cookies. */
export async function runStartChecks(): Promise<void> {
  if (!(await mayGoOn())) return;
  const packages: string[] = [];
  for (const name of UpdatesEdition.androidOldPackages) {
    if (await AndroidInstalledAppsBridge.isAppInstalled(name)) packages.push(name);
  }
  if (packages.length > 0) await MainNavigator.replace('OldAppDetected', { packages });
  else await showCookieNotice();
}
