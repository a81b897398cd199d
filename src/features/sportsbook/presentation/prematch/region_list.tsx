import { useCallback, useMemo, useState } from 'react';
import { LongList } from '@/components/common/long_list';
import type { CompetitionModel, PrematchRegionModel, PrematchSportModel } from '@/line/prematch_menu';
import { CompetitionRow, RegionRow } from './menu_rows';
import styles from './region_list.module.css';

type Row = { region: PrematchRegionModel; competition?: CompetitionModel };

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
  const [open, setOpen] = useState<ReadonlySet<number>>(new Set());
  const rows = useMemo(() => toRows(sport.regionsList, open), [sport, open]);
  const toggle = useCallback(
    (id: number) =>
      setOpen((last) => new Set(last.has(id) ? [...last].filter((other) => other !== id) : [...last, id])),
    [],
  );

  return (
    <LongList
      items={rows}
      keyOf={({ region, competition }) => `${region.id}_${competition?.id}`}
      height={48}
      endSpace={78}
      rowClassName={styles.row}
    >
      {({ region, competition }) =>
        competition ? (
          <CompetitionRow competition={competition} sport={sport} onTap={onTap} />
        ) : (
          <RegionRow region={region} isOpen={open.has(region.id)} onTap={toggle} />
        )
      }
    </LongList>
  );
}
