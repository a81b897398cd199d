/*
 * Shows a booking number with a button to copy it and, where bet sharing is on, one to share it.
 * Sharing also asks the service for a picture of the bets as soon as the dialog opens. `shared`
 * drives that part: undefined shows the spinner, an answer ends it, and an image in the answer is
 * drawn. The share button works in each of these states, as it can fall back to a plain link.
 */
import { useEffect, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Spinner } from '@/components/common/spinner';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { BetSettings } from '@/core/config/bet_settings';
import { copy } from '@/navigation/copy';
import { DialogFrame } from '@/navigation/dialog/dialog_frame';
import { MainNavigator } from '@/navigation/main_navigator';
import { useClose } from '@/navigation/route_context';
import { shareLink } from '@/navigation/share_link';
import type { BetItemModel } from '../domain/bet_item';
import styles from './booking_dialogs.module.css';
import { linkToBooking, type SharedBooking, shareBooking } from './share_booking';

const COPIED = 'ONE_CLICK_REGISTRATION_SUCCESS.COPIED';
/**
 * How long the check mark replaces the copy icon.
 */
const COPIED_MS = 3_000;

/** The number of a booking, to copy and to share, with a picture of the slip. */
export function BookingIdDialog({ bookingId, bets }: { bookingId: string; bets: readonly BetItemModel[] }) {
  const tr = useTr();
  const close = useClose();
  const [isCopied, setCopied] = useState(false);
  /** Undefined until the service has answered. */
  const [shared, setShared] = useState<SharedBooking | null>();
  // Runs again if `bets` is another array, even with equal content, so the caller should pass a
  // stable one.
  useEffect(() => {
    // With sharing off nothing is asked and `shared` stays undefined, which is why the spinner
    // tests the setting, too.
    if (BetSettings.betShareEnabled) void shareBooking(bookingId, bets).then(setShared);
  }, [bookingId, bets]);
  const copyId = async () => {
    // The check mark must not appear unless the number was really copied.
    if (!(await copy(bookingId, COPIED))) return;
    setCopied(true);
    setTimeout(() => setCopied(false), COPIED_MS);
  };
  const share = async () => {
    // Where the service makes no picture, the link to the slip alone is shared.
    const url = shared?.link ?? linkToBooking(bookingId);
    // There may be no link at all, neither from the service nor from the number alone.
    if (!url) return MainNavigator.showToast(tr('BOOKING.DIALOG.SHARE_ERROR'), { type: 'error' });
    await shareLink(url);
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
        <BlinkWell className={styles.icon} label={tr('BOOKING.DIALOG.COPY')} onTap={copyId}>
          <Icon name={isCopied ? 'check' : 'copy'} size={20} />
        </BlinkWell>
        {BetSettings.betShareEnabled && (
          <BlinkWell className={styles.icon} label={tr('BOOKING.DIALOG.SHARE')} onTap={share}>
            <Icon name="share" size={20} />
          </BlinkWell>
        )}
      </div>
      {shared?.image && (
        <img src={shared.image} alt={tr('COUPON.CHAPTERS.BETSLIP')} className={styles.picture} />
      )}
      {BetSettings.betShareEnabled && shared === undefined && (
        <div className={styles.waiting}>
          <Spinner size={24} />
        </div>
      )}
      <NorvoButton isWide style="secondary" text={tr('MESSAGES.OK_BUTTON.TITLE')} onTap={() => close()} />
    </DialogFrame>
  );
}
