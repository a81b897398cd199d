import { BasicTodayBets } from './basic_today_bets';
import styles from './prematch_highlights.module.css';
import { PrematchPopularMatches } from './prematch_popular_matches';

/** What is worth a look before the games start. */
export const PrematchHighlights = () => (
  <div className={styles.highlights}>
    <PrematchPopularMatches />
    <BasicTodayBets />
  </div>
);
