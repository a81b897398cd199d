import { SportTournamentsProvider } from '../domain/tournaments_provider';
import { TournamentsWidget } from '../presentation/tournaments_widget';

/** The tournaments of sports, as a tab beside the matches. */
export const SportTournaments = () => <TournamentsWidget type={SportTournamentsProvider} />;
