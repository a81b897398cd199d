import { PopularCompetitionsSection } from '../../shared/highlights/popular_competitions';

export const Block = () => <PopularCompetitionsSection />;
