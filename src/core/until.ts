import type { ChangeNotifier } from './notifier';

type Source = Pick<ChangeNotifier, 'addListener'>;

/** Waits until `isSo` gives true: looks at once, and again with all news of the `sources`. */
export const until = (sources: Source | readonly Source[], isSo: () => boolean): Promise<void> =>
  new Promise((resolve) => {
    const look = () => {
      if (!isSo()) return;
      for (const stop of stops) stop();
      resolve();
    };
    const stops = [sources].flat().map((source) => source.addListener(look));
    look();
  });
