/*
 * Lists the player's saved accounts, with a skeleton for the time of loading and a section of its
 * own for an empty list. The accounts come from one provider and the payment systems from another,
 * and the page joins them by `paymentId` before it hands both to the cards. The empty section
 * offers a way to the deposit tab if the player's menu has one.
 */
import { MenuHelper } from '@/account/menu_helper';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { AccountViewProps } from '@/features/profile/shared/account_pages';
import { PaymentServices } from '../shared/payment_services';
import styles from './my_wallets.module.css';
import { MyWalletsItem } from './my_wallets_item';
import { MyWalletsProvider } from './my_wallets_provider';

/** The accounts that the player has paid with: a tab of the wallet. */
export function MyWalletsPage({ goTo }: AccountViewProps) {
  const tr = useTr();
  const wallets = useProviderItself(MyWalletsProvider);
  // Just the systems for deposits are searched. An account whose `paymentId` isn't among them gets
  // `undefined`, and its card then offers nothing but deletion.
  const systems = useProvider(PaymentServices).systemsFor('deposit');
  return (
    <Kept
      answer={wallets}
      skeleton={
        <SkeletonArea className={styles.list}>
          <SkeletonBlock height={124} radius={12} />
          <SkeletonBlock height={124} radius={12} />
        </SkeletonArea>
      }
      empty={
        <EmptySection
          picture="clock_rewind"
          title={tr('WALLET.MY_WALLETS.EMPTY_STATE.TITLE')}
          description={tr('WALLET.MY_WALLETS.EMPTY_STATE.SUB_TITLE')}
        >
          {MenuHelper.pages('balance').includes('deposit') && (
            <NorvoButton text={tr('WALLET.MY_WALLETS.EMPTY_STATE.BUTTON')} onTap={() => goTo('deposit')} />
          )}
        </EmptySection>
      }
    >
      {(all) => (
        <div className={styles.list}>
          {all.map((wallet) => (
            <MyWalletsItem
              key={wallet.id}
              wallet={wallet}
              system={systems.find(({ paymentId }) => paymentId === wallet.paymentId)}
            />
          ))}
        </div>
      )}
    </Kept>
  );
}
