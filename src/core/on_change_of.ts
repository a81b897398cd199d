import type { ChangeNotifier, Disposer } from './notifier';

/** Calls `tell` whenever `read` gives something else after news of `source`: a text, a number or a flag. */
export function onChangeOf<T extends string | number | boolean>(
  source: Pick<ChangeNotifier, 'addListener'>,
  read: () => T,
  tell: (now: T, before: T) => unknown,
): Disposer {
  let latest = read();
  return source.addListener(() => {
    const before = latest;
    latest = read();
    if (latest !== before) tell(latest, before);
  });
}
