/*
 * Lists the results of one kind, live or finished, as a single flat run of rows: regions, and
 * under each unfolded region its competitions. The regions come from the kind's results and the
 * unfolded ids from useUnfolded; the two are merged into rows, so a tap on a region changes the
 * ids and thereby the list. A tap on a competition opens its page. The filter is read from the
 * kind and written back to it once the filter page has closed with a new one.
 */
import { useMemo } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { FiltersButton } from '@/components/buttons/filters_button';
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { LongList } from '@/components/common/long_list';
import { Flag } from '@/components/flags/flag';
import { GlyphIcon } from '@/components/icons/glyph_icon';
import { Icon } from '@/components/icons/icon';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { useUnfolded } from '@/components/use_unfolded';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { sportName } from '@/features/sportsbook/shared/sport_tabs/sport_name';
import { sportMark } from '@/features/sportsbook/shared/widgets/sport_band';
import { getSportOptionFromId } from '@/line/tables/sports';
import { MainNavigator } from '@/navigation/main_navigator';
import type { ResultsCompetitionModel, ResultsRegionModel } from '../data/read_results';
import { initialFilter, isSameFilter, sinceYesterday } from '../domain/results_filter';
import type { ResultsOfKind } from '../domain/results_matches_provider';
import styles from './results_list.module.css';
import { useLiveRefresh } from './use_results';

/** The regions of a sport, each with the competitions in which games were played. */
export function ResultsList({ kind }: { kind: ResultsOfKind }) {
  const tr = useTr();
  const filter = useNotifier(kind, (own) => own.filter);
  // For finished results isLive is false, and no timer is set.
  useLiveRefresh(kind.results, kind.isLive);
  // Waits until the filter page closes. If it closes without a filter, the one in force stays.
  const openFilter = async () => {
    const chosen = await MainNavigator.push('ResultsMatchesFilter', { isLive: kind.isLive });
    if (chosen) await kind.setFilter(chosen);
  };
  // The filter button stands outside Kept, so the filter can still be changed while results load
  // or when there are none.
  return (
    <>
      <div className={styles.filters}>
        <FiltersButton
          className={styles.button}
          hasFilters={!isSameFilter(filter, initialFilter)}
          onTap={openFilter}
        />
      </div>
      <Kept
        answer={kind.results}
        skeleton={<ResultsSkeleton />}
        empty={
          <EmptySection
            picture="no_results"
            title={tr('RESULTS_MATCHES.EMPTY_STATE.TITLE')}
            description={tr('RESULTS_MATCHES.EMPTY_STATE.SUBTITLE')}
          />
        }
      >
        {(regions) => <Regions regions={regions} kind={kind} />}
      </Kept>
    </>
  );
}

/**
 * Without a competition the row is the region itself; with one, it is a line beneath that region.
 * The list tells the two apart by this field alone.
 */
interface Row {
  region: ResultsRegionModel;
  competition?: ResultsCompetitionModel;
}

/**
 * Puts the competitions of an open region right behind it. Regions 1 and 2 with two and three
 * competitions, and open = [2], give 1 + 1 + 3 = 5 rows. An open id that no region has adds
 * nothing, so ids may outlast the results they came from.
 */
const toRows = (regions: readonly ResultsRegionModel[], open: readonly number[]): Row[] =>
  regions.flatMap((region) => [
    { region },
    ...(open.includes(region.regionId)
      ? region.competitions.map((competition) => ({ region, competition }))
      : []),
  ]);

function Regions({ regions, kind }: { regions: readonly ResultsRegionModel[]; kind: ResultsOfKind }) {
  // The key contains isLive, so the live and the finished list each remember their own unfolded
  // regions.
  const [open, toggle] = useUnfolded(`results.${kind.isLive}`);
  // Other renders hand LongList the same array, as long as neither the regions nor the open ids
  // have changed.
  const rows = useMemo(() => toRows(regions, open), [regions, open]);
  // The sport line is taken from the first region, so the regions are expected to be of one sport.
  // A region's own row gets a key like 7_undefined, which can't clash with a competition's, such
  // as 7_31.
  return (
    <>
      <SportLine region={regions[0]} kind={kind} />
      <LongList
        items={rows}
        keyOf={({ region, competition }) => `${region.regionId}_${competition?.competitionId}`}
        height={48}
        endSpace={78}
      >
        {({ region, competition }) =>
          competition ? (
            <CompetitionBlock competition={competition} isLive={kind.isLive} />
          ) : (
            <RegionBlock region={region} isOpen={open.includes(region.regionId)} onTap={toggle} />
          )
        }
      </LongList>
    </>
  );
}

