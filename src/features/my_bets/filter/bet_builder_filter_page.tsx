/*
 * Lets the player narrow the history of bet builder bets by number, period and result. Changes
 * gather in a draft of the page's own, which FilterFrame gets beside the filter in force.
 */
import { useState } from 'react';
import { PeriodFields } from '@/navigation/history/period_fields';
import type { BetHistoryFilterModel } from '../domain/bet_history_filter';
import { BetIdField, ResultField } from './filter_fields';
import { type BetHistoryFilterProps, FilterFrame } from './filter_frame';

const TEXTS = 'BET_BUILDER.FILTER_PAGE';
const RESULTS = [
  { value: 'bets', label: `${TEXTS}.RESULT_ALL` },
  { value: 'open_bets', label: `${TEXTS}.OPENED` },
  { value: 'won', label: `${TEXTS}.RESULT_WIN` },
  { value: 'lost', label: `${TEXTS}.RESULT_LOST` },
  { value: 'returned', label: `${TEXTS}.RESULT_RETURNED` },
] as const;

export function BetBuilderFilterPage(props: BetHistoryFilterProps) {
  // Only the first render reads props.filter; from then on the draft goes its own way until a
  // reset sets it to props.initial.
  const [filter, setFilter] = useState(props.filter);
  // Fields hand over only what they change, and the rest of the draft is kept.
  const onChanged = (changes: Partial<BetHistoryFilterModel>) => setFilter({ ...filter, ...changes });
  const field = { filter, onChanged, texts: TEXTS };
  return (
    <FilterFrame {...props} draft={filter} onReset={() => setFilter(props.initial)} texts={TEXTS}>
      <BetIdField {...field} />
      <PeriodFields filter={filter} onChanged={onChanged} />
      <ResultField {...field} items={RESULTS} />
    </FilterFrame>
  );
}
