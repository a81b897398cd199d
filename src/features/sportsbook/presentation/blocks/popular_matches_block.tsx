import { PrematchPopularMatches } from '../../shared/prematch_popular_matches';

export const Block = () => <PrematchPopularMatches />;
