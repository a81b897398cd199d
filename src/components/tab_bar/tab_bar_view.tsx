import { Children, type ReactNode, useLayoutEffect, useState } from 'react';
import pages from '../carousel/pages.module.css';
import { usePages } from '../carousel/use_pages';
import { Shown } from '../shown';
import styles from './tab_bar_view.module.css';

interface TabBarViewProps {
  /** One child per tab. */
  children: ReactNode;
  /** The texts of the tabs, which name their pages too. */
  tabs: readonly string[];
  index: number;
  /** A swipe has brought another page in. */
  onChanged: (index: number) => void;
}

/**
 * The pages under a tab bar. Fills the height that it is given, and each page scrolls by itself. A page is built when it
 * is first shown, and kept.
 */
export function TabBarView({ children, tabs, index, onChanged }: TabBarViewProps) {
  const [seen, setSeen] = useState<ReadonlySet<number>>(new Set([index]));
  if (!seen.has(index)) setSeen(new Set(seen).add(index));
  const strip = usePages(index, onChanged);
  // What was sent from one page can lead to another, as a new message to those sent: keys and screen readers go along.
  useLayoutEffect(() => {
    const { activeElement } = document;
    const page = strip.ref.current?.children[index] as HTMLElement | undefined;
    if (strip.ref.current?.contains(activeElement) && !page?.contains(activeElement))
      page?.focus({ preventScroll: true });
  }, [index, strip.ref]);
  return (
    <div {...strip} className={`${pages.strip} ${styles.strip}`}>
      {Children.map(children, (child, i) => (
        <div
          className={`${pages.page} ${styles.page}`}
          role="tabpanel"
          tabIndex={-1}
          aria-label={tabs[i]}
          inert={i !== index}
          data-aside={i !== index}
        >
          {seen.has(i) && <Shown isShown={i === index}>{child}</Shown>}
        </div>
      ))}
    </div>
  );
}
