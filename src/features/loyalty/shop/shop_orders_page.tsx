import { useTr } from '@/components/use_tr';
import { ForPlayers } from '@/features/login/shared/login_first';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { ShopOrders } from './shop_orders_tab';

/** The orders of the shop as a page of their own, for who comes from there. */
export function ShopOrdersPage() {
  const title = useTr()('LOYALTY_PROGRAM.APP_BAR.HISTORY');
  return (
    <Page isFilled appBar={<MainAppBar title={title} />}>
      <ForPlayers>
        <ShopOrders />
      </ForPlayers>
    </Page>
  );
}