/** The sport, and the days that the results are of. */
function SportLine({ region, kind }: { region: ResultsRegionModel | undefined; kind: ResultsOfKind }) {
  const dateRange = useNotifier(kind, ({ filter }) => filter.dateRange);
  // Comes after the hook, because hooks have to run in the same order on each render. Without a
  // region there is no sport to name.
  if (!region) return null;
  // A filter without days falls back on the range from sinceYesterday.
  const { start, end } = dateRange ?? sinceYesterday();
  // When both ends fall on one day the two texts are equal, and the Set below leaves one of them,
  // with no dash.
  const days = [start, end].map((day) => TimeSystem.toTimeFromDateTime(day, DateFormats.dayMonthFull));
  return (
    <div className={styles.sport}>
      <span className={styles.icon} style={{ color: sportMark(region.sportId) }}>
        <GlyphIcon {...getSportOptionFromId(region.sportId).icon} />
      </span>
      <Text as="h2" style="bodyS16" maxLines={1} className={styles.name}>
        {sportName(region)}
      </Text>
      {!kind.isLive && (
        <Text style="bodyM14_16" color="textSoft">
          {[...new Set(days)].join(' - ')}
        </Text>
      )}
    </div>
  );
}

interface RegionBlockProps {
  region: ResultsRegionModel;
  isOpen: boolean;
  /**
   * Gets the regionId, the same id that toRows looks for among the open ones.
   */
  onTap: (id: number) => void;
}

/**
 * The number of competitions is shown while the region is folded; once it is open, the rows
 * themselves tell.
 */
const RegionBlock = ({ region, isOpen, onTap }: RegionBlockProps) => (
  <BlinkWell className={styles.row} aria-expanded={isOpen} onTap={() => onTap(region.regionId)}>
    <Flag region={region.regionAlias} size={20} />
    <Text style="bodyR16" maxLines={1} dir="auto" className={styles.name}>
      {region.regionName}
    </Text>
    {!isOpen && (
      <Text style="bodyM14_16" color="textSoft">
        {region.competitions.length}
      </Text>
    )}
    <Icon name="chevronDown" size={20} className={styles.chevron} />
  </BlinkWell>
);

interface CompetitionBlockProps {
  competition: ResultsCompetitionModel;
  isLive: boolean;
}

/**
 * The page is given the id and isLive rather than the model, which is what useCompetition takes to
 * look the competition up in the current results.
 */
const CompetitionBlock = ({ competition, isLive }: CompetitionBlockProps) => (
  <BlinkWell
    className={`${styles.row} ${styles.competition}`}
    onTap={() => MainNavigator.push('CompetitionPage', { competitionId: competition.competitionId, isLive })}
  >
    <Text style="bodyR16" maxLines={2} dir="auto" className={styles.name}>
      {competition.competitionName}
    </Text>
    <Text style="bodyM14_16" color="textSoft">
      {competition.games.length}
    </Text>
    <Icon name="next" size={20} className={styles.chevron} />
  </BlinkWell>
);

/**
 * Widths of the placeholder names. They serve as React keys as well, so a repeated number would
 * clash.
 */
const WIDTHS = [64, 52, 70, 40, 58, 66, 46, 60, 54, 68, 50, 62];

/**
 * Uses the same sport and row classes as the real list, so both share one layout.
 */
const ResultsSkeleton = () => (
  <SkeletonArea>
    <div className={styles.sport}>
      <SkeletonBlock width={24} height={24} radius={12} />
      <SkeletonBlock width={72} height={14} />
    </div>
    {WIDTHS.map((width) => (
      <div key={width} className={`${styles.row} ${styles.ghost}`}>
        <SkeletonBlock width={20} height={20} radius={10} />
        <SkeletonBlock width={width} height={14} />
      </div>
    ))}
  </SkeletonArea>
);
