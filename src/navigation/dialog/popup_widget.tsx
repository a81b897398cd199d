/*
 * Draws one message in a dialog frame, as a picture, as foreign HTML or as plain text with links.
 * `readPopupContent` picks the form, and just the matching branch is drawn above the button and
 * the optional checkbox. Taps on links and on a linked picture come together in `follow`, which
 * closes the pop-up and opens the address. The button closes with the result `'button'` and the
 * cross with none, so the two ways out can be told apart.
 */
import { useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { CustomLinkify } from '@/components/common/custom_linkify';
import { ForeignHtml } from '@/components/common/foreign_html';
import { NorvoCheckboxListTile } from '@/components/fields/norvo_check_box';
import { Icon } from '@/components/icons/icon';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { openAddress } from '../links/open_address';
import { useClose } from '../route_context';
import { DialogFrame } from './dialog_frame';
import { linkPictures, readPopupContent } from './popup_content';
import styles from './popup_widget.module.css';

export interface PopupWidgetProps {
  title?: string;
  /** The address of a picture, HTML or plain text. */
  content: string;
  /** Opens when a picture is tapped. */
  link?: string;
  /**
   * Left out, it counts as true: a caller has to pass `false` to hide the checkbox.
   */
  isCheckboxVisible?: boolean;
  /**
   * Gets the new state at each change, so unticking is told as well.
   */
  onCheckboxChange?: (value: boolean) => void;
  /**
   * Runs before the pop-up is closed.
   */
  onButton?: () => void;
  /** Called when the pop-up closes, but not by its button: by the cross, a swipe or a key. */
  onClose?: () => void;
}

/** A message from the content service. Open it by `MainNavigator.showPopup`. */
export function PopupWidget({
  title = '',
  content,
  link,
  isCheckboxVisible = true,
  onCheckboxChange,
  onButton,
}: Omit<PopupWidgetProps, 'onClose'>) {
  const tr = useTr();
  const close = useClose();
  const [isChecked, setChecked] = useState(false);
  // Read anew at each render, also when the checkbox changes. That is harmless, as the result
  // depends on `content` alone.
  const { type, value } = readPopupContent(content);
  const label = title || tr('NAVIGATION.MESSAGE');

  // Closes without a result, so leaving by a link doesn't pass for leaving by the button.
  const follow = (address: string) => {
    close();
    void openAddress(address);
  };
  // The `finally` closes the pop-up even when `onButton` throws; the error still goes on to
  // whoever called.
  const leaveByButton = () => {
    try {
      onButton?.();
    } finally {
      close('button');
    }
  };
  const check = (next: boolean) => {
    setChecked(next);
    onCheckboxChange?.(next);
  };

  // An HTML message gets its pictures wrapped in links first, so that a tap on one arrives at
  // `follow` through `onLink`, as a tap on a lone picture does through `onTap`.
  return (
    <DialogFrame label={label} className={styles.popup} data-testid={`MainNavigator_PopupWidget_${title}`}>
      {type === 'image' && (
        <PopupPicture src={value} label={label} onTap={link ? () => follow(link) : undefined} />
      )}
      <div className={styles.body}>
        {title && (
          <Text as="h2" style="headingS24" maxLines={6} dir="auto">
            {title}
          </Text>
        )}
        {type === 'html' && (
          <ForeignHtml
            html={link ? linkPictures(value, link) : value}
            className={styles.text}
            onLink={follow}
          />
        )}
        {type === 'plainText' && (
          <Text
            as="p"
            style="bodyR12_16"
            color="textSoft"
            className={`${styles.text} ${styles.plain}`}
            dir="auto"
          >
            <CustomLinkify text={value} onLink={follow} />
          </Text>
        )}
        <div className={styles.button} data-testid="PopupWidget_DIALOG_ALERT_BUTTON">
          <NorvoButton
            text={tr('MESSAGES.DIALOG_ALERT_BUTTON')}
            style="secondary"
            isWide
            onTap={leaveByButton}
          />
        </div>
        {isCheckboxVisible && (
          <NorvoCheckboxListTile text={tr('MESSAGES.POPUP.CHECKBOX')} value={isChecked} onChanged={check} />
        )}
      </div>
      <BlinkWell className={styles.close} label={tr('NAVIGATION.CLOSE')} onTap={() => close()}>
        <Icon name="close" />
      </BlinkWell>
    </DialogFrame>
  );
}

/** A picture that doesn't come leaves a grey shape; the message is still there. */
function PopupPicture({ src, label, onTap }: { src: string; label: string; onTap?: () => void }) {
  // Only `onLoad` sets this, so a failed picture keeps its placeholder.
  const [isLoaded, setLoaded] = useState(false);
  return (
    <BlinkWell className={styles.picture} label={label} onTap={onTap} data-loaded={isLoaded}>
      {!isLoaded && <SkeletonBlock height={200} radius={0} />}
      <img src={src} alt="" onLoad={() => setLoaded(true)} />
    </BlinkWell>
  );
}
