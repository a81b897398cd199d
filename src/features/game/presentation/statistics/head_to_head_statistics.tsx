/*
 * Compares two teams by a fixed set of live statistics, each as two numbers with a bar between
 * them. The values are read from the game's statistics and made into numbers before the bar is
 * drawn.
 */
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { GameStatsModel } from '@/line/live_game';
import { getStatistic, LiveStatistics } from '@/line/live_statistics';
import styles from './head_to_head_statistics.module.css';

const { dangerousAttack, shotOnTarget, shotOffTarget, corner, yellowCard, redCard } = LiveStatistics;
/**
 * The rows appear in this order.
 */
const OPTIONS = [dangerousAttack, shotOnTarget, shotOffTarget, corner, yellowCard, redCard];

export function HeadToHeadStatistics({ stats }: { stats: GameStatsModel }) {
  const tr = useTr();
  return (
    <dl className={styles.compare}>
      {OPTIONS.map((option) => {
        // A value that is missing or can't be read as a number counts as 0, so the bar is given no
        // NaN.
        const { team1Value, team2Value } = getStatistic(stats, option);
        return (
          <div key={option.key} className={styles.option}>
            <Text as="dt" style="bodyR12_16" color="textSoft">
              {tr(option.titleTrKey)}
            </Text>
            <dd className={styles.line}>
              <HeadToHeadProgressLine home={Number(team1Value) || 0} away={Number(team2Value) || 0} />
            </dd>
          </div>
        );
      })}
    </dl>
  );
}

/** The larger number leads. */
function HeadToHeadProgressLine({ home, away }: { home: number; away: number }) {
  // At 3 to 5 the 3 is soft and the 5 keeps the default colour. At 2 to 2 neither is soft, at 0 to
  // 0 both are.
  const colorOf = (own: number, other: number) => (own < other || own === 0 ? 'textSoft' : undefined);
  // The bar shows the home share: 3 to 5 gives 300 / 8, or 37.5%. At 0 to 0 the divisor becomes 1,
  // so the width is 0% instead of NaN, and the track is marked as empty.
  return (
    <>
      <Text style="bodyS12_16" color={colorOf(home, away)}>
        {home}
      </Text>
      <span className={styles.track} data-empty={home + away === 0}>
        <span style={{ width: `${(100 * home) / (home + away || 1)}%` }} />
      </span>
      <Text style="bodyS12_16" color={colorOf(away, home)}>
        {away}
      </Text>
    </>
  );
}
