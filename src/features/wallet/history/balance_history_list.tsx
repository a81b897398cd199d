/*
 * Draws the movements as a virtual list: the outer div takes the height of the whole list, while
 * only the rows in view and four beyond either edge are mounted. The page scrolls in an ancestor,
 * so the list's offset there goes to the virtualizer as its scroll margin.
 */
import { useVirtualizer } from '@tanstack/react-virtual';
import { useRef } from 'react';
import { scrollParent } from '@/components/common/scroll_parent';
import { useScrollMargin } from '@/components/common/use_scroll_margin';
import styles from './balance_history.module.css';
import { BalanceHistoryItem } from './balance_history_item';
import type { BalanceHistoryModel } from './balance_history_model';

const ITEM_HEIGHT = 144;

/** A long period has thousands: only those near the screen exist. */
export function BalanceHistoryList({ movements }: { movements: readonly BalanceHistoryModel[] }) {
  const list = useRef<HTMLDivElement>(null);
  const top = useScrollMargin(list);
  const virtualizer = useVirtualizer({
    count: movements.length,
    getScrollElement: () => list.current && scrollParent(list.current),
    // Only a first guess: `measureElement` replaces it with the real height of each mounted row,
    // which it tells apart by `data-index`.
    estimateSize: () => ITEM_HEIGHT,
    scrollMargin: top,
    overscan: 4,
    // Room for the slip's button.
    paddingEnd: 72,
  });
  // A row's `start` includes the scroll margin. With a `top` of 300, the first row starts at 300
  // and is placed at 0.
  return (
    <div ref={list} className={styles.list} style={{ height: virtualizer.getTotalSize() }}>
      {virtualizer.getVirtualItems().map(({ index, key, start }) => {
        const movement = movements[index];
        return (
          movement && (
            <div
              key={key}
              ref={virtualizer.measureElement}
              data-index={index}
              className={styles.place}
              style={{ top: start - top }}
            >
              <BalanceHistoryItem movement={movement} />
            </div>
          )
        );
      })}
    </div>
  );
}
