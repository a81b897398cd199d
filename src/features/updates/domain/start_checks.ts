import { log } from '@/core/log';
import { MainNavigator } from '@/navigation/main_navigator';
import { AndroidInstalledAppsBridge } from '@/platform/installed_apps';
import { UpdatesEdition } from '../settings';
import { AppUpdateSystem, type UpdateStatusType } from '../shared/app_update_system';

/** Offers a newer version, then asks to remove older apps of the partner. */
export async function runStartChecks(): Promise<void> {
  const status = await new AppUpdateSystem().checkVersions().catch((error): UpdateStatusType => {
    log('updates', 'could not look for a newer version', error);
    return 'notNeedUpdate';
  });
  if (status === 'needUpdate') {
    await MainNavigator.replace('UpdatePageWrapper', { hasPop: false });
    return;
  }
  if (status === 'recommendUpdate' && AppUpdateSystem.remindMe) {
    const isWanted = await MainNavigator.showDialog(
      'NewVersionAvailableDialog',
      {},
      { isDismissible: false },
    );
    if (isWanted) await MainNavigator.replace('UpdatePageWrapper', { hasPop: true });
  }
  const packages: string[] = [];
  for (const name of UpdatesEdition.androidOldPackages) {
    if (await AndroidInstalledAppsBridge.isAppInstalled(name)) packages.push(name);
  }
  if (packages.length > 0) await MainNavigator.replace('OldAppDetected', { packages });
}
