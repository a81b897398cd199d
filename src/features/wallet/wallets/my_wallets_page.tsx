import { EmptySection } from '@/components/common/empty_section';
import { useTr } from '@/components/use_tr';

export function MyWalletsPage() {
  const tr = useTr();
  return <EmptySection title={tr('WALLET.MY_WALLETS.EMPTY_STATE.TITLE')} />;
}
