/*
 * Shows one saved account as a card with a delete button and, where its payment system is known, a
 * logo and a button to the deposit form. Deleting asks for confirmation first, and then goes
 * through the provider that the cards share. The provider loads its list again afterwards, so the
 * card leaves the screen with the new list and never removes itself.
 */
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';
import { openDepositForm } from '../shared/open_deposit_by';
import { PaymentLogo } from '../shared/payment_logo';
import type { PaymentSystemModel } from '../shared/payment_system';
import styles from './my_wallets.module.css';
import { type MyWalletsItemModel, MyWalletsProvider } from './my_wallets_provider';

interface MyWalletsItemProps {
  wallet: MyWalletsItemModel;
  /** Without a payment system the wallet can only be deleted. */
  system: PaymentSystemModel | undefined;
}

export function MyWalletsItem({ wallet: { id, walletId }, system }: MyWalletsItemProps) {
  const tr = useTr();
  const wallets = useProviderItself(MyWalletsProvider);
  // `id` is what the back-end deletes by, while `walletId` is the text that the player reads. The
  // outcome is told after the list has been loaded again, because the provider waits for that
  // before it returns.
  const remove = async () => tellOutcome(await wallets.deletePaymentWallet(id));
  const askFirst = () =>
    MainNavigator.showAlert(tr('WALLET.MY_WALLETS.ITEM.ALERT_DELETE.TITLE'), {
      subTitle: `${walletId}\n${tr('WALLET.MY_WALLETS.ITEM.ALERT_DELETE.SUBTITLE')}`,
      confirmButton: {
        title: tr('WALLET.MY_WALLETS.ITEM.ALERT_DELETE.BUTTON_DELETE'),
        style: 'destructive',
        // The confirm button alone leads to the deletion.
        onTap: () => void remove(),
      },
      cancelButton: { title: tr('WALLET.MY_WALLETS.ITEM.ALERT_DELETE.BUTTON_CANCEL'), style: 'cancel' },
    });
  return (
    <article className={styles.item} aria-label={walletId}>
      <div className={styles.head}>
        <span className={styles.logo}>
          {system ? <PaymentLogo system={system} /> : <Icon name="wallet" />}
        </span>
        <Text style="bodyM14_16" maxLines={4}>
          <bdi>{walletId}</bdi>
        </Text>
      </div>
      <div className={styles.actions}>
        <NorvoButton style="quiet" text={tr('WALLET.MY_WALLETS.ITEM.BUTTON_DELETE')} onTap={askFirst} />
        {system && (
          <NorvoButton
            style="tinted"
            text={tr('WALLET.MY_WALLETS.ITEM.BUTTON_DEPOSITE')}
            onTap={() => openDepositForm(system)}
          />
        )}
      </div>
    </article>
  );
}
