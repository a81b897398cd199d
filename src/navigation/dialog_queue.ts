import { playerNumber } from '@/core/player';
import { pageStack } from './page_stack';

const queue: (() => Promise<void>)[] = [];
let isProcessing = false;

/** Shows alerts and pop-ups one at a time, first asked first shown. Those for a player who has left are dropped. */
export const NavigationDialogHelper = {
  /** `show` opens one dialog and ends when it has closed. */
  addToQue<T>(show: () => Promise<T>): Promise<T | undefined> {
    const player = playerNumber.value;
    return new Promise((resolve, reject) => {
      queue.push(async () => {
        try {
          resolve(player === playerNumber.value ? await show() : undefined);
        } catch (error) {
          // The others go on.
          reject(error);
        }
      });
      void process();
    });
  },

  /** For those that were asked for before the main shell stood. */
  emptyQue: (): void => void process(),
};

async function process(): Promise<void> {
  if (isProcessing) return;
  isProcessing = true;
  while (pageStack.isMounted) {
    const showNext = queue.shift();
    if (!showNext) break;
    await showNext();
  }
  isProcessing = false;
}
