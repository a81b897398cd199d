/*
 * Shows the settings as tiles in sections, each with its current value and a tap that opens a
 * sheet or another page. The values come from providers that the page listens to, so a change made
 * in a sheet comes back here as a new render. Tiles that would offer no real choice, or that don't
 * apply to this player or partner, are left out.
 */
import { UserProvider } from '@/account/user_provider';
import { useNotifier, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { Config } from '@/core/config/config';
import { SettingsProvider } from '@/core/preferences/settings_provider';
import { TimeFormatEnum } from '@/core/time/time_format';
import { consent } from '@/features/analytics/shared/consent';
import { Account } from '@/features/profile/shared/account';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { ThemeChangerProvider } from '@/theme/theme_changer_provider';
import { themeTitle } from '@/theme/theme_title';
import { OddsFormat } from '@/values/odds_format';
import {
  chooseLanguage,
  chooseOddsFormat,
  chooseTimeFormat,
  LanguageFlag,
  languageTitle,
  timeFormatTitle,
} from './choices';
import styles from './settings_page.module.css';
import { SettingsValue, TilesSection } from './tiles';

/** How the client looks and speaks on this device. Each change shows at once, everywhere. */
export function SettingsPage() {
  const tr = useTr();
  // These settings hold the language, the time format and the odds format that the tiles below
  // show.
  const { settings } = useProvider(SettingsProvider);
  // The theme tile appears only with more than one theme, as a single one leaves nothing to
  // choose.
  const { themes, selectedThemeKey } = useProvider(ThemeChangerProvider);
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  // The account is asked only for a player who is logged in. Both names are keys in
  // `accountPages`, so a page renamed there has to be renamed here.
  const canNotify = isLoggedIn && Account.has('profile', 'notifications-settings');
  // This decides only between the texts for on and off. Whether the tile is there at all depends
  // on `consent.isOffered`.
  const isCounted = useNotifier(consent, (own) => own.isAllowed);
  // `chooseLanguage()` is called during the render because it returns the tap handler, or
  // undefined. `chooseTimeFormat` and `chooseOddsFormat` are handlers themselves and are passed
  // uncalled: with brackets they would open their sheets while the page renders. Titles are passed
  // as keys, which the tiles translate, but a `value` is shown as it is and has to be translated
  // here.
  return (
    <Page appBar={<MainAppBar title={tr('SETTINGS.TITLE')} />}>
      <div className={styles.sections}>
        <TilesSection title="SETTINGS.LANGUAGE.AND.TIME">
          <SettingsValue
            title="SETTINGS.LANGUAGE.TITLE"
            value={tr(languageTitle(settings.language))}
            // Who has chosen a language by mistake can't read which of the settings is the language.
            picture={<LanguageFlag locale={settings.language} size={20} />}
            onTap={chooseLanguage()}
          />
          <SettingsValue
            title="SETTINGS.TIME.TITLE"
            value={tr(timeFormatTitle(settings.timeFormatCode === TimeFormatEnum.hours_24))}
            onTap={chooseTimeFormat}
          />
        </TilesSection>
        {Config.isSportEnabled && (
          <TilesSection title="SETTINGS.SECTION.ODDS_SETTINGS">
            <SettingsValue
              title="SETTINGS.ODDS_FORMAT.TITLE"
              value={tr(OddsFormat.fromCode(settings.oddsFormatCode).titleKey)}
              onTap={chooseOddsFormat}
            />
            <SettingsValue
              title="SETTINGS.BETSLIP_SETTINGS.TITLE"
              onTap={() => MainNavigator.push('CouponSettingsPage')}
            />
          </TilesSection>
        )}
        <TilesSection title="SETTINGS.AND.UPDATES">
          {themes.size > 1 && (
            <SettingsValue
              title="SETTINGS.THEME.TITLE"
              value={tr(themeTitle(selectedThemeKey))}
              onTap={() => MainNavigator.push('ThemeSettings')}
            />
          )}
          {canNotify && (
            <SettingsValue
              title="USER.USER_PAGE.NOTIFICATIONS_SETTINGS.TITLE"
              onTap={() => Account.open('notifications-settings')}
            />
          )}
          {consent.isOffered && (
            <SettingsValue
              title="ANALYTICS.SETTING.TITLE"
              value={tr(isCounted ? 'ANALYTICS.SETTING.ON' : 'ANALYTICS.SETTING.OFF')}
              onTap={consent.ask}
            />
          )}
          <SettingsValue title="SETTINGS.APPUPDATE.TITLE" onTap={() => MainNavigator.push('AppUpdatePage')} />
        </TilesSection>
      </div>
    </Page>
  );
}
