import { EmptySection } from '@/components/common/empty_section';
import { useTr } from '@/components/use_tr';

export function BalanceHistoryPage() {
  const tr = useTr();
  return <EmptySection title={tr('WALLET.BALANCE_HISTORY.EMPTY_STATE.TITLE')} />;
}
