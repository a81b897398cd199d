/*
 * Lets the player put together a filter for the history without touching the one in force. The
 * page starts from the applied filter and keeps its own draft, which every field changes through
 * one function. `FilterPage` gets the draft, the applied filter and the initial one together.
 */
import { useState } from 'react';
import { useTr } from '@/components/use_tr';
import { CustomDropDown } from '@/navigation/choosers/custom_drop_down';
import { FilterPage } from '@/navigation/history/filter_page';
import { PeriodFields } from '@/navigation/history/period_fields';
import {
  type LimitsHistoryFilterModel,
  productOptions,
  typeOptions,
  wholeHistory,
} from './limits_history_filter';

const TEXTS = 'USER.USER_PAGE.DEPOSIT_LIMITS.TAB.LIMITS_HISTORY';

/** Which changes the history shows. Closes with the filter, or with nothing when the player went back. */
export function LimitsHistoryFilterPage({ filter: applied }: { filter: LimitsHistoryFilterModel }) {
  const tr = useTr();
  const [filter, setFilter] = useState(applied);
  // Merges into the draft of the current render, so a second call before the next render would
  // undo the first. Fields that belong together, such as `period` and `dateRange`, have to come in
  // one call.
  const change = (changes: Partial<LimitsHistoryFilterModel>) => setFilter({ ...filter, ...changes });
  const translated = (options: typeof typeOptions) =>
    options.map(({ value, title }) => ({ value, title: tr(title) }));
  // The draft is complete once it has a period with a length or a range of dates. A period whose
  // `seconds` are null needs the range.
  return (
    <FilterPage
      draft={filter}
      applied={applied}
      initial={wholeHistory}
      onReset={() => setFilter(wholeHistory)}
      isComplete={filter.period.seconds !== null || filter.dateRange !== null}
      texts={{
        TITLE: `${TEXTS}.FILTER.TITLE`,
        RESET_BUTTON: 'COUPON.MY_BETS_FILTER.RESET_BUTTON',
        SHOW_BUTTON: `${TEXTS}.BUTTON`,
      }}
    >
      <CustomDropDown
        label={tr(`${TEXTS}.FILTER.PRODUCT`)}
        items={translated(productOptions())}
        value={filter.product}
        onChanged={(product) => change({ product })}
      />
      <CustomDropDown
        label={tr(`${TEXTS}.FILTER.TYPE`)}
        items={translated(typeOptions)}
        value={filter.type}
        onChanged={(type) => change({ type })}
      />
      <PeriodFields filter={filter} onChanged={change} />
    </FilterPage>
  );
}
