import type { ReactNode } from 'react';
import { FilterPage } from '@/navigation/history/filter_page';
import type { BetHistoryFilterModel } from '../domain/bet_history_filter';

export interface BetHistoryFilterProps {
  /** In force, and where "Reset" leads. */
  filter: BetHistoryFilterModel;
  initial: BetHistoryFilterModel;
}

interface FilterFrameProps extends BetHistoryFilterProps {
  /** As the player has changed it. */
  draft: BetHistoryFilterModel;
  onReset: () => void;
  /** Keys of the texts begin with it. */
  texts: string;
  children: ReactNode;
}

/** Which bets a history shows. */
export const FilterFrame = ({ filter, ...rest }: FilterFrameProps) => (
  <FilterPage
    {...rest}
    applied={filter}
    // Days of one's own are to be named first.
    isComplete={rest.draft.period.seconds !== null || rest.draft.dateRange !== null}
  />
);
