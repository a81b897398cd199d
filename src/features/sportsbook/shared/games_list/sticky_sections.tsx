import { defaultRangeExtractor, useVirtualizer } from '@tanstack/react-virtual';
import { useCallback, useMemo, useRef } from 'react';
import { scrollParent } from '@/components/common/scroll_parent';
import { useScrollMargin } from '@/components/common/use_scroll_margin';
import { useSteadyRows } from '@/components/common/use_steady_rows';
import { useNotifier } from '@/components/use_provider';
import type { SliversGameCardModel } from '@/line/game_sections';
import type { GamesProvider } from '../games_provider';
import { GameSliversHeader, type GameSliversHeaderProps } from '../widgets/game_slivers_header';
import { GameCardOf } from './game_card_of';
import styles from './sticky_sections.module.css';

interface StickySectionsProps extends Omit<GameSliversHeaderProps, 'group'> {
  provider: GamesProvider;
}

/** A section's header, or one of its games. `head` and `last` are the first and the last row of the section. */
interface Row {
  group: SliversGameCardModel;
  gameId?: number;
  head: number;
  last: number;
}

const HEADER_HEIGHT = 40;
const CARD_HEIGHT = 147;

function toRows(sections: readonly SliversGameCardModel[]): Row[] {
  const rows: Row[] = [];
  for (const group of sections) {
    const head = rows.length;
    const place = { group, head, last: head + group.games.length };
    rows.push(place, ...group.games.map(({ id }) => ({ gameId: id, ...place })));
  }
  return rows;
}

const keyOf = ({ group, gameId }: Row) => gameId ?? `section_${group.leadGame.id}`;

/**
 * All games of a provider, as many as there are: only what is near the screen exists. The list lies in whatever
 * scrolls the page, alone or below other things. The header of the section that is being read stays in view,
 * `--list-top` below the top of the page, until the next one pushes it away.
 */
export function StickySections({ provider, ...header }: StickySectionsProps) {
  const sections = useNotifier(provider, (games) => games.sections);
  const list = useRef<HTMLDivElement>(null);
  const top = useScrollMargin(list);
  const rows = useMemo(() => toRows(sections), [sections]);
  // While this function stays the same, the places of all rows aren't worked out anew.
  const getItemKey = useCallback((index: number) => (rows[index] ? keyOf(rows[index]) : index), [rows]);
  const virtualizer = useVirtualizer({
    count: rows.length,
    getScrollElement: () => list.current && scrollParent(list.current),
    scrollMargin: top,
    overscan: 4,
    estimateSize: (index) => (rows[index]?.gameId === undefined ? HEADER_HEIGHT : CARD_HEIGHT),
    getItemKey,
    rangeExtractor: (range) => {
      const near = defaultRangeExtractor(range);
      // However far up the section begins, its header is in view.
      return [...new Set([rows[near[0] ?? 0]?.head ?? 0, ...near])];
    },
  });

  useSteadyRows(virtualizer, { items: rows });

  // Has to be asked before `range`, which it works out.
  const items = virtualizer.getVirtualItems();
  const { startIndex, endIndex } = virtualizer.range ?? { startIndex: 0, endIndex: Number.POSITIVE_INFINITY };
  return (
    <div ref={list} className={styles.list} style={{ height: virtualizer.getTotalSize() }}>
      {items.map(({ index, key, start }) => {
        const row = rows[index];
        if (!row) return null;
        const measured = { ref: virtualizer.measureElement, 'data-index': index };
        if (row.gameId !== undefined) {
          return (
            <div key={key} {...measured} className={styles.row} style={{ top: start - top }}>
              <GameCardOf
                id={row.gameId}
                provider={provider}
                withBottomBorder
                searchText={header.searchText}
                isResting={index < startIndex || index > endIndex}
              />
            </div>
          );
        }
        const end = virtualizer.measurementsCache[row.last]?.end ?? start;
        return (
          <div key={key} className={styles.section} style={{ top: start - top, height: end - start }}>
            <div {...measured} className={styles.header}>
              <GameSliversHeader group={row.group} {...header} />
            </div>
          </div>
        );
      })}
    </div>
  );
}
