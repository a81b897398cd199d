import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import {
  CmsConfigRepository,
  GeoApiConfigRepository,
  LocalConfigRepository,
  PageBuilderRepository,
} from '@/core/config/config_repositories';
import { LanguageSystem } from '@/core/language/language_system';
import { loadTranslations, showEnglishTexts } from '@/core/language/load_translations';
import { ValueNotifier } from '@/core/notifier';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { HiveService } from '@/core/storage/hive_service';
import { ThemeChangerProvider } from '@/theme/theme_changer_provider';
import { showTheme } from '@/theme/theme_gen';
import { configureBaseLocator } from './configure_locator';
import { locator } from './locator';

export type StartUpState = 'starting' | 'noConnection' | 'ready';

/** How far the client has come up. */
export const startUpState = new ValueNotifier<StartUpState>('starting');

const RETRY_MS = 3_000;

let wake = () => {};

/** Ends the pause before the next try: the player doesn't want to wait. */
export const tryAgain = (): void => wake();

export async function startUp(): Promise<void> {
  configureBaseLocator();
  await HiveService.init();
  while (!(await loadCriticalDependencies())) {
    await showEnglishTexts();
    startUpState.value = 'noConnection';
    await nextChance();
  }
  await secondStepInitialization();
  locator.startEager();
  startUpState.value = 'ready';
}

/** The documents that nothing works without. Stored copies serve where there are any. */
async function loadCriticalDependencies(): Promise<boolean> {
  if (!(await locator.get(LocalConfigRepository).getLocalConfig())) return false;
  const [settings, pageStyles] = await Promise.all([
    locator.get(CmsConfigRepository).getCmsConfig(),
    locator.get(PageBuilderRepository).getCssConfig(),
    locator.get(GeoApiConfigRepository).getGeoApiConfig(),
  ]);
  if (!settings) return false;
  locator.get(ThemeChangerProvider).setRemoteConfig(pageStyles);
  return true;
}

async function secondStepInitialization(): Promise<void> {
  void locator.get(CmsConfigRepository).getCmsLogosConfig();
  LanguageSystem.init();
  // The session is made while the first screen comes up.
  OrbelSocket.boot();
  const theme = locator.get(ThemeChangerProvider);
  theme.addListener(() => showTheme(theme.themeData));
  theme.init();
  await loadTranslations();
}

const nextChance = (): Promise<void> =>
  new Promise((resolve) => {
    wake = () => {
      stop();
      clearTimeout(timer);
      resolve();
    };
    const stop = AppLifecycle.onConnectivityChange(wake);
    const timer = setTimeout(wake, RETRY_MS);
  });
