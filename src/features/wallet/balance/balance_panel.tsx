import { useEffect, useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { walletChoice } from '@/account/wallets';
import { FadingDivider } from '@/components/common/divider_widget';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { BalanceBox } from '@/navigation/app_bar/balance_box';
import { Outside } from '@/navigation/dialog/outside';
import { takeFocus } from '@/navigation/dialog/take_focus';
import type { PageProps } from '@/navigation/pages';
import { useClose } from '@/navigation/route_context';
import { AddWallet } from './add_wallet';
import styles from './balance_panel.module.css';
import { addWallet, switchWallet } from './switch_wallet';
import { WalletList } from './wallet_list';

/**
 * The player's wallets, below the balance in the bar. The whole page lies under a blur, so the balance is drawn again
 * above it.
 */
export function BalancePanel({ box }: PageProps<'BalancePanel'>) {
  const tr = useTr();
  const close = useClose();
  const user = useProvider(UserProvider);
  const [isAdding, setAdding] = useState(false);
  const { wallets, addable, primary } = walletChoice(user.userModel, user.parentCurrency);
  useEffect(() => user.getWalletsInfo(), [user]);
  // The bar moves when the phone is turned.
  useEffect(() => {
    const turned = new AbortController();
    screen.orientation?.addEventListener('change', () => close(), { signal: turned.signal });
    return () => turned.abort();
  }, [close]);

  const choose = (change: (currency: string) => unknown) => (currency: string) => {
    close();
    change(currency);
  };
  const { top, left, width, height } = box;
  return (
    <>
      <div className={styles.barrier} onTouchMove={() => close()}>
        <Outside className={styles.barrier} onTap={close} />
      </div>
      <dialog
        open
        ref={takeFocus}
        tabIndex={-1}
        aria-modal
        aria-label={tr('WALLET.TITLE')}
        className={styles.place}
        style={{ top, left, width, height }}
      >
        <div className={styles.box} onClickCapture={() => close()}>
          <BalanceBox isOpen onTap={() => {}} />
        </div>
        <div className={styles.panel}>
          {isAdding ? (
            <AddWallet
              currencies={addable}
              onBack={() => setAdding(false)}
              onChosen={choose((code) => addWallet(code))}
            />
          ) : (
            <WalletList
              wallets={wallets}
              primary={primary}
              onAdd={addable.length > 0 ? () => setAdding(true) : undefined}
              onChosen={choose((code) => switchWallet(code))}
            />
          )}
          <FadingDivider />
        </div>
      </dialog>
    </>
  );
}
