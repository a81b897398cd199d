import { useVirtualizer } from '@tanstack/react-virtual';
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { scrollParent } from '@/components/common/scroll_parent';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import styles from './select_page.module.css';

const ROW_HEIGHT = 52;

export interface SelectItem<T> {
  value: T;
  title: string;
  /** Before the title: a flag. */
  lead?: ReactNode;
  /** At the end of the row: a calling code. */
  end?: string;
}

/** "são" is found by "SAO", and a country by its calling code. */
const fold = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

export function findItems<T>(items: readonly SelectItem<T>[], text: string): readonly SelectItem<T>[] {
  const wanted = fold(text.trim());
  return wanted ? items.filter(({ title, end = '' }) => fold(`${title} ${end}`).includes(wanted)) : items;
}

interface SelectListProps<T> {
  items: readonly SelectItem<T>[];
  chosen: readonly T[];
  onTap: (value: T) => void;
}

/** The rows of a select page, also for pages that hold more than them. */
export function SelectList<T>({ items, chosen, onTap }: SelectListProps<T>) {
  const tr = useTr();
  const list = useRef<HTMLDivElement>(null);
  const virtualizer = useVirtualizer({
    count: items.length,
    getScrollElement: () => list.current && scrollParent(list.current),
    estimateSize: () => ROW_HEIGHT,
    overscan: 8,
  });
  const isFirst = useRef(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a tap moves nothing
  useLayoutEffect(() => {
    // The list opens at what is chosen; what a search finds begins at the top.
    const index = isFirst.current ? items.findIndex(({ value }) => chosen.includes(value)) : 0;
    if (index > 0) virtualizer.scrollToIndex(index, { align: 'center' });
    else if (!isFirst.current) virtualizer.scrollToOffset(0);
    isFirst.current = false;
  }, [items]);

  if (!items.length)
    return (
      <Text as="p" style="bodyR14_20" color="textSoft" className={styles.none} role="status">
        {tr('SELECT_PAGE.NOTHING_FOUND')}
      </Text>
    );
  return (
    <div ref={list} className={styles.list} style={{ height: virtualizer.getTotalSize() }}>
      {virtualizer.getVirtualItems().map(({ index, start }) => {
        const item = items[index];
        if (!item) return null;
        const isChosen = chosen.includes(item.value);
        return (
          <BlinkWell
            key={index}
            className={styles.row}
            style={{ transform: `translateY(${start}px)` }}
            aria-pressed={isChosen}
            onTap={() => onTap(item.value)}
          >
            {item.lead}
            <Text style="bodyR16_24" maxLines={1} className={styles.title}>
              {item.title}
            </Text>
            {item.end && (
              <Text style="bodyR16_24" color="textSoft">
                <bdi dir="ltr">{item.end}</bdi>
              </Text>
            )}
            {isChosen && <Icon name="check" size={20} />}
          </BlinkWell>
        );
      })}
    </div>
  );
}
