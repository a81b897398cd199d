/*
 * Shows regions and their competitions as one flat list, because LongList takes a plain array of
 * rows. Unfolding a region changes the list of open ids, from which the rows are built again.
 */
import { useMemo } from 'react';
import { LongList } from '@/components/common/long_list';
import { useUnfolded } from '@/components/use_unfolded';
import type { CompetitionModel, PrematchRegionModel, PrematchSportModel } from '@/line/prematch_menu';
import { CompetitionRow, RegionRow } from './menu_rows';
import styles from './region_list.module.css';

/**
 * A row without a competition is the region's own.
 */
type Row = { region: PrematchRegionModel; competition?: CompetitionModel };

/**
 * With two regions of 2 and 3 competitions and only the second open, this gives 5 rows: both
 * regions, then the 3 competitions.
 */
const toRows = (regions: readonly PrematchRegionModel[], open: readonly number[]): Row[] =>
  regions.flatMap((region) => [
    { region },
    ...(open.includes(region.id) ? region.competitions.map((competition) => ({ region, competition })) : []),
  ]);

interface RegionListProps {
  sport: PrematchSportModel;
  onTap: (competition: CompetitionModel, sport: PrematchSportModel) => unknown;
}

/** The regions of a sport. Each unfolds to its competitions. */
export function RegionList({ sport, onTap }: RegionListProps) {
  // The key holds the sport's id, so each sport has its own open regions.
  const [open, toggle] = useUnfolded(`regions.${sport.id}`);
  const rows = useMemo(() => toRows(sport.regionsList, open), [sport, open]);

  // A key joins both ids, since entries for a whole region share the competition id 0. A region's
  // own row ends in 'undefined', which no numeric id matches.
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
          <RegionRow region={region} isOpen={open.includes(region.id)} onTap={toggle} />
        )
      }
    </LongList>
  );
}
