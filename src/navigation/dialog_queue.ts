import { playerNumber } from '@/core/player';
import { until } from '@/core/until';
import { pause } from '@/values/pause';
import { isPage, pageStack, type Route } from './page_stack';

const queue: (() => void)[] = [];
const shown = new WeakSet<Route>();
let isProcessing = false;

/**
 * Shows alerts and pop-ups one at a time, first asked first shown. Only a dialog in front holds up others: over a
 * page that has been opened above it, the next one opens. Dialogs for a player who has left are dropped.
 */
export const NavigationDialogHelper = {
  /** `show` opens one dialog and ends when it has closed. */
  addToQue<T>(show: () => Promise<T>): Promise<T | undefined> {
    const player = playerNumber.value;
    return new Promise((resolve, reject) => {
      queue.push(async () => {
        try {
          resolve(player === playerNumber.value ? await show() : undefined);
        } catch (error) {
          // The dialogs that wait still get their turn.
          reject(error);
        }
      });
      void process();
    });
  },

  /** Shows the dialogs that were asked for before the main shell stood. */
  emptyQue: (): void => void process(),
};

const isOneInFront = () =>
  pageStack.routes.slice(pageStack.routes.findLastIndex(isPage) + 1).some((route) => shown.has(route));

async function process(): Promise<void> {
  if (isProcessing) return;
  isProcessing = true;
  while (pageStack.isMounted && queue.length > 0) {
    if (isOneInFront()) {
      await until(pageStack, () => !isOneInFront());
      // The code that has waited for the last dialog goes on first: it may close all that is open.
      await pause(0);
      continue;
    }
    const { top } = pageStack;
    queue.shift()?.();
    if (pageStack.top && pageStack.top !== top) shown.add(pageStack.top);
  }
  isProcessing = false;
}
