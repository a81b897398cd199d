/*
 * Shows popular matches as a block, as many as the settings ask for, but at least 1 and at most 5.
 */
import { aboveZero } from '@/core/json';
import type { BlockProps } from '@/navigation/blocks/blocks';
import { PopularMatchesWidget } from '../highlights/popular_matches_widget';

const MOST = 5;

export const Block = ({ settings }: BlockProps) => (
  <PopularMatchesWidget
    limit={Math.max(1, Math.min(MOST, aboveZero(settings.displayedGamesLimitPerSport) ?? MOST))}
  />
);
