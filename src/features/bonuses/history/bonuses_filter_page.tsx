/*
 * Lets the player edit a draft of the history's filter, kept in local state beside the applied
 * one. `FilterPage` gets both, together with the blank filter. A period and chosen dates replace
 * each other in the draft, so that one of them decides the window.
 */
import { useState } from 'react';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { CustomDropDown } from '@/navigation/choosers/custom_drop_down';
import { CustomRoundedDatePicker } from '@/navigation/choosers/custom_rounded_date_picker';
import { Choices } from '@/navigation/history/choices';
import { FilterPage } from '@/navigation/history/filter_page';
import { periods } from '@/navigation/history/periods';
import { type BonusesFilterModel, blankFilter, bonusesTypes } from './bonuses_filter';
import styles from './bonuses_filter_page.module.css';

const TEXTS = 'BONUSES.FILTERS_PAGE';

/** Which movements the history shows. Closes with the filter, or with nothing when the player went back. */
export function BonusesFilterPage({ filter: applied }: { filter: BonusesFilterModel }) {
  const tr = useTr();
  // `applied` only seeds the state: a later change of the prop doesn't touch the draft.
  const [filter, setFilter] = useState(applied);
  // Merges into the filter of this render, so fields that change together must go in one call: a
  // second call would undo the first.
  const change = (changes: Partial<BonusesFilterModel>) => setFilter({ ...filter, ...changes });
  const { product, period, dateRange } = filter;
  // No period at all counts as complete, since `undefined !== null`. A period whose `seconds` is
  // null is complete only with dates.
  return (
    <FilterPage
      draft={filter}
      applied={applied}
      initial={blankFilter()}
      onReset={() => setFilter(blankFilter())}
      isComplete={period?.seconds !== null || dateRange !== null}
      texts={TEXTS}
    >
      <Choices
        title={tr(`${TEXTS}.CATEGORY`)}
        choices={bonusesTypes().map(({ value, title }) => ({ value, title: tr(title) }))}
        chosen={product}
        onChosen={(next) => change({ product: next })}
      />
      <section className={styles.period}>
        <Text as="h2" style="headingS16_24">
          {tr(`${TEXTS}.PERIOD`)}
        </Text>
        <CustomDropDown
          label={tr(`${TEXTS}.SELECT_TITLE`)}
          items={periods.map((value) => ({ value: value.name, title: tr(value.name) }))}
          value={period?.name ?? null}
          onChanged={(name) => {
            const next = periods.find((one) => one.name === name) ?? null;
            // A period with a length drops the dates. One without a length needs them, so dates
            // chosen earlier stay.
            change({ period: next, dateRange: next?.seconds ? null : dateRange });
          }}
        />
        <Text as="p" style="bodyR14">
          {tr(`${TEXTS}.SELECT_DESCRIPTION`)}
        </Text>
        <CustomRoundedDatePicker
          label={tr(`${TEXTS}.DATES`)}
          value={dateRange ?? undefined}
          onChanged={(next) => change({ dateRange: next, period: null })}
        />
      </section>
    </FilterPage>
  );
}
