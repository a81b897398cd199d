/*
 * Draws an icon button that pushes the chat page of one game, through the login gate and with the
 * short login offer. The `showChat` test is also the one that offers `EventChatPage` in the table
 * of pages, so button and page come and go together.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { useTr } from '@/components/use_tr';
import { featureUnloginBlocked, SHORT_LOGIN_OFFER } from '@/features/login/shared/feature_unlogin_blocked';
import { MainNavigator } from '@/navigation/main_navigator';
import { showChat } from './show_chat';

interface ChatAppBarBtnProps {
  gameId: number;
  size?: number;
  className?: string;
}

/** Leads to what players say about a game; nothing where the partner has no chats. */
export function ChatAppBarBtn({ gameId, size = 24, className }: ChatAppBarBtnProps) {
  const label = useTr()('EVENT_CHAT.APP_BAR.TITLE');
  // `undefined` holds the place of the condition that `openFabItem` passes explicitly.
  const open = () =>
    featureUnloginBlocked(
      () => MainNavigator.push('EventChatPage', { gameId }),
      undefined,
      SHORT_LOGIN_OFFER,
    );
  return (
    showChat() && (
      <BlinkWell isSmall className={className} label={label} onTap={open}>
        <Icon name="chat" size={size} />
      </BlinkWell>
    )
  );
}
