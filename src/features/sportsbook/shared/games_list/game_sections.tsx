import { Fragment } from 'react';
import type { SliversGameCardModel } from '@/line/game_sections';
import type { GamesProvider } from '../games_provider';
import { GameSliversHeader } from '../widgets/game_slivers_header';
import { GameCardOf } from './game_card_of';

interface GameSectionsProps {
  sections: readonly SliversGameCardModel[];
  provider: GamesProvider;
  isPrematch?: boolean;
}

/** A few games as part of a longer page. */
export const GameSections = ({ sections, provider, isPrematch }: GameSectionsProps) =>
  sections.map((group) => (
    <Fragment key={`${group.leadGame.regionId}_${group.leadGame.competitionId}`}>
      <GameSliversHeader group={group} isPrematch={isPrematch} />
      {group.games.map(({ id }) => (
        <GameCardOf key={id} id={id} provider={provider} withBottomBorder />
      ))}
    </Fragment>
  ));
