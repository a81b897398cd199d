/*
 * Puts the status and the shop orders side by side as two tabs, with titles and contents in the
 * same order. goTo passes through to the status tab, which opens the shop with it.
 */
import { useTr } from '@/components/use_tr';
import { TwoTabs } from '@/features/bonuses/shared/two_tabs';
import type { AccountViewProps } from '@/features/profile/shared/account_pages';
import { ShopOrders } from '../shop/shop_orders_tab';
import { LoyaltyInfoTab } from './loyalty_info_tab';

/** The player's status, and what they have ordered for their points. */
export function LoyaltyPage({ goTo }: AccountViewProps) {
  const tr = useTr();
  return (
    <TwoTabs
      name="loyalty.tab"
      titles={[tr('LOYALTY_PROGRAM.APP_BAR.MAIN'), tr('LOYALTY_PROGRAM.APP_BAR.HISTORY')]}
    >
      <LoyaltyInfoTab goTo={goTo} />
      <ShopOrders />
    </TwoTabs>
  );
}
