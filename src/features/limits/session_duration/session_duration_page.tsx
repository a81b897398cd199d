/*
 * Lets the player pick one of three spans and saves it in minutes once they have confirmed. A pick
 * is held in `chosen`, apart from the value in force, and goes from the button through `ask` to
 * `save`. A successful save clears the pick and shows a toast; any other outcome is told to the
 * player and leaves the pick as it is.
 */
import { useState } from 'react';
import { hasSessionReminder, setSessionDuration } from '@/account/set_session_duration';
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Picks } from '@/components/fields/picks';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { TimeModel } from '@/core/time/time_model';
import { ForRecord } from '@/features/profile/shared/for_record';
import { agree } from '@/navigation/ask';
import { MainNavigator } from '@/navigation/main_navigator';
import { TabWithFoot } from '@/navigation/page/tab_with_foot';
import { tellOutcome } from '@/navigation/tell_outcome';
import { PolicySection } from '../policy_section';
import styles from './session_duration_page.module.css';

const TEXTS = 'USER.USER_PAGE.SESSION_DURATION';
const HAPTIC_MS = 20;
/**
 * `TimeModel.minutes` turns these into the values that are compared and saved: a day is 1440, a
 * week 10080.
 */
const OFFERED: readonly TimeModel[] = [
  { unit: 'days', value: 1 },
  { unit: 'weeks', value: 1 },
  { unit: 'months', value: 1 },
];

/** After how long at a stretch the player wants to be asked whether to stop. */
export const SessionDurationPage = () => (
  <ForRecord>
    <Duration />
  </ForRecord>
);

function Duration() {
  const tr = useTr();
  const user = useProviderItself(UserProvider);
  // What the picks fall back to while `chosen` is 0.
  const inForce = useProvider(UserProvider, ({ userModel }) => userModel.sessionDuration);
  /** 0 until the player chooses. */
  const [chosen, setChosen] = useReloaded('session_duration');
  const [isSaving, setIsSaving] = useState(false);

  const save = async (minutes: number) => {
    // Shows the button as loading until the outcome is known, and ends that before the player is
    // told.
    setIsSaving(true);
    const outcome = await setSessionDuration(OrbelSocket, user, minutes);
    setIsSaving(false);
    // The updater compares with the pick at that moment: if the player has picked another span
    // while this one was being saved, the newer pick stays.
    if (outcome.is === 'done') {
      // From now on the page shows what is in force, also when that is changed on another device.
      setChosen((now) => (now === minutes ? 0 : now));
      MainNavigator.showToast(tr('USER.USER_ALERTS.SETTINGS_UPDATED'), { type: 'success' });
    } else await tellOutcome(outcome, { title: tr('USER.USER_ALERTS.ERROR_TITLE') });
  };
  // The button saves only by way of this question. After a no, `chosen` is unchanged, so the
  // player can tap again without picking anew.
  const ask = async (minutes: number) => {
    // Safari has no `vibrate`.
    navigator.vibrate?.(HAPTIC_MS);
    const isSure = await agree(tr(`${TEXTS}.MODAL.TITLE`), {
      subTitle: tr(`${TEXTS}.MODAL.DESCRIPTION`),
      alertSystemActionsPosition: 'vertical',
      confirmButton: { title: tr(`${TEXTS}.MODAL.BUTTON.CONFIRM`), style: 'ok' },
      cancelButton: { title: tr('USER.USER_PAGE.TIME_OUT.MODAL.BUTTON.CANCEL'), style: 'ok' },
    });
    if (isSure) await save(minutes);
  };
  // With 1440 in force, picking 1440 leaves the button disabled, and so does a `chosen` of 0;
  // picking 10080 enables it.
  const isNew = chosen > 0 && chosen !== inForce;
  return (
    <TabWithFoot
      foot={
        <NorvoButton
          isWide
          style="neutral"
          text={tr('USER.USER_PAGE.TIME_OUT.OK_BUTTON')}
          isLoading={isSaving}
          isEnabled={isNew}
          onTap={() => ask(chosen)}
        />
      }
    >
      <PolicySection
        text={[tr(`${TEXTS}.POLICY`), hasSessionReminder && tr(`${TEXTS}.REMINDER`)]
          .filter(Boolean)
          .join(' ')}
      />
      <div className={styles.offered}>
        <Picks
          label={tr(`${TEXTS}.TITLE`)}
          items={OFFERED.map((time) => ({ value: TimeModel.minutes(time), title: TimeModel.text(time) }))}
          value={chosen || inForce}
          onChanged={setChosen}
        />
      </div>
    </TabWithFoot>
  );
}
