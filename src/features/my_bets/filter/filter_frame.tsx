import type { ReactNode } from 'react';
import { FilterPage } from '@/navigation/history/filter_page';
import type { BetHistoryFilterModel } from '../domain/bet_history_filter';

export interface BetHistoryFilterProps {
  /** The filter in force, and the one that "Reset" leads to. */
  filter: BetHistoryFilterModel;
  initial: BetHistoryFilterModel;
}

interface FilterFrameProps extends BetHistoryFilterProps {
  /** The filter as the player has changed it. */
  draft: BetHistoryFilterModel;
  onReset: () => void;
  /** What the keys of the texts begin with. */
  texts: string;
  children: ReactNode;
}

/** Which bets a history shows. */
export const FilterFrame = ({ filter, ...rest }: FilterFrameProps) => (
  <FilterPage
    {...rest}
    applied={filter}
    // A player who wants days of their own has to name them first.
    isComplete={rest.draft.period.seconds !== null || rest.draft.dateRange !== null}
  />
);
