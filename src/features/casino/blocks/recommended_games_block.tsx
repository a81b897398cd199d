/*
 * Shows a row of recommended games that belongs to whoever is logged in. Block waits until the
 * viewer is known, then provides a RecommendedGames for the player's id; Games picks it up and
 * chooses the title by whether that id is empty. A login or logout changes the id, and with it the
 * provider and its games.
 */
import { useCallback } from 'react';
import { UserProvider } from '@/account/user_provider';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { KeptContent } from '@/core/cms/kept_content';
import { aboveZero } from '@/core/json';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { BlockProps } from '@/navigation/blocks/blocks';
import { readGames, recommendedAddress } from '../shared/catalogue';
import type { CasinoGameModel } from '../shared/game_model';
import { GamesRow } from './games_row';

class RecommendedGames extends KeptContent<CasinoGameModel[]> {
  constructor(playerId: string) {
    // The address is built from the id given at construction, so one instance serves one player
    // only.
    super(OrbelSocket, () => recommendedAddress(playerId), readGames);
  }
}

/** What the catalogue has for this player, or for everybody while nobody is logged in. */
export function Block({ settings, wait }: BlockProps) {
  const playerId = useProvider(UserProvider, ({ userModel }) => userModel.id);
  const isUnknown = useProvider(UserProvider, ({ viewer }) => viewer.isUnknown);
  const create = useCallback(() => new RecommendedGames(playerId), [playerId]);
  // The games for everybody would give way to the player's own, just when a finger comes down.
  if (isUnknown) return wait;
  // The key remounts the row for another id, so games loaded for one player don't stay on the page
  // of the next.
  return (
    <Provide key={playerId} type={RecommendedGames} create={create}>
      <Games isPersonal={playerId !== ''} rows={aboveZero(settings.rows) ?? 1} />
    </Provide>
  );
}

/**
 * An empty player id gives the title for trending games, any other the title for personal ones.
 */
function Games({ isPersonal, rows }: { isPersonal: boolean; rows: number }) {
  const tr = useTr();
  return (
    <GamesRow
      answer={useProviderItself(RecommendedGames)}
      title={tr(isPersonal ? 'PAGE_BUILDER_AI_CASINO_PROMOTED' : 'PAGE_BUILDER_AI_CASINO_PROMOTE_TRENDING')}
      rows={rows}
    />
  );
}
