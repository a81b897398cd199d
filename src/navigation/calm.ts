import { AppSecurityState } from '@/core/app_state/app_security_state';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { locator } from '@/core/locator';
import { until } from '@/core/until';
import { isTyping } from './is_typing';
import { NavigationValueNotifier } from './navigation_value_notifier';
import { isPage, pageStack } from './page_stack';

/** Whether nothing is open but the main shell, and nothing is typed there. */
export const isCalm = () =>
  pageStack.isMounted &&
  !pageStack.top &&
  !AppSecurityState.isLocked &&
  !isTyping() &&
  !document.hidden &&
  // Taps in a page of others, like the poker tab's, aren't heard here.
  !locator.get(AppStateProvider).isForeignInSight;

/**
 * Ends in the moment in which the player comes to another of the main pages: from one tab to the next, or back from
 * a page above. A player who stays on a page isn't disturbed there.
 */
export async function whenPageChanges(): Promise<void> {
  await pageStack.mounted;
  const { appIndex } = NavigationValueNotifier;
  const place = () => (pageStack.routes.some(isPage) ? 'above' : appIndex.value);
  let last = place();
  await until([pageStack, appIndex], () => {
    const hasChanged = place() !== last;
    last = place();
    return hasChanged && isCalm();
  });
}
