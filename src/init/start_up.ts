import { UserProvider } from '@/account/user_provider';
import { lazyModule } from '@/components/icons/lazy_module';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { CMSUrls } from '@/core/cms/cms_urls';
import { CMSConfig } from '@/core/config/cms_config';
import {
  CmsConfigRepository,
  GeoApiConfigRepository,
  LocalConfigRepository,
  PageBuilderRepository,
} from '@/core/config/config_repositories';
import { FormsConfigRepository } from '@/core/config/forms_config_repository';
import { afterFirstPrice } from '@/core/first_price';
import { askEarly } from '@/core/http/fetch_within';
import { MobileNetworkChecker } from '@/core/http/mobile_network_checker';
import { isEmpty } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { loadTranslations, showEnglishTexts } from '@/core/language/load_translations';
import { NetworkTranslationLoader } from '@/core/language/network_translation_loader';
import { hasTexts, translations } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { log } from '@/core/log';
import { ValueNotifier } from '@/core/notifier';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { HiveService } from '@/core/storage/hive_service';
import { until } from '@/core/until';
import { HomePageBuilderProvider } from '@/features/home/shared/home_page_provider';
import { browserHistory } from '@/navigation/browser_history';
import { pageStack } from '@/navigation/page_stack';
import { paletteFromJson } from '@/theme/app_colors_palette';
import { ThemeChangerProvider } from '@/theme/theme_changer_provider';
import { showTheme, type ThemeData, themeGen } from '@/theme/theme_gen';
import './first_file';
import { GrowingPause } from '@/values/growing_pause';
import { pause } from '@/values/pause';

/** `retrying`: the player has asked for another try, and waits for it. */
export type StartUpState = 'starting' | 'noConnection' | 'noService' | 'retrying' | 'ready';

/** How far the client has come up. */
export const startUpState = new ValueNotifier<StartUpState>('starting');

const RETRY_MS = 3_000;
/** Each try asks for five documents again. Who doesn't want to wait taps "Try again". */
const LONGEST_RETRY_MS = 15_000;
/** How long one try may take. With the wait for texts, nobody looks at a silent screen for more than 30 s. */
const TRY_MS = 25_000;
/**
 * How long the start waits for what it can do without, like the partner's colours or the player's country. Later starts
 * have them on the device, or take no time for them: some partners have no colours, and some networks block the country.
 */
const EXTRAS_MS = 4_000;

let wake = () => {};

/** Ends the pause before the next try: the player doesn't want to wait. */
export function tryAgain(): void {
  startUpState.value = 'retrying';
  wake();
}

/** Null when the work takes longer. What arrives later is kept for the next try or the next start. */
const within = <T>(ms: number, work: Promise<T>): Promise<T | null> => Promise.race([work, pause(ms, null)]);

export async function startUp(): Promise<void> {
  // Texts lie in a storage of their own, which takes its time to open.
  void NetworkTranslationLoader.hasCachedTranslations(LanguageSystem.guess());
  await HiveService.init();
  while (!(await tryToStart())) {
    // In a tunnel, browsers often still name a network.
    const [isConnected] = await Promise.all([MobileNetworkChecker.hasConnection(), showEnglishTexts()]);
    showTheme(firstTheme());
    startUpState.value = isConnected ? 'noService' : 'noConnection';
    await nextChance();
  }
  if (!hasTexts() && !(await MobileNetworkChecker.hasConnection())) {
    await Promise.race([until(translations, hasTexts), askForTexts()]);
  }
  startUpState.value = 'ready';
}

/** How often a line that is back is given time to bring texts, before the client does without. */
const TEXT_ROUNDS = 3;

/** For a line that has died while the first texts were on their way: nobody can read their names. */
async function askForTexts(): Promise<void> {
  for (let rounds = 0; !hasTexts() && rounds < TEXT_ROUNDS; ) {
    startUpState.value = 'noConnection';
    await nextChance();
    if (await MobileNetworkChecker.hasConnection()) rounds++;
    await loadTranslations();
  }
}

