import { type ElementType, useEffect, useRef } from 'react';
import { glide } from '@/platform/motion';
import { afterFrame } from '../after_frame';
import { Icon } from '../icons/icon';
import styles from './strip_edges.module.css';

/**
 * Where text runs from right to left, Safari has the edges stick as far from their place as the strip can be scrolled.
 * There they make the strip longer, so that one correction isn't enough: each brings them closer to their place.
 */
function putInPlace(edges: HTMLElement, strip: HTMLElement): void {
  const place = strip.getBoundingClientRect().right - Number.parseFloat(getComputedStyle(strip).paddingRight);
  const before = Number.parseFloat(edges.style.translate) || 0;
  edges.style.translate = `${before + place - edges.getBoundingClientRect().right}px`;
}

/**
 * The last thing in a strip that scrolls sideways. Shows where there is more, and lets a mouse get there: by its wheel,
 * and by arrows. Keys and fingers do without.
 */
export function StripEdges({ as: Tag = 'span' }: { as?: ElementType }) {
  const edges = useRef<HTMLElement>(null);

  const roomOf = (strip: HTMLElement) => {
    // `scrollLeft` counts down from 0 where the text runs from right to left.
    const before = Math.abs(strip.scrollLeft);
    return { before, after: strip.scrollWidth - strip.clientWidth - before };
  };
  const move = (by: number, behavior: ScrollBehavior) => {
    const strip = edges.current?.parentElement;
    const direction = strip && getComputedStyle(strip).direction === 'rtl' ? -1 : 1;
    strip?.scrollBy({ left: direction * by, behavior });
  };

  // Runs at each draw, since there may be more in the strip now.
  useEffect(() => {
    const strip = edges.current?.parentElement;
    if (!strip) return;
    const stop = new AbortController();
    const measure = () => {
      const { before, after } = roomOf(strip);
      strip.dataset.more = `${before > 1 ? 'before' : ''} ${after > 1 ? 'after' : ''}`.trim();
    };
    const turn = (event: WheelEvent) => {
      const { before, after } = roomOf(strip);
      // At the end of the strip the wheel scrolls the page.
      if (event.deltaX || event.ctrlKey || (event.deltaY > 0 ? after : before) <= 1) return;
      event.preventDefault();
      move(event.deltaY, 'instant');
    };
    // Measures after the frame that shows the strip, which would be laid out twice otherwise.
    const wait = afterFrame(() => {
      measure();
      const { direction, paddingInlineStart } = getComputedStyle(strip);
      edges.current?.style.setProperty('--side', paddingInlineStart);
      if (direction !== 'rtl') return;
      const settle = () => edges.current && putInPlace(edges.current, strip);
      settle();
      requestAnimationFrame(settle);
    });
    strip.addEventListener('scroll', measure, { passive: true, signal: stop.signal });
    strip.addEventListener('wheel', turn, { passive: false, signal: stop.signal });
    addEventListener('resize', measure, stop);
    return () => {
      wait();
      stop.abort();
    };
  });

  const arrow = (side: 'before' | 'after') => (
    <button
      type="button"
      tabIndex={-1}
      className={styles[side]}
      onClick={() => move((side === 'after' ? 0.8 : -0.8) * (edges.current?.clientWidth ?? 0), glide())}
    >
      <Icon name={side === 'after' ? 'next' : 'back'} size={20} />
    </button>
  );
  return (
    <Tag ref={edges} className={styles.edges} aria-hidden="true">
      {arrow('before')}
      {arrow('after')}
    </Tag>
  );
}
