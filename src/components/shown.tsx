import {
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useEffect,
  useLayoutEffect,
  useState,
} from 'react';
import { NewsContext, NewsGate } from './use_provider';

const ShownContext = createContext(true);

/** A part of a page that is kept while another is shown: out of sight it draws nothing anew. */
export function Shown({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  const outer = useContext(NewsContext);
  const isOuterShown = useIsShown();
  const [news] = useState(() => new NewsGate(outer));
  useLayoutEffect(() => {
    if (isShown) news.open();
    else news.close();
  }, [isShown, news]);
  return (
    <NewsContext value={news}>
      <ShownContext value={isShown && isOuterShown}>{children}</ShownContext>
    </NewsContext>
  );
}

/** Whether the part of the page in which the view stands is in sight. It is drawn anew when that changes. */
export const useIsShown = (): boolean => useContext(ShownContext);

/** Tells, when asked, whether the part of the page in which the view stands is in sight. Nothing is drawn anew for it. */
export function useIsInSight(): () => boolean {
  const news = useContext(NewsContext);
  return useCallback(() => news.isShown, [news]);
}

/**
 * Runs `action` when the view is first seen, and each time that it comes back into sight. A new `action` runs at once:
 * give it one that keeps its identity.
 */
export function useEachSight(action: () => unknown): void {
  const news = useContext(NewsContext);
  useEffect(
    () =>
      news.whileShown(() => {
        action();
        return () => {};
      }),
    [news, action],
  );
}
