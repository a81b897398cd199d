import { pause } from '@/values/pause';
import { AppLifecycle } from '../app_state/app_lifecycle';
import { isMap, type JsonMap } from '../json';
import { log } from '../log';
import { prepareDates } from '../time/prepare_dates';
import { wordsOf } from '../words';
import { LanguageSystem, type LocaleKeys } from './language_system';
import { NetworkTranslationLoader } from './network_translation_loader';
import { fallBackToEnglish, setTranslations } from './tr';

const PATIENCE_MS = 5_000;
const RETRY_MS = 30_000;

/** The language whose own texts are on screen. */
let shown: LocaleKeys | undefined;

/** Puts texts on screen: those of the player's language, or English ones until they arrive. */
export async function loadTranslations(): Promise<void> {
  await Promise.race([showOwnTexts(), pause(PATIENCE_MS)]);
  if (shown !== LanguageSystem.getCurrentLang()) await showEnglishTexts();
}

async function showOwnTexts(): Promise<void> {
  const locale = LanguageSystem.getCurrentLang();
  const [document, hasDateNames] = await Promise.all([
    NetworkTranslationLoader.load(locale),
    prepareDates(LanguageSystem.getIntlCode()),
  ]);
  const texts = new Map(readTexts(document));
  // The player may have chosen another language since.
  if (locale !== LanguageSystem.getCurrentLang()) return;
  if (!texts.size) return tryAgainLater();
  shown = locale;
  setTranslations(texts, LanguageSystem.getIntlCode(), LanguageSystem.isRTLLocale());
  if (!hasDateNames) tryAgainLater();
}

const tryAgainLater = (): void => void AppLifecycle.pauseOrNetwork(RETRY_MS).then(showOwnTexts);

/**
 * Puts English texts on screen: the last resort, also for what has to be said before any language is known. Where they
 * can't be had, the texts on screen stay: players can read those of their last language, but no keys.
 */
export async function showEnglishTexts(): Promise<void> {
  const show = (isThere: boolean) => {
    if (!isThere || shown === LanguageSystem.getCurrentLang()) return;
    shown = undefined;
    setTranslations(new Map(), 'en', LanguageSystem.isRTLLocale());
  };
  // English texts show whenever they come, but the start doesn't wait for that.
  await Promise.race([fallBackToEnglish().then(show), pause(PATIENCE_MS)]);
}

/** Texts can lie in groups. The names on the way to a text, joined by points, are its key. */
function* readTexts(group: JsonMap, path = ''): Generator<[string, string]> {
  for (const [name, value] of Object.entries(group)) {
    if (isMap(value)) yield* readTexts(value, `${path}${name}.`);
    else if (typeof value === 'string') yield [path + name, wordsOf(value)];
    else log('loadTranslations', `${path}${name} is no text`);
  }
}
