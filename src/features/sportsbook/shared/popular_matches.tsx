import type { ReactNode } from 'react';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import {
  newPopularMatches,
  PopularMatchesProvider,
} from '../presentation/highlights/popular_matches_provider';
import { GamesOfSports } from './games_list/games_of_sports';
import { StickySections } from './games_list/sticky_sections';
import { useReloadedSport } from './sport_tabs/use_reloaded_sport';

interface PopularMatchesProps {
  /** Stands above the games. Without any game it isn't shown. */
  header: ReactNode;
}

/** All games that the partner promotes, sport by sport, as the end of a page. */
export const PopularMatches = (props: PopularMatchesProps) => (
  <Provide type={PopularMatchesProvider} create={newPopularMatches}>
    <Matches {...props} />
  </Provide>
);

function Matches({ header }: PopularMatchesProps) {
  const provider = useProviderItself(PopularMatchesProvider);
  const choose = useReloadedSport(provider, 'popular');
  const hasNone = useProvider(
    PopularMatchesProvider,
    ({ status, tabs }) => status === 'loaded' && tabs.length === 0,
  );
  if (hasNone) return null;
  return (
    <>
      {header}
      <GamesOfSports provider={provider} onSport={choose} isBlock>
        <StickySections provider={provider} />
      </GamesOfSports>
    </>
  );
}
