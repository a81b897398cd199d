/*
 * Shows upcoming matches as a block, with the time periods of the settings and a limit of 15 where
 * they give none.
 */
import { aboveZero } from '@/core/json';
import type { BlockProps } from '@/navigation/blocks/blocks';
import { readTimePeriods } from '../../domain/time_periods';
import { UpcomingMatchesWidget } from '../highlights/upcoming_matches_widget';

export const Block = ({ settings }: BlockProps) => (
  <UpcomingMatchesWidget
    limit={aboveZero(settings.displayedGamesLimitPerSport) ?? 15}
    periods={readTimePeriods(settings.timeFilterOptions)}
  />
);
