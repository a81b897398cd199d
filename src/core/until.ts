import type { ChangeNotifier } from './notifier';

/** Waits until `isSo` gives true: looks at once, and again with all news of `source`. */
export const until = (source: Pick<ChangeNotifier, 'addListener'>, isSo: () => boolean): Promise<void> =>
  new Promise((resolve) => {
    const look = () => {
      if (!isSo()) return;
      stop();
      resolve();
    };
    const stop = source.addListener(look);
    look();
  });
