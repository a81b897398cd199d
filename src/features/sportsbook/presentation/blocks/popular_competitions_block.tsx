/*
 * Renders the popular competitions section as a block that reads no settings.
 */
import { PopularCompetitionsSection } from '../highlights/popular_competitions';

export const Block = () => <PopularCompetitionsSection />;
