/*
 * Draws every section of a provider at once, each as a header followed by its cards. Cards get
 * only an id and fetch their own game.
 */
import { Fragment } from 'react';
import { useNotifier } from '@/components/use_provider';
import type { GamesProvider } from '../games_provider';
import { GameSliversHeader } from '../widgets/game_slivers_header';
import { GameCardOf } from './game_card_of';

/** A few games as part of a longer page. */
export function GameSections({ provider }: { provider: GamesProvider }) {
  const sections = useNotifier(provider, (games) => games.sections);
  // Region and competition together make the key, so two sections must not share both.
  return sections.map((group) => (
    <Fragment key={`${group.leadGame.regionId}_${group.leadGame.competitionId}`}>
      <GameSliversHeader group={group} />
      {group.games.map(({ id }) => (
        <GameCardOf key={id} id={id} provider={provider} withBottomBorder />
      ))}
    </Fragment>
  ));
}
