/*
 * Edits a draft of the balance history filter, starting from the one in force. Each chooser
 * changes one property of the draft and leaves the others, while the page frame gets the draft,
 * the applied filter and the blank one side by side. The kinds of movement come from the history
 * provider, and the categories from the configured products.
 */
import { useState } from 'react';
import { Text } from '@/components/text/text';
import { useNotifier, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { CustomRoundedDatePicker } from '@/navigation/choosers/custom_rounded_date_picker';
import { Choices } from '@/navigation/history/choices';
import { FilterPage } from '@/navigation/history/filter_page';
import styles from './balance_history.module.css';
import { type BalanceHistoryFilterModel, blankFilter, categoryTypes } from './balance_history_filter';
import { BalanceHistoryProvider } from './balance_history_provider';

/** Which movements the history shows. Closes with the filter, or with nothing when the player went back. */
export function BalanceHistoryFilter({ filter: applied }: { filter: BalanceHistoryFilterModel }) {
  const tr = useTr();
  const { types } = useProviderItself(BalanceHistoryProvider);
  const known = useNotifier(types, ({ data }) => data);
  const isWaiting = useNotifier(types, ({ status }) => status === 'loading');
  // The applied filter only sets the starting value: a later change of that prop doesn't reach the
  // draft.
  const [filter, setFilter] = useState(applied);
  // Builds on the draft of the current render, so two calls in one event would keep only the
  // second one's changes.
  const change = (changes: Partial<BalanceHistoryFilterModel>) => setFilter({ ...filter, ...changes });
  // Null stands for all kinds, and the query sends it as 'all'. Until the kinds are known, it is
  // the only choice.
  const typeChoices = [
    { value: null, title: tr('WALLET.BALANCE_HISTORY.FILTERS.ALL') },
    ...(known ?? []).map(({ documentTypeId, documentTypeName }) => ({
      value: documentTypeId,
      title: documentTypeName,
    })),
  ];
  // Blank depends on the products: with the casino alone, a reset gives the category 'casino', not
  // 'all'.
  return (
    <FilterPage
      draft={filter}
      applied={applied}
      initial={blankFilter()}
      onReset={() => setFilter(blankFilter())}
      texts="WALLET.BALANCE_HISTORY.BALANCE_HISTORY_FILTER"
    >
      <Choices
        title={tr('WALLET.BALANCE_HISTORY.FILTERS.TRANSACTION_TYPE')}
        choices={typeChoices}
        chosen={filter.typeId}
        onChosen={(typeId) => change({ typeId })}
        isWaiting={isWaiting}
      />
      <Choices
        title={tr('WALLET.BALANCE_HISTORY.FILTERS.CATEGORY_TYPE')}
        choices={categoryTypes().map(({ value, title }) => ({ value, title: tr(title) }))}
        chosen={filter.category}
        onChosen={(category) => change({ category })}
      />
      <section className={styles.period}>
        <Text as="h2" style="headingS16_24">
          {tr('WALLET.BALANCE_HISTORY.FILTERS.PERIOD')}
        </Text>
        <CustomRoundedDatePicker
          label={tr('WALLET.BALANCE_HISTORY.FILTERS.DATES')}
          value={filter.dateRange}
          otherwise={tr('COUPON.MY_BETS_FILTER.PERIOD24')}
          onChanged={(dateRange) => change({ dateRange })}
        />
      </section>
    </FilterPage>
  );
}
