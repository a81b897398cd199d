import { type ReactNode, type TouchEvent, useRef, useState } from 'react';
import { scrollParent } from '@/components/common/scroll_parent';
import { Spinner } from '@/components/common/spinner';
import styles from './pull_to_refresh.module.css';

/** How far the finger pulls until letting go refreshes. The spinner follows at half the pace. */
const ENOUGH = 120;
const REST = 56;

interface PullToRefreshProps {
  onRefresh: () => Promise<unknown>;
  children: ReactNode;
}

/** A list that is pulled down past its top is read anew. */
export function PullToRefresh({ onRefresh, children }: PullToRefreshProps) {
  const start = useRef<number | null>(null);
  const [distance, setDistance] = useState(0);
  const [isRefreshing, setRefreshing] = useState(false);

  const begin = ({ touches, currentTarget }: TouchEvent) => {
    const isAtTop = (scrollParent(currentTarget)?.scrollTop ?? window.scrollY) <= 0;
    start.current = isAtTop && touches.length === 1 ? (touches[0]?.clientY ?? null) : null;
  };
  const pull = ({ touches, currentTarget }: TouchEvent) => {
    if (start.current === null || isRefreshing) return;
    // Scrolled on meanwhile: the finger moves the list, not the spinner.
    if ((scrollParent(currentTarget)?.scrollTop ?? 0) > 0) start.current = null;
    setDistance(start.current === null ? 0 : Math.max(0, (touches[0]?.clientY ?? 0) - start.current));
  };
  const end = async () => {
    start.current = null;
    setDistance(0);
    if (distance < ENOUGH || isRefreshing) return;
    setRefreshing(true);
    try {
      await onRefresh();
    } finally {
      setRefreshing(false);
    }
  };
  const height = isRefreshing ? REST : Math.min(distance / 2, REST);
  return (
    <div
      className={styles.box}
      onTouchStart={begin}
      onTouchMove={pull}
      onTouchEnd={() => void end()}
      onTouchCancel={() => void end()}
    >
      <div className={styles.sign} data-pulled={distance > 0} style={{ height }} aria-hidden={!isRefreshing}>
        {height > 0 && <Spinner size={28} />}
      </div>
      {children}
    </div>
  );
}
