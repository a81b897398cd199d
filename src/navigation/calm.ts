import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { AppSecurityState } from '@/core/app_state/app_security_state';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { locator } from '@/core/locator';
import { isTyping } from './is_typing';
import { NavigationValueNotifier } from './navigation_value_notifier';
import { isPage, pageStack } from './page_stack';

const isCalm = () =>
  pageStack.isMounted &&
  !pageStack.top &&
  !AppSecurityState.isLocked &&
  !isTyping() &&
  !document.hidden &&
  // Taps in a page of others, like the poker tab's, aren't heard here.
  !locator.get(AppStateProvider).isForeignInSight;

const TOUCHES = ['pointerdown', 'focusout'] as const;

/**
 * Ends once nothing is open but the main shell, and nobody has touched it for `ms`. What comes up unasked waits for
 * this: else it would cover a payment, a bet or a form, or take the tap that was meant for a price.
 */
export async function whenCalm(ms: number): Promise<void> {
  await pageStack.mounted;
  await new Promise<void>((resolve) => {
    let timer: ReturnType<typeof setTimeout>;
    const wait = () => {
      clearTimeout(timer);
      timer = setTimeout(() => isCalm() && end(), ms);
    };
    const changes = [pageStack, NavigationValueNotifier.appIndex, AppSecurityState.lockState];
    const stops = [...changes.map((change) => change.addListener(wait)), AppLifecycle.onResume(wait)];
    for (const touch of TOUCHES) document.addEventListener(touch, wait, true);
    const end = () => {
      for (const stop of stops) stop();
      for (const touch of TOUCHES) document.removeEventListener(touch, wait, true);
      resolve();
    };
    wait();
  });
}

/**
 * Ends in the moment in which the player comes to another of the main pages: from one tab to the next, or back from
 * a page above. A player who stays on a page isn't disturbed there.
 */
export async function whenPageChanges(): Promise<void> {
  await pageStack.mounted;
  const { appIndex } = NavigationValueNotifier;
  const place = () => (pageStack.routes.some(isPage) ? 'above' : appIndex.value);
  let last = place();
  await new Promise<void>((resolve) => {
    const look = () => {
      const hasChanged = place() !== last;
      last = place();
      if (!hasChanged || !isCalm()) return;
      for (const stop of stops) stop();
      resolve();
    };
    const stops = [pageStack, appIndex].map((change) => change.addListener(look));
  });
}
