/*
 * Shows today's bets as a block, with 7 games per sport where the settings give no usable limit.
 */
import { aboveZero } from '@/core/json';
import type { BlockProps } from '@/navigation/blocks/blocks';
import { BasicTodayBets } from '../today/basic_today_bets';

export const Block = ({ settings }: BlockProps) => (
  <BasicTodayBets gamesLimitPerSport={aboveZero(settings.displayedGamesLimitPerSport) ?? 7} />
);
