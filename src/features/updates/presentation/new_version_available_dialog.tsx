/*
 * Asks whether to take the newer version now, and lets the player turn off later reminders in the
 * same step. Both buttons go through `answer`, which stores the reminder choice and then closes
 * the dialog with the decision.
 */
import { useState } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { NorvoCheckboxListTile } from '@/components/fields/norvo_check_box';
import { useTr } from '@/components/use_tr';
import { MessageDialog } from '@/navigation/dialog/message_dialog';
import { useClose } from '@/navigation/route_context';
import { AppUpdateSystem } from '../domain/app_update_system';
import styles from './updates.module.css';

const TEXTS = 'NEW_VERSION_AVAILABLE.POPUP';

/** Closes with whether the player wants the newer version now. */
export function NewVersionAvailableDialog() {
  const tr = useTr();
  const close = useClose();
  // Holds the opposite of the checkbox, which asks not to be reminded: true here leaves the box
  // unticked.
  const [isReminded, setReminded] = useState(true);
  const answer = (isWanted: boolean) => {
    // Stored for a refusal and a consent alike, and not before a button is tapped: ticking the box
    // alone changes nothing.
    AppUpdateSystem.remindMe = isReminded;
    close(isWanted);
  };
  return (
    <MessageDialog title={tr(`${TEXTS}.TITLE`)} text={tr(`${TEXTS}.INFO`)}>
      <NorvoCheckboxListTile
        text={tr(`${TEXTS}.REMIND_ME_CHECKBOX_INFO`)}
        value={!isReminded}
        onChanged={(isOff) => setReminded(!isOff)}
      />
      <div className={styles.choice}>
        <NorvoButton style="quiet" text={tr(`${TEXTS}.DECLINE_BUTTON`)} onTap={() => answer(false)} />
        <NorvoButton style="secondary" text={tr(`${TEXTS}.CONFIRM_BUTTON`)} onTap={() => answer(true)} />
      </div>
    </MessageDialog>
  );
}
