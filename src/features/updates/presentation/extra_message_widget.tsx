import { NorvoButton } from '@/components/buttons/norvo_button';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { DialogFrame } from '@/navigation/dialog/dialog_frame';
import { openLink } from '@/platform/open_link';
import styles from './updates.module.css';

const TEXTS = 'EXTRA_MESSAGE';

/** This client is at its end, and only leads to the partner's new app. */
export function ExtraMessageWidget({ url }: { url: string }) {
  const tr = useTr();
  return (
    <DialogFrame label={tr(`${TEXTS}.TITLE`)} className={styles.dialog}>
      <Text as="h2" style="headingB18">
        {tr(`${TEXTS}.TITLE`)}
      </Text>
      <Text as="p" style="bodyR14_20" color="textSoft">
        {tr(`${TEXTS}.DESCRIPTION`)}
      </Text>
      <NorvoButton isWide text={tr(`${TEXTS}.DOWNLOAD_BUTTON`)} onTap={() => openLink(url)} />
    </DialogFrame>
  );
}
