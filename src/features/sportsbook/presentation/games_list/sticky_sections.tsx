import { useEffect, useMemo, useRef, useState } from 'react';
import { scrollParent } from '@/components/search/scroll_parent';
import { useNotifier } from '@/components/use_provider';
import type { GamesProvider } from '../games_provider';
import { GameSliversHeader, type GameSliversHeaderProps } from '../widgets/game_slivers_header';
import { GameSliversList } from '../widgets/game_slivers_list';
import styles from './sticky_sections.module.css';

interface StickySectionsProps extends Omit<GameSliversHeaderProps, 'group'> {
  provider: GamesProvider;
}

/**
 * All games of a provider. The header of the section that is being read stays in view, `--list-top` below the top of
 * the page, until the next one pushes it away.
 */
export function StickySections({ provider, ...header }: StickySectionsProps) {
  const sections = useNotifier(provider, (games) => games.sections);
  const groupOfRow = useMemo(
    () => sections.flatMap((group) => [group, ...group.games.map(() => group)]),
    [sections],
  );
  const stuck = useRef<HTMLDivElement>(null);
  const list = useRef<HTMLDivElement>(null);
  const [passingRow, setPassingRow] = useState(-1);

  // biome-ignore lint/correctness/useExhaustiveDependencies: with other sections another one is being read
  useEffect(() => {
    const follow = () => {
      const rows = [...(list.current?.firstElementChild?.children ?? [])] as HTMLElement[];
      const { top = 0, bottom = 0 } = stuck.current?.getBoundingClientRect() ?? {};
      const passing = rows.findIndex((row) => row.getBoundingClientRect().bottom > top);
      const isAbove = (rows[passing]?.getBoundingClientRect().top ?? 0) >= top;
      setPassingRow(isAbove ? -1 : Number(rows[passing]?.dataset.index));
      const next = rows[passing + 1];
      const push = next?.querySelector('h2') ? next.getBoundingClientRect().top - bottom : 0;
      stuck.current?.style.setProperty('--push', `${Math.min(0, push)}px`);
    };
    follow();
    const stop = new AbortController();
    const options = { passive: true, signal: stop.signal };
    (list.current && scrollParent(list.current))?.addEventListener('scroll', follow, options);
    // The bars above have made room, or taken it.
    stuck.current?.addEventListener('transitionend', follow, options);
    return () => stop.abort();
  }, [sections]);

  const group = groupOfRow[passingRow];
  return (
    <>
      <div ref={stuck} className={styles.stuck}>
        {group && <GameSliversHeader group={group} {...header} />}
      </div>
      <div ref={list}>
        <GameSliversList provider={provider} {...header} />
      </div>
    </>
  );
}
