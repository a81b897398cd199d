import { BasicTodayBets } from '../../shared/basic_today_bets';
import { PrematchPopularMatches } from '../../shared/prematch_popular_matches';
import styles from './prematch_highlights.module.css';

/** What is worth a look before the games start. */
export const PrematchHighlights = () => (
  <div className={styles.highlights}>
    <PrematchPopularMatches />
    <BasicTodayBets />
  </div>
);
