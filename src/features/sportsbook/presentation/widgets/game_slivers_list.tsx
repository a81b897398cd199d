import { useVirtualizer } from '@tanstack/react-virtual';
import { useLayoutEffect, useMemo, useRef, useState } from 'react';
import { scrollParent } from '@/components/search/scroll_parent';
import { useNotifier } from '@/components/use_provider';
import type { SliversGameCardModel } from '@/line/game_sections';
import { GameCardOf } from '../games_list/game_card_of';
import type { GamesProvider } from '../games_provider';
import { GameSliversHeader, type GameSliversHeaderProps } from './game_slivers_header';
import styles from './game_slivers_list.module.css';

interface GameSliversListProps extends Omit<GameSliversHeaderProps, 'group'> {
  provider: GamesProvider;
}

type Row = { group: SliversGameCardModel } | { gameId: number };

const HEADER_HEIGHT = 40;
const CARD_HEIGHT = 147;
/** The last card can be scrolled clear of what floats at the foot of the page. */
const END_SPACE = 78;

const toRows = (sections: readonly SliversGameCardModel[]): Row[] =>
  sections.flatMap((group) => [{ group }, ...group.games.map(({ id }) => ({ gameId: id }))]);

const keyOf = (row: Row) => ('group' in row ? `section_${row.group.leadGame.id}` : row.gameId);

/**
 * Sections of games, as many as there are: only what is near the screen exists. The list lies in whatever scrolls the
 * page, alone or below other things.
 */
export function GameSliversList({ provider, ...header }: GameSliversListProps) {
  const sections = useNotifier(provider, (games) => games.sections);
  const list = useRef<HTMLDivElement>(null);
  const [top, setTop] = useState(0);
  const rows = useMemo(() => toRows(sections), [sections]);
  const virtualizer = useVirtualizer({
    count: rows.length,
    getScrollElement: () => list.current && scrollParent(list.current),
    scrollMargin: top,
    paddingEnd: END_SPACE,
    overscan: 4,
    estimateSize: (index) => (rows[index] && 'group' in rows[index] ? HEADER_HEIGHT : CARD_HEIGHT),
    getItemKey: (index) => (rows[index] ? keyOf(rows[index]) : index),
  });

  // At each draw, since what lies above the list may have grown.
  useLayoutEffect(() => {
    const { scrollElement } = virtualizer;
    if (!list.current || !scrollElement) return;
    const distance = list.current.getBoundingClientRect().top - scrollElement.getBoundingClientRect().top;
    setTop(Math.round(distance + scrollElement.scrollTop));
  });

  return (
    <div ref={list} className={styles.list} style={{ height: virtualizer.getTotalSize() }}>
      {virtualizer.getVirtualItems().map(({ index, key, start }) => {
        const row = rows[index];
        return (
          <div
            key={key}
            ref={virtualizer.measureElement}
            data-index={index}
            className={styles.row}
            style={{ top: start - top }}
          >
            {row && 'group' in row && <GameSliversHeader group={row.group} {...header} />}
            {row && 'gameId' in row && <GameCardOf id={row.gameId} provider={provider} withBottomBorder />}
          </div>
        );
      })}
    </div>
  );
}
