import { memo, type ReactNode, Suspense, startTransition, useContext, useEffect, useState } from 'react';
import { Spinner } from '@/components/common/spinner';
import { NewsContext, NewsGate } from '@/components/use_provider';
import { PageBoundary } from './page_boundary';
import { forgetView, pageView } from './page_registry';
import styles from './page_view.module.css';
import type { PageName } from './pages';

interface PageViewProps {
  name: PageName;
  args?: object;
}

/** The page that a feature has entered under `name`. What is drawn anew around it doesn't draw it again. */
export const PageView = memo(function PageView({ name, args }: PageViewProps) {
  const [isSecondTry, setSecondTry] = useState(false);
  const Page = pageView(name);
  const retry = () => {
    // Some browsers remember that code didn't arrive, and a newer client has other files.
    if (isSecondTry) return location.reload();
    forgetView(name);
    setSecondTry(true);
  };
  return (
    <PageBoundary key={String(isSecondTry)} onRetry={retry}>
      <Page {...args} />
    </PageBoundary>
  );
});

interface DeferredProps {
  children: ReactNode;
  /** Stands in until the page is there. */
  wait?: ReactNode;
  /** A view that has never been in sight isn't drawn. */
  isVisible?: boolean;
  /** The view comes with the start, not with a tap, and is drawn at once: no movement could be held up by it. */
  isFirst?: boolean;
}

/** Draws `children` after the frame that answers the tap, and in steps that let movements go on. */
export function Deferred({ children, wait = <Wait />, isVisible = true, isFirst = false }: DeferredProps) {
  const [isDue, setDue] = useState(isVisible && isFirst);
  const outer = useContext(NewsContext);
  const [news] = useState(() => new NewsGate(outer));
  useEffect(() => {
    if (!isVisible) return news.close();
    // React begins to draw the view once this frame is out.
    const frame = requestAnimationFrame(() => {
      news.open();
      startTransition(() => setDue(true));
    });
    return () => cancelAnimationFrame(frame);
  }, [isVisible, news]);
  return (
    <NewsContext value={news}>
      <Suspense fallback={wait}>{isDue ? children : isVisible && wait}</Suspense>
    </NewsContext>
  );
}

export const Wait = () => (
  <div className={styles.wait}>
    <Spinner size={32} />
  </div>
);
