import { useLayoutEffect, useRef } from 'react';
import { LateStripEdges } from '@/components/common/late_strip_edges';
import { useTr } from '@/components/use_tr';
import type { SportsTabModel } from '@/line/sport_tabs';
import { SportTab } from './sport_tab';
import styles from './sport_tab_strip.module.css';

interface SportTabStripProps {
  /** In the order on screen: the pinned ones first. */
  tabs: readonly SportsTabModel[];
  selectedId: number | undefined;
  onTap: (sportId: number) => void;
  pinnedIds?: readonly number[];
  onPinTap?: (sportId: number) => void;
}

/** The sports of a page as cards in one row, with the selected one in view. */
export function SportTabStrip({ tabs, selectedId, onTap, pinnedIds = [], onPinTap }: SportTabStripProps) {
  const tr = useTr();
  const strip = useRef<HTMLUListElement>(null);
  const selected = tabs.findIndex(({ sportId }) => sportId === selectedId);
  const wasShown = useRef(false);

  useLayoutEffect(() => {
    const card = strip.current?.children[selected];
    if (!strip.current || !(card instanceof HTMLElement)) return;
    // The first card is in sight at first, and to ask for its place would lay out the whole page.
    if (selected > 0 || wasShown.current) {
      // Not scrollIntoView, which would scroll the page too.
      strip.current.scrollTo({
        left: card.offsetLeft + (card.offsetWidth - strip.current.offsetWidth) / 2,
        behavior: wasShown.current ? 'auto' : 'instant',
      });
    }
    wasShown.current = true;
  }, [selected]);

  return (
    <ul ref={strip} className={styles.strip} aria-label={tr('SPORT.TABS.TITLE')}>
      {tabs.map((tab) => (
        <SportTab
          key={tab.sportId}
          tab={tab}
          isSelected={tab.sportId === selectedId}
          isPinned={pinnedIds.includes(tab.sportId)}
          onTap={onTap}
          onPinTap={onPinTap}
        />
      ))}
      <LateStripEdges as="li" />
    </ul>
  );
}
