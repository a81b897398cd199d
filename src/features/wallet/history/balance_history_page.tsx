/*
 * Shows the movements under the filter that the provider holds, with that filter's type, category
 * and period above them. Choosing another filter, on the filter page or by a button of the empty
 * state, goes through `setFilterModel`, and both components here draw themselves anew from the
 * provider. They keep no state of their own.
 */
import { useEffect } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { LongList } from '@/components/common/long_list';
import { useNotifier, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { KeptSums } from '@/features/profile/shared/kept_sums';
import { periodText } from '@/navigation/choosers/period';
import { HistoryTab } from '@/navigation/history/history_tab';
import { MovementsSkeleton } from '@/navigation/history/movements_skeleton';
import { daysOf, lastDays } from '@/navigation/history/periods';
import { MainNavigator } from '@/navigation/main_navigator';
import { blankFilter, categoryTypes, isSameFilter } from './balance_history_filter';
import { BalanceHistoryItem } from './balance_history_item';
import { BalanceHistoryProvider } from './balance_history_provider';

/** What has happened to the player's money: a tab of the wallet. */
export function BalanceHistoryPage() {
  const tr = useTr();
  const provider = useProviderItself(BalanceHistoryProvider);
  const filter = useProvider(BalanceHistoryProvider, ({ filterModel }) => filterModel);
  const types = useNotifier(provider.types, ({ data }) => data);
  // The types serve only to name the chosen one. Until they have loaded, `types` has no match and
  // that name is left out.
  useEffect(() => {
    void provider.types.load();
  }, [provider]);
  const openFilter = async () => {
    // A filter page that is closed without a choice gives nothing back, and the present filter
    // stays.
    const chosen = await MainNavigator.push('BalanceHistoryFilter', { filter });
    if (chosen) await provider.setFilterModel(chosen);
  };
  const blank = blankFilter();
  // The blank category is left out on purpose: it narrows nothing, so it isn't listed among the
  // chosen filters.
  const product = categoryTypes().find(({ value }) => value === filter.category && value !== blank.category);
  return (
    <HistoryTab
      hasFilters={!isSameFilter(filter, blank)}
      onFilter={openFilter}
      chosen={[
        types?.find(({ documentTypeId }) => documentTypeId === filter.typeId)?.documentTypeName,
        product && tr(product.title),
      ]}
      period={filter.dateRange ? periodText(filter.dateRange) : tr('COUPON.MY_BETS_FILTER.PERIOD24')}
    >
      <Content />
    </HistoryTab>
  );
}

/**
 * Shows the list, or what stands in its place. When a filter finds nothing, up to two buttons
 * widen it: one clears all but the dates, the other sets the dates to the last 30 days and keeps
 * the rest.
 */
function Content() {
  const tr = useTr();
  const provider = useProviderItself(BalanceHistoryProvider);
  const filter = useProvider(BalanceHistoryProvider, ({ filterModel }) => filterModel);
  const { dateRange } = filter;
  const month = daysOf(lastDays(30));
  // Whether the range already covers the last 30 days, so that asking for them could add nothing.
  // A range of the last 7 days starts too late and gets the button; so does null, which stands for
  // the last 24 hours.
  const hasMonth = dateRange !== null && dateRange.start <= month.start && dateRange.end >= month.end;
  // The filter's own dates are put into the blank filter, so this compares everything but the
  // dates.
  const isWhole = isSameFilter(filter, { ...blankFilter(), dateRange });
  return (
    <KeptSums
      answer={provider.history}
      errorTitle="WALLET.BALANCE_HISTORY.ERROR.TITLE"
      skeleton={<MovementsSkeleton />}
      empty={
        <EmptySection picture="clock_rewind" title={tr('WALLET.BALANCE_HISTORY.EMPTY_STATE.TITLE')}>
          {!isWhole && (
            <NorvoButton
              style="quiet"
              text={tr('WALLET.BALANCE_HISTORY.ALL')}
              onTap={() => provider.setFilterModel({ ...blankFilter(), dateRange })}
            />
          )}
          {!hasMonth && (
            <NorvoButton
              style="quiet"
              text={tr('COUPON.MY_BETS_FILTER.PERIOD30D')}
              onTap={() => provider.setFilterModel({ ...filter, dateRange: month })}
            />
          )}
        </EmptySection>
      }
    >
      {(movements) => (
        <LongList items={movements} height={144}>
          {(movement) => <BalanceHistoryItem movement={movement} />}
        </LongList>
      )}
    </KeptSums>
  );
}
