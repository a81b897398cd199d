import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { AppSecurityState } from '@/core/app_state/app_security_state';
import { isCalm } from './calm';
import { NavigationValueNotifier } from './navigation_value_notifier';
import { pageStack } from './page_stack';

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