/** Until the partner's themes have come, the colours that the page began with. */
function firstTheme(): ThemeData {
  const { themes, themeData } = locator.get(ThemeChangerProvider);
  if (themes.size > 0) return themeData;
  const page = getComputedStyle(document.documentElement);
  const [b, hero] = ['--background', '--hero'].map((name) => page.getPropertyValue(name).trim());
  return themeGen(
    paletteFromJson({ b, header: b, menu: b, 'tab-navigation': b, hero, accent: hero, oc1: hero }),
  );
}

async function tryToStart(): Promise<boolean> {
  try {
    if (!(await within(TRY_MS, loadCriticalDependencies()))) return false;
    await secondStepInitialization();
    locator.startEager();
    return true;
  } catch (error) {
    log('startUp', 'the client could not start', error);
    return false;
  }
}

/** The documents that nothing works without. Stored copies serve where there are any. */
async function loadCriticalDependencies(): Promise<boolean> {
  if (!(await locator.get(LocalConfigRepository).getLocalConfig())) return false;
  OrbelSocket.prepare();
  const settingsArrive = locator.get(CmsConfigRepository).getCmsConfig();
  // Stored settings are in force at once. On a first visit there are none: texts and home page are asked for beside
  // them, in the language that is to be expected.
  const isFirstVisit = isEmpty(CMSConfig.availableLanguages);
  if (isFirstVisit) {
    const locale = LanguageSystem.guess();
    void NetworkTranslationLoader.load(locale);
    askEarly(CMSUrls.landingPage('homepage', LanguageSystem.getLongLangCodeForLocale(locale)));
  }
  const patience = isFirstVisit ? EXTRAS_MS : 0;
  const [settings, pageStyles] = await Promise.all([
    settingsArrive,
    within(patience, locator.get(PageBuilderRepository).getCssConfig()),
    within(patience, locator.get(GeoApiConfigRepository).getGeoApiConfig()),
    within(EXTRAS_MS, browserHistory.prepare()),
  ]);
  if (!settings) return false;
  locator.get(ThemeChangerProvider).setRemoteConfig(pageStyles);
  return true;
}

async function secondStepInitialization(): Promise<void> {
  void locator.get(CmsConfigRepository).getCmsLogosConfig();
  // The answer to this check also tells the time.
  void afterFirstPrice().then(MobileNetworkChecker.hasConnection);
  void afterFirstPrice()
    .then(async () => (await import('@/navigation/links/open_address')).loadLinks())
    .catch(() => {});
  LanguageSystem.init();
  // `UserProvider` comes before the first session: each session begins with restoring the login.
  const { isLoggedIn } = locator.get(UserProvider);
  // Features tell the player what becomes of their login, so they are waited for.
  if (isLoggedIn) await within(EXTRAS_MS, runFeatures());
  else {
    const lineIsFree = pageStack.mounted.then(afterFirstPrice);
    // The form is asked for ahead: on a slow line the login page would wait for it as long as for its code.
    void lineIsFree.then(() => new FormsConfigRepository().askAhead('login'));
    void lineIsFree.then(runFeatures);
  }
  // The home page's blocks are asked for beside the texts.
  locator.get(HomePageBuilderProvider);
  // The session is made while the first screen comes up.
  OrbelSocket.boot();
  const theme = locator.get(ThemeChangerProvider);
  theme.addListener(() => showTheme(theme.themeData));
  theme.init();
  await loadTranslations();
}

/** Features that protect players are among these: the code is asked for until it is there. */
const features = lazyModule(() => import('./running_features'));

async function runFeatures(): Promise<void> {
  await features.load();
  locator.startEager();
}

const pauses = new GrowingPause(RETRY_MS, LONGEST_RETRY_MS);

const nextChance = (): Promise<void> =>
  Promise.race([
    AppLifecycle.pauseOrNetwork(pauses.next()),
    new Promise<void>((resolve) => {
      wake = resolve;
    }),
  ]);
