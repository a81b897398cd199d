import { useEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { FiltersButton } from '@/components/buttons/filters_button';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { useNotifier, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import styles from './balance_history.module.css';
import { blankFilter, isSameFilter } from './balance_history_filter';
import { BalanceHistoryList } from './balance_history_list';
import { BalanceHistoryProvider } from './balance_history_provider';
import { BalanceHistorySkeleton } from './balance_history_skeleton';

/** What has happened to the player's money: a tab of the wallet. */
export function BalanceHistoryPage() {
  const provider = useProvider(BalanceHistoryProvider, (own) => own);
  const filter = useProvider(BalanceHistoryProvider, ({ filterModel }) => filterModel);
  useEffect(() => {
    void provider.getBalanceHistory();
    void provider.types.load();
  }, [provider]);
  const openFilter = async () => {
    const chosen = await MainNavigator.push('BalanceHistoryFilter', { filter });
    if (chosen) await provider.setFilterModel(chosen);
  };
  return (
    <div className={styles.page}>
      <div className={styles.tools}>
        <FiltersButton hasFilters={!isSameFilter(filter, blankFilter())} onTap={openFilter} />
      </div>
      <Content />
    </div>
  );
}

function Content() {
  const tr = useTr();
  const { history } = useProvider(BalanceHistoryProvider, (own) => own);
  const movements = useNotifier(history, ({ data }) => data);
  const status = useNotifier(history, (own) => own.status);
  const isSwitching = useProvider(UserProvider, ({ isSwitchingSession }) => isSwitchingSession);
  if (isSwitching) return <BalanceHistorySkeleton />;
  if (movements?.length) return <BalanceHistoryList movements={movements} />;
  if (status === 'error') {
    return (
      <EmptySection
        title={tr('WALLET.BALANCE_HISTORY.ERROR.TITLE')}
        description={history.errorText}
        role="alert"
      >
        <NorvoButton withWait text={tr('COMMON.RETRY')} onTap={() => history.load()} />
      </EmptySection>
    );
  }
  if (!movements) return <BalanceHistorySkeleton />;
  return <EmptySection picture="clock_rewind" title={tr('WALLET.BALANCE_HISTORY.EMPTY_STATE.TITLE')} />;
}
