import { type ReactNode, useEffect, useRef, useState } from 'react';
import { useLanguage } from '@/components/use_tr';
import { LanguageSystem } from '@/core/language/language_system';
import styles from './slip_item.module.css';

const listeners = new WeakMap<Element, (isSeen: boolean) => void>();
let observer: IntersectionObserver | undefined;

/** In a function of its own: made beside an entry, the observer would keep that entry in memory. */
const watch = () =>
  new IntersectionObserver(
    (entries) => {
      for (const { target, isIntersecting } of entries) listeners.get(target)?.(isIntersecting);
    },
    { rootMargin: '200px' },
  );

/** One observer for all entries: a slip may hold a hundred. */
function observe(element: Element, listener: (isSeen: boolean) => void): () => void {
  observer ??= watch();
  listeners.set(element, listener);
  observer.observe(element);
  return () => observer?.unobserve(element);
}

interface SlipItemProps {
  children: ReactNode;
  /** The selection's id. */
  id?: number;
  /** How many entries follow. The slip opens at its end. */
  following?: number;
}

/** As many entries as any phone shows. */
const SHOWN_AT_FIRST = 12;

/**
 * An entry in the list of the slip. Until it comes near the screen it is empty, and out of sight again it rests: prices
 * move on, but nothing is drawn for them.
 */
export function SlipItem({ children, id, following = 0 }: SlipItemProps) {
  useLanguage();
  const direction = LanguageSystem.isRTLLocale() ? 'rtl' : 'ltr';
  const ref = useRef<HTMLLIElement>(null);
  const [isSeen, setSeen] = useState(following < SHOWN_AT_FIRST);
  const shown = useRef<ReactNode>(null);
  if (isSeen) shown.current = children;
  useEffect(() => (ref.current ? observe(ref.current, setSeen) : undefined), []);
  return (
    <li
      ref={ref}
      className={styles.item}
      // Only entries that far up may rest: Safari at times leaves a resting one empty, in a sheet that still moves.
      data-rests={following >= SHOWN_AT_FIRST}
      data-testid={id === undefined ? undefined : 'selection'}
      data-id={id}
    >
      {/* When the page turns round, Safari shows a box that is there already at its other end. */}
      <div key={direction} dir={direction} className={styles.swiped}>
        {shown.current}
      </div>
    </li>
  );
}
