import type { Disposer } from '@/core/notifier';

/**
 * Tells whether `element` is in sight, at first and whenever that changes. While a page slides in, a busy browser hands over
 * several changes at once: the last one holds.
 */
export function watchSight(
  element: Element,
  tell: (isInSight: boolean) => void,
  options?: IntersectionObserverInit,
): Disposer {
  const observer = new IntersectionObserver(
    (changes) => tell(changes.at(-1)?.isIntersecting ?? false),
    options,
  );
  observer.observe(element);
  return () => observer.disconnect();
}
