import { MainNavigator } from '@/navigation/main_navigator';
import { AndroidInstalledAppsBridge } from '@/platform/installed_apps';
import { UpdatesEdition } from '../settings';
import { AppUpdateSystem } from '../shared/app_update_system';

/** Offers a newer version, then asks to remove older apps of the partner. */
export async function runStartChecks(): Promise<void> {
  const system = new AppUpdateSystem();
  const status = await system.checkVersions();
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
