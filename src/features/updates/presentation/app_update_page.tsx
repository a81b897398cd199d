/*
 * Shows the reminder switch and, below it, the outcome of a version check that starts when the
 * page opens. The check's result drives what is drawn: a spinner, an error with a retry, a line
 * saying there is nothing newer, or the newer version with a button. The button hands over to
 * `UpdatePageWrapper`, which does the installing. The switch works on its own and doesn't wait for
 * the check.
 */
import { useEffect, useState } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { DividerWidget } from '@/components/common/divider_widget';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { Spinner } from '@/components/common/spinner';
import { CustomSwitchWidget } from '@/components/switchers/custom_switch_widget';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { CMSLogosConfig } from '@/core/config/cms_logos_config';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { AppUpdateSystem, type UpdateStatusType } from '../domain/app_update_system';
import { UpdatesEdition } from '../settings';
import styles from './updates.module.css';

const TEXTS = 'SETTINGS.UPDATE_PAGE';

/** Whether there is a newer version, and whether the start offers one. */
export function AppUpdatePage() {
  const tr = useTr();
  // The setting lives outside React, so a copy is kept here to redraw the switch. Both have to be
  // written together, as `onChanged` does.
  const [isReminded, setReminded] = useState(AppUpdateSystem.remindMe);
  return (
    <Page appBar={<MainAppBar title={tr(`${TEXTS}.TITLE`)} />}>
      <div className={styles.settings}>
        <CustomSwitchWidget
          title={tr(`${TEXTS}.REMIND_ME_CHACK_TITLE`)}
          value={isReminded}
          onChanged={(isOn) => {
            AppUpdateSystem.remindMe = isOn;
            setReminded(isOn);
          }}
        />
        <Version />
      </div>
    </Page>
  );
}

function Version() {
  const tr = useTr();
  const [status, setStatus] = useState<UpdateStatusType | 'loading' | 'error'>('loading');
  // Serves the first look as well as the retry button. Going back to 'loading' first takes the
  // error away while the new check runs.
  const check = () => {
    setStatus('loading');
    // The second handler turns a rejected check into 'error'; without it the spinner would stay
    // for good.
    return new AppUpdateSystem().checkVersions().then(setStatus, () => setStatus('error'));
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each visit
  useEffect(() => void check(), []);

  if (status === 'loading') return <Spinner size={32} className={styles.wait} />;
  if (status === 'error') return <ErrorPageStateDisplay title={tr('DEFUALT_ERRORS.TITLE')} onRetry={check} />;
  if (status === 'notNeedUpdate') {
    return (
      <Text as="p" style="bodyR14_20" color="textSoft" role="status">
        {tr(`${TEXTS}.NO_UPDATE_YET_DESCRIPTION`)}
      </Text>
    );
  }
  // Takes the place of this page instead of going on top of it. 'recommendUpdate' gives `hasPop:
  // true`, so the player may still leave; 'needUpdate' gives false, and the next page holds them.
  const update = () => MainNavigator.replace('UpdatePageWrapper', { hasPop: status === 'recommendUpdate' });
  return (
    <>
      <div className={styles.version}>
        <img className={styles.logo} src={CMSLogosConfig.logo || '/icons/icon.svg'} alt="" />
        <Text style="headingS16">
          {tr(`${TEXTS}.APP_UPDATE_SYSTEM.VERSION`, { version: UpdatesEdition.versions.last })}
        </Text>
      </div>
      <Text as="p" style="bodyR14_20" color="textSoft">
        {tr(`${TEXTS}.UPDATE_DESCRIPTION`)}
      </Text>
      <DividerWidget />
      <NorvoButton isWide style="secondary" text={tr(`${TEXTS}.UPDATE_BUTTON`)} onTap={update} />
    </>
  );
}
