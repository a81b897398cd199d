import { ValueNotifier } from '../notifier';
import { LanguageSystem, type LocaleKeys } from './language_system';
import { loadTranslations } from './load_translations';
import { NetworkTranslationLoader } from './network_translation_loader';

const isLoading = new ValueNotifier(false);

/** Changes the language of the running client. */
export const LanguageChangeHelper = {
  /** True while the player waits for the new texts. Half of the screen still speaks the old language then. */
  isLoading,

  /** `changeLanguage` tells the rest of the client: the settings, and the back-end by a new session. */
  async apply(changeLanguage: (locale: LocaleKeys) => void, locale: LocaleKeys): Promise<void> {
    isLoading.value = !(await NetworkTranslationLoader.hasCachedTranslations(locale));
    try {
      LanguageSystem.setCurrentLang(locale);
      changeLanguage(locale);
      await loadTranslations();
    } finally {
      isLoading.value = false;
    }
  },
};
