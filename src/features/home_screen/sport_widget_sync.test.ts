// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { Config } from '@/core/config/config';
import type { JsonMap } from '@/core/json';
import { LanguageSystem, type LocaleKeys } from '@/core/language/language_system';
import { NetworkTranslationLoader } from '@/core/language/network_translation_loader';
import { setTranslations } from '@/core/language/tr';
import type { SportWidgetConfig } from '@/platform/home_screen_panel';
import { keepPanelUpToDate } from './sport_widget_sync';

// Walks through one start and three changes of language, with the order in which the texts arrive
// decided by hand. Only two messages may reach the panel: one without texts at the start, and one
// in Arabic.
it('tells the panel where to ask at once, and then speaks the language chosen last', async () => {
  const told: SportWidgetConfig[] = [];
  globalThis.sportPanel = { updateOrbelConfig: (config) => void told.push(config) };
  Config.updateConfig({ orbel: { urls: ['wss://a.example'] } });
  CMSConfig.setFromMap({
    app: { availableLanguages: { eng: { order: 1 }, ger: { order: 2 }, arb: { order: 3 } } },
  });
  LanguageSystem.init();
  // Each load hangs until its resolver is called from here. A second load of the same language
  // would replace the first resolver.
  const arrive = new Map<LocaleKeys, (texts: JsonMap) => void>();
  vi.spyOn(NetworkTranslationLoader, 'load').mockImplementation(
    (locale) => new Promise((resolve) => arrive.set(locale, resolve)),
  );

  await keepPanelUpToDate();
  expect(told).toEqual([{ orbelUrls: ['wss://a.example'], partnerId: 4, language: 'eng' }]);
  // Arabic is announced twice: the second time `schedule` finds it already the newest and starts
  // no further load.
  for (const locale of ['de_DE', 'ar_AE', 'ar_AE']) {
    LanguageSystem.setCurrentLang(locale);
    setTranslations(new Map(), 'en');
  }
  arrive.get('ar_AE' as LocaleKeys)?.({
    'NETWORK_ERROR_PAGE.TITLE': 'NETWORK_ERROR_PAGE.TITLE',
    'SPORT.EMPTY_LIST_GAME.SUBTITLE_SHORT': 'لا مباريات.',
  });
  // These texts come late, in a language that the player has left.
  arrive.get('de_DE' as LocaleKeys)?.({});
  await vi.waitFor(() => expect(told).toHaveLength(2));
  // Gives a message from the late German texts another turn to show up; it would be a third entry
  // and fail the comparison below.
  await Promise.resolve();
  expect(told.slice(1)).toEqual([
    expect.objectContaining({
      language: 'arb',
      uiStrings: {
        popular_title: 'Popular Matches',
        no_match: 'لا مباريات.',
        offline: 'No Internet Connection',
        updated_ago: 'Updated at %s',
      },
    }),
  ]);
});
