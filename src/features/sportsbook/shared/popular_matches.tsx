import { Provide, useProvider } from '@/components/use_provider';
import {
  newPopularMatches,
  PopularMatchesProvider,
} from '../presentation/highlights/popular_matches_provider';
import { GamesOfSports } from './games_list/games_of_sports';
import { StickySections } from './games_list/sticky_sections';

/** All games that the partner promotes, sport by sport, for a page that has something above them. */
export const PopularMatches = () => (
  <Provide type={PopularMatchesProvider} create={newPopularMatches}>
    <Matches />
  </Provide>
);

function Matches() {
  const provider = useProvider(PopularMatchesProvider, (popular) => popular);
  return (
    <GamesOfSports provider={provider} isBlock>
      <StickySections provider={provider} />
    </GamesOfSports>
  );
}
