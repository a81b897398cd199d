import { MultipleOfTheDay } from '@/features/coupon/shared/multiple_of_the_day';
import { QuickBetRow } from '@/features/coupon/shared/quick_bet_row';
import { PrematchMyTeamsSection } from '@/features/favourites/shared/my_teams_section';
import { defaultTimePeriods } from '../../domain/time_periods';
import { BoostedBets } from '../highlights/boosted_bets';
import { NationalEvents } from '../highlights/national_events';
import { PopularCompetitionsSection } from '../highlights/popular_competitions';
import { PrematchPopularMatches } from '../highlights/prematch_popular_matches';
import { UpcomingMatchesWidget } from '../highlights/upcoming_matches_widget';
import styles from './prematch_highlights.module.css';

/** What is worth a look before the games start. */
export const PrematchHighlights = () => (
  <div className={styles.highlights}>
    <QuickBetRow />
    <PrematchMyTeamsSection />
    <PopularCompetitionsSection />
    <PrematchPopularMatches />
    <UpcomingMatchesWidget limit={15} periods={defaultTimePeriods} />
    <NationalEvents />
    <BoostedBets />
    <MultipleOfTheDay />
  </div>
);
