export interface AppInfo {
  name: string;
  /** The address of a picture, empty for none. */
  icon: string;
  versionName: string;
  versionCode: number;
}

interface InstalledApps {
  isAppInstalled(packageName: string): Promise<boolean>;
  getAppInfo(packageName: string): Promise<AppInfo | null>;
  /** True once the app is gone. */
  uninstallApp(packageName: string): Promise<boolean>;
}

declare global {
  /** An app around the client brings it along. */
  var installedApps: InstalledApps | undefined;
}

/** Finds no apps in a mere browser, which tells nothing of them. */
export const AndroidInstalledAppsBridge: InstalledApps = {
  isAppInstalled: async (name) => (await globalThis.installedApps?.isAppInstalled(name)) ?? false,
  getAppInfo: async (name) => (await globalThis.installedApps?.getAppInfo(name)) ?? null,
  uninstallApp: async (name) => (await globalThis.installedApps?.uninstallApp(name)) ?? false,
};
