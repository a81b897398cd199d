import { useVirtualizer } from '@tanstack/react-virtual';
import { useCallback, useMemo, useRef, useState } from 'react';
import { scrollParent } from '@/components/common/scroll_parent';
import type { CompetitionModel, PrematchRegionModel, PrematchSportModel } from '@/line/prematch_menu';
import { CompetitionRow, RegionRow } from './menu_rows';
import styles from './region_list.module.css';

type Row = { region: PrematchRegionModel; competition?: CompetitionModel };

const ROW_HEIGHT = 48;
/** The last row can be scrolled clear of what floats at the foot of the page. */
const END_SPACE = 78;

const toRows = (regions: readonly PrematchRegionModel[], open: ReadonlySet<number>): Row[] =>
  regions.flatMap((region) => [
    { region },
    ...(open.has(region.id) ? region.competitions.map((competition) => ({ region, competition })) : []),
  ]);

interface RegionListProps {
  sport: PrematchSportModel;
  onTap: (competition: CompetitionModel, sport: PrematchSportModel) => unknown;
}

/** The regions of a sport. Each unfolds to its competitions. */
export function RegionList({ sport, onTap }: RegionListProps) {
  const list = useRef<HTMLDivElement>(null);
  const [open, setOpen] = useState<ReadonlySet<number>>(new Set());
  const rows = useMemo(() => toRows(sport.regionsList, open), [sport, open]);
  const virtualizer = useVirtualizer({
    count: rows.length,
    getScrollElement: () => list.current && scrollParent(list.current),
    estimateSize: () => ROW_HEIGHT,
    paddingEnd: END_SPACE,
    overscan: 8,
    getItemKey: (index) => `${rows[index]?.region.id}_${rows[index]?.competition?.id}`,
  });
  const toggle = useCallback(
    (id: number) =>
      setOpen((last) => new Set(last.has(id) ? [...last].filter((other) => other !== id) : [...last, id])),
    [],
  );

  return (
    <div ref={list} className={styles.list} style={{ height: virtualizer.getTotalSize() }}>
      {virtualizer.getVirtualItems().map(({ index, key, start }) => {
        const row = rows[index];
        return (
          row && (
            <div key={key} className={styles.row} style={{ transform: `translateY(${start}px)` }}>
              {row.competition ? (
                <CompetitionRow competition={row.competition} sport={sport} onTap={onTap} />
              ) : (
                <RegionRow region={row.region} isOpen={open.has(row.region.id)} onTap={toggle} />
              )}
            </div>
          )
        );
      })}
    </div>
  );
}
