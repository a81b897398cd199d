import { useState } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { NorvoCheckboxListTile } from '@/components/fields/norvo_check_box';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { DialogFrame } from '@/navigation/dialog/dialog_frame';
import { useClose } from '@/navigation/route_context';
import { AppUpdateSystem } from '../shared/app_update_system';
import styles from './updates.module.css';

const TEXTS = 'NEW_VERSION_AVAILABLE.POPUP';

/** Closes with whether the player wants the newer version now. */
export function NewVersionAvailableDialog() {
  const tr = useTr();
  const close = useClose();
  const [isReminded, setReminded] = useState(true);
  const answer = (isWanted: boolean) => {
    AppUpdateSystem.remindMe = isReminded;
    close(isWanted);
  };
  return (
    <DialogFrame label={tr(`${TEXTS}.TITLE`)} className={styles.dialog}>
      <Text as="h2" style="headingB18">
        {tr(`${TEXTS}.TITLE`)}
      </Text>
      <Text as="p" style="bodyR14_20" color="textSoft">
        {tr(`${TEXTS}.INFO`)}
      </Text>
      <NorvoCheckboxListTile
        text={tr(`${TEXTS}.REMIND_ME_CHECKBOX_INFO`)}
        value={!isReminded}
        onChanged={(isOff) => setReminded(!isOff)}
      />
      <div className={styles.choice}>
        <NorvoButton style="quiet" text={tr(`${TEXTS}.DECLINE_BUTTON`)} onTap={() => answer(false)} />
        <NorvoButton style="secondary" text={tr(`${TEXTS}.CONFIRM_BUTTON`)} onTap={() => answer(true)} />
      </div>
    </DialogFrame>
  );
}
