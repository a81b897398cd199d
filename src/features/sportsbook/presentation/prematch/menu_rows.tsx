/*
 * Draws the two kinds of row in the menu of coming games: a region that unfolds, and a competition
 * that opens. Neither holds state: whether a region is open comes from the parent, and taps are
 * reported back to it. Both are memoised, so a long list redraws only rows whose props have
 * changed, provided the parent passes the same callbacks and models again.
 */
import { memo } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Flag } from '@/components/flags/flag';
import { Icon } from '@/components/icons/icon';
import { CompetitionLogo } from '@/components/match/competition_logo';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { CompetitionModel, PrematchRegionModel, PrematchSportModel } from '@/line/prematch_menu';
import styles from './menu_rows.module.css';

interface RegionRowProps {
  region: PrematchRegionModel;
  isOpen: boolean;
  /**
   * Takes the id, so that one function serves all rows. A closure for each region would be new on
   * each render and defeat memo.
   */
  onTap: (id: number) => void;
}

export const RegionRow = memo(function RegionRow({ region, isOpen, onTap }: RegionRowProps) {
  const { id, alias, name, count } = region;
  return (
    <BlinkWell
      className={styles.row}
      aria-expanded={isOpen}
      onTap={() => onTap(id)}
      data-testid={`region_${id}`}
    >
      <Flag region={alias} size={20} />
      <Text style="bodyR16" maxLines={1} dir="auto" className={styles.name}>
        {name}
      </Text>
      <Text style="bodyR13" color="textSoft">
        {count}
      </Text>
      <Icon name="chevronDown" size={20} className={styles.chevron} />
    </BlinkWell>
  );
});

interface CompetitionRowProps {
  competition: CompetitionModel;
  sport: PrematchSportModel;
  /**
   * Gets the sport as well, since the league page needs its name and id beside those of the
   * competition.
   */
  onTap: (competition: CompetitionModel, sport: PrematchSportModel) => unknown;
}

export const CompetitionRow = memo(function CompetitionRow({
  competition,
  sport,
  onTap,
}: CompetitionRowProps) {
  const tr = useTr();
  // An id of 0 stands for the whole region: the row then shows the translated words for all its
  // games instead of a name.
  const { id, name, game, regionAlias } = competition;
  return (
    <BlinkWell
      className={`${styles.row} ${styles.inner}`}
      onTap={() => onTap(competition, sport)}
      data-testid={`competition_${id}`}
    >
      <CompetitionLogo competitionId={id} regionAlias={regionAlias} />
      <Text style="bodyR14" maxLines={2} dir="auto" className={styles.name}>
        {id ? name : tr('SPORT.PRE_MATCH.LEAGUE.ALL_COUNTRY')}
      </Text>
      <Text style="bodyR13" color="textSoft">
        {game}
      </Text>
      <Icon name="next" size={20} className={styles.chevron} />
    </BlinkWell>
  );
});
