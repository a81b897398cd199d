import { lazyView } from '@/components/common/lazy_view';
import { useNotifier } from '@/components/use_provider';
import { Config } from '@/core/config/config';
import { pageStack } from '@/navigation/page_stack';

const Button = lazyView(async () => (await import('../floating/fab_button')).FabButton);

/** Over the main tabs and the pages of games, where the partner has chats for players. */
export function FloatingChatButton() {
  const isShown = useNotifier(pageStack, ({ top, currentRoute }) => !top || currentRoute === 'Game');
  return Config.main_fab_config.enabled && isShown && <Button />;
}
