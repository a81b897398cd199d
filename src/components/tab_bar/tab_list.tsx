import { type KeyboardEvent, type ReactNode, useLayoutEffect, useRef } from 'react';
import { afterFrame } from '../after_frame';
import { BlinkWell } from '../buttons/blink_well';
import { StripEdges } from '../common/strip_edges';
import styles from './tab_list.module.css';

export interface TabListProps {
  /** The selected tab. */
  index: number;
  /** Called with every tap, also on the selected tab. */
  onTap: (index: number) => void;
  /** What each tab is known by, where tabs come and go. Without it a tab is known by its place. */
  ids?: readonly number[];
  className?: string;
}

interface TabsProps extends TabListProps {
  tabs: readonly ReactNode[];
  tabClassName?: string;
  testIds?: readonly string[];
}

/**
 * What all tab bars share: roles, arrow keys, and a strip that brings a newly selected tab into view. Tabs that come and go
 * move none of those in sight: a finger may be on its way to one.
 */
export function TabList({ tabs, index, onTap, ids, className = '', tabClassName, testIds }: TabsProps) {
  const strip = useRef<HTMLDivElement>(null);
  const shown = useRef<Element>(undefined);
  /** Where each tab stood after the last change of the tabs. Empty for tabs that never come and go. */
  const places = useRef(new Map<HTMLElement, number>());
  // Where no tab is selected, the keyboard comes to the first.
  const current = Math.max(index, 0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: tabs may come later than the choice of one
  useLayoutEffect(() => {
    const box = strip.current;
    if (!box) return;
    const all = [...box.querySelectorAll<HTMLElement>(':scope > [role=tab]')];
    const tab = all[index];
    if (tab === shown.current) {
      const before = (one: HTMLElement) => places.current.get(one) ?? Number.NaN;
      const end = box.scrollLeft + box.offsetWidth;
      const still = all.find((one) => before(one) >= box.scrollLeft && before(one) + one.offsetWidth <= end);
      const moved = still ? still.offsetLeft - before(still) : 0;
      if (moved) box.scrollBy({ left: moved, behavior: 'instant' });
    } else if (tab && (index > 0 || shown.current)) {
      // Not scrollIntoView, which would scroll the page too.
      box.scrollTo({ left: tab.offsetLeft + (tab.offsetWidth - box.offsetWidth) / 2 });
    }
    shown.current = tab;
    if (!ids) return;
    // Measured after the frame that shows the tabs, or the page would be laid out twice.
    return afterFrame(() => {
      places.current = new Map(all.map((one) => [one, one.offsetLeft]));
    });
  }, [index, tabs.length]);

  const move = (event: KeyboardEvent<HTMLDivElement>) => {
    const isRtl = getComputedStyle(event.currentTarget).direction === 'rtl';
    const last = tabs.length - 1;
    const targets: Record<string, number> = {
      [isRtl ? 'ArrowLeft' : 'ArrowRight']: current === last ? 0 : current + 1,
      [isRtl ? 'ArrowRight' : 'ArrowLeft']: current === 0 ? last : current - 1,
      Home: 0,
      End: last,
    };
    const target = targets[event.key];
    if (target === undefined) return;
    event.preventDefault();
    const tab = event.currentTarget.children[target];
    if (tab instanceof HTMLElement) tab.focus({ preventScroll: true });
    onTap(target);
  };

  return (
    <div ref={strip} className={`${styles.strip} ${className}`} role="tablist" onKeyDown={move}>
      {tabs.map((tab, i) => (
        <BlinkWell
          key={ids?.[i] ?? i}
          role="tab"
          aria-selected={i === index}
          tabIndex={i === current ? 0 : -1}
          className={tabClassName}
          onTap={() => onTap(i)}
          data-testid={testIds?.[i]}
        >
          {tab}
        </BlinkWell>
      ))}
      <StripEdges />
    </div>
  );
}
