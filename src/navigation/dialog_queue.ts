import { playerNumber } from '@/core/player';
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
  /**
   * `show` opens one dialog and ends when it has closed. `isUrgent`: it would be too late after the dialog in front,
   * and so lies over that.
   */
  addToQue<T>(show: () => Promise<T>, isUrgent = false): Promise<T | undefined> {
    const player = playerNumber.value;
    return new Promise((resolve, reject) => {
      const open = async () => {
        try {
          resolve(player === playerNumber.value ? await show() : undefined);
        } catch (error) {
          // The dialogs that wait still get their turn.
          reject(error);
        }
      };
      if (isUrgent && pageStack.isMounted) return note(open);
      queue.push(open);
      void process();
    });
  },

  /** Shows the dialogs that were asked for before the main shell stood. */
  emptyQue: (): void => void process(),
};

/** Notes the dialog that `open` opens. */
function note(open: () => void): void {
  const { top } = pageStack;
  open();
  if (pageStack.top && pageStack.top !== top) shown.add(pageStack.top);
}

const isOneInFront = () =>
  pageStack.routes.slice(pageStack.routes.findLastIndex(isPage) + 1).some((route) => shown.has(route));

const noneInFront = () =>
  new Promise<void>((resolve) => {
    const stop = pageStack.addListener(() => {
      if (isOneInFront()) return;
      stop();
      resolve();
    });
  });

async function process(): Promise<void> {
  if (isProcessing) return;
  isProcessing = true;
  while (pageStack.isMounted && queue.length > 0) {
    if (isOneInFront()) {
      await noneInFront();
      // The code that has waited for the last dialog goes on first: it may close all that is open.
      await pause(0);
      continue;
    }
    note(() => queue.shift()?.());
  }
  isProcessing = false;
}
