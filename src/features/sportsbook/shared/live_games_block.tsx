import { asInt } from '@/core/json';
import type { BlockProps } from '@/navigation/blocks/blocks';
import { BasicLiveGames } from './basic_live_games';

export const Block = ({ settings }: BlockProps) => (
  <BasicLiveGames sportsLimit={asInt(settings.sportsLimit, 3)} gamesLimit={asInt(settings.gamesLimit, 5)} />
);
