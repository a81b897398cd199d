/*
 * Puts the settings of the slip on one page: the quick bet switch, the predefined stakes and the
 * list of modes for changed odds. The mode is kept in `SettingsProvider`, where the bet builder
 * card reads it as well, so a choice here also changes which price moves are marked there.
 */
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { availableOddsChangeModes } from '@/core/preferences/change_modes';
import { SettingsProvider } from '@/core/preferences/settings_provider';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { QuickBetSwitcherWidget } from '../shared/quick_bet_widget';
import { PredefinedWidget } from '../stakes/predefined_widget';
import { ChoiceList } from './choice_list';
import styles from './coupon_settings_page.module.css';

/** The player's quick stakes, and which changes of the odds a bet accepts. */
export function CouponSettingsPage() {
  const tr = useTr();
  // Gives both the current code, which checks a choice, and the method that changes it.
  const settings = useProvider(SettingsProvider);
  // A tapped mode goes to the settings at once, with no button to save. The list hides its title
  // because the section above shows the same one, but still needs it as the name of the group.
  return (
    <Page appBar={<MainAppBar title={tr('SETTINGS.BETSLIP_SETTINGS.TITLE')} />}>
      <QuickBetSwitcherWidget />
      <section className={styles.section}>
        <Text as="h2" style="headingS16">
          {tr('SETTINGS.BETSLIP_SETTINGS.PREDEFINED_TITLE')}
        </Text>
        <Text as="p" style="bodyR13_16" color="textSoft">
          {tr('SETTINGS.BETSLIP_SETTINGS.PREDEFINED_DESCRIPTION')}
        </Text>
        <PredefinedWidget />
      </section>
      <section className={styles.section}>
        <Text as="h2" style="headingS16">
          {tr('SETTINGS.BET_ACCEPTED.TITLE')}
        </Text>
        <Text as="p" style="bodyR13_16" color="textSoft">
          {tr('SETTINGS.ODDS_CHANGES.INFO')}
        </Text>
      </section>
      <ChoiceList
        isTitleHidden
        title={tr('SETTINGS.BET_ACCEPTED.TITLE')}
        choices={availableOddsChangeModes.map(({ code, titleKey }) => ({ value: code, name: tr(titleKey) }))}
        chosen={settings.settings.oddsChangesCode}
        onChosen={(code) => settings.changeOddsChangesCode(code)}
      />
    </Page>
  );
}
