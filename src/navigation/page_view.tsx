import {
  memo,
  type ReactNode,
  Suspense,
  startTransition,
  useDeferredValue,
  useEffect,
  useState,
} from 'react';
import { Spinner } from '@/components/core/spinner';
import { ShownContext } from '@/components/use_provider';
import { afterFrame } from './after_frame';
import { PageBoundary } from './page_boundary';
import { pageView } from './page_registry';
import styles from './page_view.module.css';
import type { PageName } from './pages';

interface PageViewProps {
  name: PageName;
  args?: object;
}

/** What a feature has entered under `name`. It is drawn again only by itself. */
export const PageView = memo(function PageView({ name, args }: PageViewProps) {
  const Page = pageView(name);
  return (
    <PageBoundary>
      <Page {...args} />
    </PageBoundary>
  );
});

interface DeferredProps {
  children: ReactNode;
  /** What hasn't been seen yet isn't drawn. */
  isVisible?: boolean;
}

/** Draws `children` after the frame that answers the tap, and in steps that let movements go on. */
export function Deferred({ children, isVisible = true }: DeferredProps) {
  const [isDue, setDue] = useState(false);
  useEffect(() => {
    if (isVisible && !isDue) return afterFrame(() => startTransition(() => setDue(true)));
  }, [isVisible, isDue]);
  // The movement goes first: what comes into sight catches up in the frames after.
  const isShown = useDeferredValue(isVisible);
  return (
    <ShownContext value={isShown}>
      <Suspense>{isDue ? children : isVisible && <Wait />}</Suspense>
    </ShownContext>
  );
}

const Wait = () => (
  <div className={styles.wait}>
    <Spinner size={32} />
  </div>
);
