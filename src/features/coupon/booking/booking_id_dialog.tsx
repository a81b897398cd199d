import { useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { CMSConfig } from '@/core/config/cms_config';
import { DialogFrame } from '@/navigation/dialog/dialog_frame';
import { MainNavigator } from '@/navigation/main_navigator';
import { useClose } from '@/navigation/route_context';
import styles from './booking_dialogs.module.css';

const COPIED_MS = 3_000;

/** Opens the slip with this booking, wherever it is sent. */
const linkTo = (id: string): string => {
  const { partnerHost } = CMSConfig;
  return `${partnerHost ? `https://m.${partnerHost}/` : `${location.origin}/`}?bookingId=${Number(id)}`;
};

/** The number of a booking, to copy and to share. */
export function BookingIdDialog({ bookingId }: { bookingId: string }) {
  const tr = useTr();
  const close = useClose();
  const [isCopied, setCopied] = useState(false);
  const copy = async (text: string) => {
    await navigator.clipboard.writeText(text);
    setCopied(true);
    setTimeout(() => setCopied(false), COPIED_MS);
  };
  const share = async () => {
    const url = linkTo(bookingId);
    // Where the device has no way to share, the link is at hand.
    if (!navigator.share) return copy(url);
    try {
      await navigator.share({ url });
    } catch (error) {
      const isCalledOff = error instanceof DOMException && error.name === 'AbortError';
      if (!isCalledOff) MainNavigator.showToast(tr('BOOKING.DIALOG.SHARE_ERROR'), { type: 'error' });
    }
  };
  return (
    <DialogFrame label={tr('BOOKING.ID.TITLE')} className={styles.dialog}>
      <Text as="h2" style="headingS16">
        {tr('BOOKING.ID.TITLE')}
      </Text>
      <div className={styles.id}>
        <Text style="headingS24" data-testid="booking_id">
          <bdi>{bookingId}</bdi>
        </Text>
        <BlinkWell className={styles.icon} label={tr('BOOKING.DIALOG.COPY')} onTap={() => copy(bookingId)}>
          <Icon name={isCopied ? 'check' : 'copy'} size={20} />
        </BlinkWell>
        {CMSConfig.betShareEnabled && (
          <BlinkWell className={styles.icon} label={tr('BOOKING.DIALOG.SHARE')} onTap={share}>
            <Icon name="share" size={20} />
          </BlinkWell>
        )}
      </div>
      <NorvoButton isWide style="secondary" text={tr('MESSAGES.OK_BUTTON.TITLE')} onTap={() => close()} />
    </DialogFrame>
  );
}
