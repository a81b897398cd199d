import { measureElement, useVirtualizer } from '@tanstack/react-virtual';
import {
  Fragment,
  type ReactNode,
  type RefObject,
  useCallback,
  useEffect,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { keysOf } from './keys_of';
import styles from './long_list.module.css';
import { scrollParent } from './scroll_parent';
import { useScrollMargin } from './use_scroll_margin';
import { useSteadyMiddle } from './use_steady_middle';
import { useSteadyRows } from './use_steady_rows';

/** How many rows before the end the next ones are asked for. */
const AHEAD = 6;
/** The height of the page's bar. No other stays in view over the list. */
const BAR = 56;

interface LongListProps<T> {
  items: readonly T[];
  /** Without it the key of an item is its place. */
  keyOf?: (item: T) => string | number;
  /** About how high an item is; each is measured once it is drawn. */
  height: number;
  children: (item: T, index: number) => ReactNode;
  /** Makes the list a grid: how wide a tile is at least. */
  tileWidth?: number;
  /** Between tiles. */
  gap?: number;
  /** Below the last item: room for the slip's button. */
  endSpace?: number;
  /** The item that is in the middle when the list opens, and when it gets other items. */
  openAt?: number;
  /** Items come and go by themselves, and have buttons: those in sight stay where they are when that happens above them. */
  isSteady?: boolean;
  /** Asks for more items. Called again after each change of the list, since it may still not fill the screen. */
  onNearEnd?: () => unknown;
  className?: string;
  rowClassName?: string;
}

/** A list or a grid of any length, in whatever scrolls the page: only what is near the screen exists. */
export function LongList<T>(props: LongListProps<T>) {
  const {
    items,
    keyOf,
    height,
    children,
    tileWidth,
    gap = 0,
    endSpace = 72,
    openAt,
    isSteady,
    onNearEnd,
  } = props;
  const list = useRef<HTMLDivElement>(null);
  const isScrolling = useRef(false);
  const columns = useColumns(list, tileWidth, gap);
  const top = useScrollMargin(list, isScrolling, columns);
  const rowHeight = useRef(0);
  const keys = useMemo(() => keyOf && keysOf(items, keyOf), [items, keyOf]);
  // While this function stays the same, the places of all rows aren't worked out anew.
  const getItemKey = useCallback((row: number) => keys?.[row * columns] ?? row, [keys, columns]);
  const virtualizer = useVirtualizer({
    count: Math.ceil(items.length / columns),
    getScrollElement: () => list.current && scrollParent(list.current),
    estimateSize: () => height,
    getItemKey,
    scrollMargin: top,
    overscan: 4,
    // The rows of a grid are alike: a new one is taken to be as high as the last, which costs no layout while it scrolls.
    measureElement: (row, entry, own) => {
      if (!entry && tileWidth && rowHeight.current) return rowHeight.current;
      rowHeight.current = measureElement(row, entry, own);
      return rowHeight.current;
    },
    gap,
    paddingEnd: endSpace,
  });
  isScrolling.current = virtualizer.isScrolling;
  // biome-ignore lint/correctness/useExhaustiveDependencies: see openAt
  useLayoutEffect(() => {
    if (openAt !== undefined) virtualizer.scrollToIndex(openAt, { align: 'center' });
  }, [openAt, items]);

  useSteadyMiddle(virtualizer, columns);
  useSteadyRows(virtualizer, { items, order: isSteady || items, bars: BAR });

  const rows = virtualizer.getVirtualItems();
  const isNearEnd = ((rows.at(-1)?.index ?? 0) + AHEAD) * columns >= items.length;
  // biome-ignore lint/correctness/useExhaustiveDependencies: asked once for each length, not for each draw
  useEffect(() => {
    if (isNearEnd) onNearEnd?.();
  }, [isNearEnd, items.length]);

  return (
    <div
      ref={list}
      className={`${styles.list} ${props.className ?? ''}`}
      style={{ height: virtualizer.getTotalSize() }}
    >
      {rows.map(({ index, key, start }) => (
        <div
          key={key}
          ref={virtualizer.measureElement}
          data-index={index}
          className={`${styles.row} ${tileWidth ? styles.grid : ''} ${props.rowClassName ?? ''}`}
          style={{
            transform: `translateY(${start - top}px)`,
            ...(tileWidth && { gap, gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }),
          }}
        >
          {items.slice(index * columns, (index + 1) * columns).map((item, i) => (
            <Fragment key={keys?.[index * columns + i] ?? i}>{children(item, index * columns + i)}</Fragment>
          ))}
        </div>
      ))}
    </div>
  );
}

/** As many tiles as fit side by side. */
function useColumns(list: RefObject<HTMLElement | null>, tileWidth: number | undefined, gap: number) {
  const [columns, setColumns] = useState(1);
  useLayoutEffect(() => {
    const { current } = list;
    if (!current || !tileWidth) return;
    const count = () => setColumns(Math.max(1, Math.floor((current.clientWidth + gap) / (tileWidth + gap))));
    count();
    const observer = new ResizeObserver(count);
    observer.observe(current);
    return () => observer.disconnect();
  }, [list, tileWidth, gap]);
  return columns;
}
