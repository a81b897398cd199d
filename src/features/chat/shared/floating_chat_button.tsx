import { lazyView } from '@/components/common/lazy_view';
import { useNotifier } from '@/components/use_provider';
import { pageStack } from '@/navigation/page_stack';
import { ChatEdition } from '../settings';

const Button = lazyView(async () => (await import('../floating/fab_button')).FabButton);

/** The button for chats, over the main tabs and the pages of games, where the partner has chats for players. */
export function FloatingChatButton() {
  const isShown = useNotifier(pageStack, ({ top, currentRoute }) => !top || currentRoute === 'Game');
  return ChatEdition.mainFabButton.enabled && isShown && <Button />;
}
