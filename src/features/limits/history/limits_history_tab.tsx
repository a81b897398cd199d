/*
 * Shows the history of limit changes with the filter that is in force. The provider holds both the
 * filter and the answer: the filter page returns a new filter, the provider takes it over, and the
 * tab renders again from there. The dates narrow down what is asked of the back-end, while product
 * and type are applied here to the list that arrived.
 */
import { EmptySection } from '@/components/common/empty_section';
import { LongList } from '@/components/common/long_list';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { KeptSums } from '@/features/profile/shared/kept_sums';
import { periodText } from '@/navigation/choosers/period';
import { HistoryTab } from '@/navigation/history/history_tab';
import { MovementsSkeleton } from '@/navigation/history/movements_skeleton';
import { daysOf } from '@/navigation/history/periods';
import { MainNavigator } from '@/navigation/main_navigator';
import { PolicySection } from '../policy_section';
import { LimitChangeHistoryProvider } from './limit_change_history_provider';
import { LimitHistoryCell } from './limit_history_cell';
import styles from './limits_history.module.css';
import { isWanted, isWhole, productOptions, typeOptions } from './limits_history_filter';

const TEXTS = 'USER.USER_PAGE.DEPOSIT_LIMITS.TAB.LIMITS_HISTORY';

/** What the player has changed about their limits. */
export const LimitsHistoryTab = () => (
  <Provide type={LimitChangeHistoryProvider}>
    <Content />
  </Provide>
);

function Content() {
  const tr = useTr();
  const provider = useProviderItself(LimitChangeHistoryProvider);
  // Selects the filter by itself, so that the tab follows its changes, whereas `provider` above
  // serves for calls and as the source of the answer.
  const filter = useProvider(LimitChangeHistoryProvider, ({ selectedFilter }) => selectedFilter);
  const openFilter = async () => {
    const chosen = await MainNavigator.push('LimitsHistoryFilterPage', { filter });
    // Going back gives nothing, and the filter in force then stays.
    if (chosen) await provider.setSelectedFilter(chosen);
  };
  // An empty choice stays an empty string and isn't translated, so a filter for all products or
  // types adds no name to `chosen`.
  const nameOf = (options: readonly { value: string; title: string }[], chosen: string) =>
    chosen && tr(options.find(({ value }) => value === chosen)?.title ?? '');
  const empty = <EmptySection picture="clock_rewind" title={tr(`${TEXTS}.EMPTY`)} />;
  // A range goes before the period in the heading, just as in the request, so the dates shown are
  // those that were asked for.
  return (
    <div className={styles.page}>
      <PolicySection text={tr('LIMITS.HIGHER_WAIT')} />
      <HistoryTab
        hasFilters={!isWhole(filter)}
        onFilter={openFilter}
        chosen={[nameOf(productOptions(), filter.product), nameOf(typeOptions, filter.type)]}
        period={filter.dateRange ? periodText(daysOf(filter.dateRange)) : tr(filter.period.name)}
      >
        <KeptSums
          answer={provider}
          errorTitle="USER.USER_PAGE.DEPOSIT_LIMITS.ERROR.TITLE"
          skeleton={<MovementsSkeleton />}
        >
          {(changes) => {
            // Runs over the whole answer at each render. With changes for sport and casino and
            // `product` set to 'casino', only the latter remain.
            const wanted = changes.filter((change) => isWanted(change, filter));
            // Tested after the sifting, so the same empty picture covers a period without changes
            // and a filter that leaves none over.
            if (!wanted.length) return empty;
            return (
              <LongList items={wanted} height={141}>
                {(change) => <LimitHistoryCell change={change} />}
              </LongList>
            );
          }}
        </KeptSums>
      </HistoryTab>
    </div>
  );
}
