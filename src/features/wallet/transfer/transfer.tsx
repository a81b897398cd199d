import { EmptySection } from '@/components/common/empty_section';
import { useTr } from '@/components/use_tr';

export function Transfer() {
  const tr = useTr();
  return <EmptySection title={tr('WALLET.TRANSFER.TITLE')} />;
}
