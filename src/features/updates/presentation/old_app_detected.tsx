/*
 * Leads the player through removing older apps, one at a time. `findApp` picks the first listed
 * package that is still installed, the page shows its details, and after each uninstall the search
 * runs again from the start of the list. Once nothing is found, the logo is shown for a moment and
 * the main navigation follows. The state `app` carries all of this: 'loading', an app, or null for
 * the end.
 */
import { useCallback, useEffect, useState } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { AnimatedLogo } from '@/components/logo/animated_logo';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { CMSConfig } from '@/core/config/cms_config';
import { CMSLogosConfig } from '@/core/config/cms_logos_config';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import type { PageProps } from '@/navigation/pages';
import { useBackGuard } from '@/navigation/route_context';
import { type AppInfo, AndroidInstalledAppsBridge as apps } from '@/platform/installed_apps';
import styles from './updates.module.css';

const TEXTS = 'OLD_APP_DETECTED_DIALOG';
/** Stands for the client's name in the text until that is drawn in bold. No text has this character. */
const NAME = '\ue000';
const FAREWELL_MS = 1_500;

interface OldApp extends AppInfo {
  packageName: string;
}

/** The first app that is still there: one may have been removed meanwhile. */
async function findApp(packages: readonly string[]): Promise<OldApp | null> {
  for (const packageName of packages) {
    // Details are asked for only when the package is installed. If either answer is falsy, the
    // loop goes on to the next name.
    const info = (await apps.isAppInstalled(packageName)) && (await apps.getAppInfo(packageName));
    if (info) return { ...info, packageName };
  }
  return null;
}

/** Older apps of the partner, one after the other, until none is left. */
export function OldAppDetected({ packages }: PageProps<'OldAppDetected'>) {
  const tr = useTr();
  const [app, setApp] = useState<OldApp | 'loading' | null>('loading');
  // Refuses going back for as long as the page is shown, so the way out is through the end of the
  // list.
  useBackGuard(() => false);
  // A failing search counts as nothing found: the player then goes on to the main navigation
  // instead of being stuck here.
  const load = useCallback(async () => setApp(await findApp(packages).catch(() => null)), [packages]);
  useEffect(() => void load(), [load]);
  useEffect(() => {
    if (app !== null) return;
    // Gives the logo 1.5 seconds. The cleanup stops the timer if the page goes away sooner, so it
    // can't navigate from elsewhere.
    const timer = setTimeout(MainNavigator.mainNavigation, FAREWELL_MS);
    return () => clearTimeout(timer);
  }, [app]);

  // Nothing is drawn during the first search, so the farewell logo doesn't flash before an app is
  // found.
  if (app === 'loading') return null;
  if (!app) return <AnimatedLogo src={CMSLogosConfig.launcherScreen || '/icons/icon.svg'} />;
  const uninstall = async () => {
    await apps.uninstallApp(app.packageName);
    // Looks again instead of assuming success: an app that is still installed is simply shown once
    // more.
    await load();
  };
  // Splits the translated text around the placeholder. With N as the placeholder, "Get N or N now"
  // gives `before` "Get " and `after` [" or ", " now"]; the first name is drawn in bold, and
  // `join` puts further ones back as plain text.
  const [before = '', ...after] = tr(`${TEXTS}.DESCRIPTION`, { appName: NAME }).split(NAME);
  return (
    <Page
      foot={<NorvoButton isWide withWait text={tr(`${TEXTS}.UNINSTALL.BUTTON.TITLE`)} onTap={uninstall} />}
    >
      <div className={styles.page}>
        {app.icon && <img className={styles.icon} src={app.icon} alt="" />}
        <Text style="bodyM16" color="textSoft">
          {app.name}
        </Text>
        <Text style="bodyM16" color="textSoft">
          {app.versionName} ({app.versionCode})
        </Text>
        <Text as="h1" style="headingB18">
          {tr(`${TEXTS}.TITLE`)}
        </Text>
        {CMSConfig.siteName && (
          <Text as="p" style="bodyR14_20" color="textSoft">
            {before}
            <strong className={styles.name}>{CMSConfig.siteName}</strong>
            {after.join(CMSConfig.siteName)}
          </Text>
        )}
      </div>
    </Page>
  );
}
