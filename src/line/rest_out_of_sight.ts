import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { isClientInSight } from './line_feed';

/**
 * Has lists rest while the client is out of sight. A match stays live: all its markets anew would cost more data than
 * its news of many minutes.
 */
export function restOutOfSight(): void {
  const look = () => {
    isClientInSight.value = document.visibilityState !== 'hidden';
  };
  AppLifecycle.onPause(look);
  AppLifecycle.onResume(look);
  // A link can open the client in a tab that nobody has looked at yet.
  look();
}
