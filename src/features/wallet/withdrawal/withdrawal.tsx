import { EmptySection } from '@/components/common/empty_section';
import { useTr } from '@/components/use_tr';

export function Withdrawal() {
  const tr = useTr();
  return <EmptySection title={tr('WALLET.ERROR.NO_PERYMANT.TITLE')} />;
}
