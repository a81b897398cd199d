import { type KeyboardEvent, type ReactNode, useLayoutEffect, useRef } from 'react';
import { BlinkWell } from '../buttons/blink_well';
import { StripEdges } from '../common/strip_edges';
import styles from './tab_list.module.css';

export interface TabListProps {
  /** The selected tab. */
  index: number;
  /** Called with every tap, also on the selected tab. */
  onTap: (index: number) => void;
  className?: string;
}

interface TabsProps extends TabListProps {
  tabs: readonly ReactNode[];
  tabClassName?: string;
  testIds?: readonly string[];
}

/** What all tab bars share: roles, arrow keys, and a strip that keeps the selected tab in view. */
export function TabList({ tabs, index, onTap, className = '', tabClassName, testIds }: TabsProps) {
  const strip = useRef<HTMLDivElement>(null);
  // Where none is selected, the first is the way in.
  const current = Math.max(index, 0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: tabs may come later than the choice of one
  useLayoutEffect(() => {
    const tab = strip.current?.children[index];
    if (!strip.current || !(tab instanceof HTMLElement)) return;
    // Not scrollIntoView, which would scroll the page too.
    strip.current.scrollTo({ left: tab.offsetLeft + (tab.offsetWidth - strip.current.offsetWidth) / 2 });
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
          // biome-ignore lint/suspicious/noArrayIndexKey: a tab is its place
          key={i}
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
