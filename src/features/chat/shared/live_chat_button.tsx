/*
 * Draws the button that pushes the help chat's page, or nothing where `hasLiveChat` is false.
 * Hidden bars disable it, and a coupon bar adds the `raised` class to its place.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { OffPrices } from '@/components/common/off_prices';
import { Icon } from '@/components/icons/icon';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { useHasBar } from '@/features/coupon/shared/coupon_provider_widget';
import { PrimaryScrollHandlerProvider } from '@/navigation/bars/primary_scroll_handler_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import { hasLiveChat } from './has_live_chat';
import styles from './live_chat_button.module.css';

/** The button for the partner's help chat, over the corner of the page. It makes room together with the bars. */
export function LiveChatButton() {
  const tr = useTr();
  // Unlike the button for the players' chats, this one goes by the bars alone, whatever page is on
  // top.
  const isAway = useProvider(
    PrimaryScrollHandlerProvider,
    ({ hideVisibility }) => hideVisibility === 'hidden',
  );
  const hasBar = useHasBar();
  // This return has to stay below the hooks: React needs them called in the same order at each
  // render.
  if (!hasLiveChat()) return null;
  return (
    <OffPrices className={`${styles.place} ${hasBar ? styles.raised : ''}`}>
      <BlinkWell
        className={styles.button}
        isEnabled={!isAway}
        label={tr('FORGOT_PASSWORD.TEXT_SUPPORT')}
        onTap={() => MainNavigator.push('ChatPage')}
      >
        <Icon name="chat" size={20} />
      </BlinkWell>
    </OffPrices>
  );
}
