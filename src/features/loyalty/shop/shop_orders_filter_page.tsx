/*
 * Lets the player choose a state and a period for the shop orders. The choices change a draft
 * only, while the filter in force is handed to FilterPage beside it, so the two can be compared.
 * Reset puts the draft back to the blank filter, which means all states and the last month.
 */
import { useState } from 'react';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { CustomRoundedDatePicker } from '@/navigation/choosers/custom_rounded_date_picker';
import { Choices } from '@/navigation/history/choices';
import { FilterPage } from '@/navigation/history/filter_page';
import { blankFilter, type LoyaltyFilterModel, loyaltyStates } from './shop_orders';

const TEXTS = 'BONUSES.FILTERS_PAGE';

/** Which orders are shown. Closes with the filter, or with nothing when the player went back. */
export function ShopOrdersFilterPage({ filter: applied }: { filter: LoyaltyFilterModel }) {
  const tr = useTr();
  // The applied filter only starts the draft; a later change of the prop would not reach it.
  const [filter, setFilter] = useState(applied);
  return (
    <FilterPage
      draft={filter}
      applied={applied}
      initial={blankFilter}
      onReset={() => setFilter(blankFilter)}
      texts={TEXTS}
    >
      <Choices
        title={tr('LOYALTY_PROGRAM.FILTER_TITLE')}
        choices={loyaltyStates.map(({ value, name }) => ({ value, title: tr(name) }))}
        chosen={filter.state}
        onChosen={(state) => setFilter({ ...filter, state })}
      />
      <Text as="h2" style="headingS16_24">
        {tr(`${TEXTS}.PERIOD`)}
      </Text>
      <CustomRoundedDatePicker
        label={tr(`${TEXTS}.DATES`)}
        value={filter.dateRange ?? undefined}
        onChanged={(dateRange) => setFilter({ ...filter, dateRange })}
      />
    </FilterPage>
  );
}
