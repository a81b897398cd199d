import { lazyModule } from '@/components/icons/lazy_module';
import { useNotifier } from '@/components/use_provider';
import { Config } from '@/core/config/config';
import { pageStack } from '@/navigation/page_stack';

const useButton = lazyModule(() => import('../floating/fab_button'));

/** Over the main tabs and the pages of games, where the partner has chats for players. */
export function FloatingChatButton() {
  const isShown = useNotifier(pageStack, ({ top, currentRoute }) => !top || currentRoute === 'Game');
  return Config.main_fab_config.enabled && isShown && <Button />;
}

function Button() {
  const button = useButton();
  return button && <button.FabButton />;
}
