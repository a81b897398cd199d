import { Config } from '@/core/config/config';
import { LanguageSystem, type LocaleKeys } from '@/core/language/language_system';
import { NetworkTranslationLoader } from '@/core/language/network_translation_loader';
import { translations } from '@/core/language/tr';
import { log } from '@/core/log';
import { Store } from '@/core/storage/store';
import { SportWidgetBridge } from '@/platform/home_screen_panel';

/** The panel's texts by its own names: the key of each text, and what stands in for it. The panel fills in "%s". */
const UI_STRINGS = {
  popular_title: ['SPORT.PRE_MATCH.HIGHLIGHTS.POPULAR_MATCHES.TITLE', 'Popular Matches'],
  no_match: ['SPORT.EMPTY_LIST_GAME.SUBTITLE_SHORT', 'There are currently no events.'],
  offline: ['NETWORK_ERROR_PAGE.TITLE', 'No Internet Connection'],
  updated_ago: ['SPORT.WIDGET.UPDATED_AGO', 'Updated at %s'],
} as const;

/** Services hand out the key of a text that they lack, or that of another one. Some scripts have no small letters. */
const isWritten = (text: unknown): text is string =>
  typeof text === 'string' && text !== '' && (!text.includes('.') || /[\p{Ll}\p{Lo}]/u.test(text));

export async function collectFromNetwork(locale: LocaleKeys): Promise<Record<string, string>> {
  const texts = await NetworkTranslationLoader.load(locale).catch(() => ({}) as Record<string, unknown>);
  return Object.fromEntries(
    Object.entries(UI_STRINGS).map(([name, [key, fallback]]) => {
      const text = texts[key];
      return [name, isWritten(text) ? text : fallback];
    }),
  );
}

/** The language that the panel was told of last, or is about to be. */
let newest: LocaleKeys | undefined;

async function sync(locale?: LocaleKeys): Promise<void> {
  const uiStrings = locale && (await collectFromNetwork(locale));
  // Texts can come late, and in the meantime the player has chosen another language.
  if (locale !== newest || !Config.orbelUrls.length) return;
  const deviceFingerprint = Store.get('session_uid', '');
  await SportWidgetBridge.updateOrbelConfig({
    orbelUrls: Config.orbelUrls,
    partnerId: Config.partnerId,
    language: LanguageSystem.getLangCode('long'),
    ...(deviceFingerprint && { deviceFingerprint }),
    ...(uiStrings && { uiStrings }),
  });
}

function schedule(): void {
  const locale = LanguageSystem.getCurrentLang();
  if (locale === newest) return;
  newest = locale;
  sync(locale).catch((error) => log('home screen', 'the panel keeps its former language', error));
}

/** Tells the panel where to ask at once, and what to call things as soon as that is known. */
export async function keepPanelUpToDate(): Promise<void> {
  translations.addListener(schedule);
  await sync();
  schedule();
}
