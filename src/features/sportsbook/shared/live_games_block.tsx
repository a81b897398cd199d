/*
 * Reads a block's settings and falls back to 3 sports and 5 games for its limits.
 */
import { aboveZero } from '@/core/json';
import type { BlockProps } from '@/navigation/blocks/blocks';
import { BasicLiveGames } from './basic_live_games';

export const Block = ({ settings }: BlockProps) => (
  <BasicLiveGames
    sportsLimit={aboveZero(settings.sportsLimit) ?? 3}
    gamesLimit={aboveZero(settings.gamesLimit) ?? 5}
  />
);
