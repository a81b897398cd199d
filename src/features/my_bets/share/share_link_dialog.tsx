/*
 * A dialog that offers a finished link in three ways: opened in a new tab, handed to the device's
 * share sheet where the browser has one, or copied. Sharing and copying close the dialog only when
 * their call reports success; otherwise it stays open, so the player can try again or choose
 * another way.
 */
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { copy } from '@/navigation/copy';
import { DialogFrame } from '@/navigation/dialog/dialog_frame';
import { useClose } from '@/navigation/route_context';
import { shareLink } from '@/navigation/share_link';
import styles from './share_link_dialog.module.css';

/** Shows the link, and waits for another tap: the device's share sheet opens only right after one. */
export function ShareLinkDialog({ link }: { link: string }) {
  const tr = useTr();
  const close = useClose();
  return (
    <DialogFrame label={tr('BOOKING.DIALOG.SHARE')} className={styles.dialog}>
      <Text as="h2" style="headingS16">
        {tr('BOOKING.DIALOG.SHARE')}
      </Text>
      <a href={link} target="_blank" rel="noopener noreferrer" className={styles.link}>
        <Text style="bodyR13_16" maxLines={2}>
          {link}
        </Text>
      </a>
      {'share' in navigator && (
        <NorvoButton
          isWide
          text={tr('BOOKING.DIALOG.SHARE')}
          onTap={async () => {
            // Nothing may be awaited before shareLink, or the browser may no longer count the tap
            // as its cause.
            if (await shareLink(link)) close();
          }}
        />
      )}
      <NorvoButton
        isWide
        style="secondary"
        text={tr('BOOKING.DIALOG.COPY')}
        onTap={async () => {
          if (await copy(link, 'ONE_CLICK_REGISTRATION_SUCCESS.COPIED')) close();
        }}
      />
      <NorvoButton isWide style="text" text={tr('NAVIGATION.CLOSE')} onTap={() => close()} />
    </DialogFrame>
  );
}
