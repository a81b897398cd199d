/*
 * Draws the panel that hangs below the balance in the bar: that balance once more, the balances
 * per product, frozen money, and then either the player's wallets or the currencies they can add.
 * All of it is worked out from the user provider at each render, and only the choice between the
 * two lists is state of its own. A currency chosen in either list goes through the same step,
 * which closes the panel and then starts the change.
 */
import { useEffect, useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { getBalanceByType, type ProductType, walletChoice } from '@/account/wallets';
import { FadingDivider } from '@/components/common/divider_widget';
import { OwnMoney } from '@/components/text/own_money';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { BalanceBox, balanceNames, hasTwoBalances } from '@/navigation/app_bar/balance_box';
import { HangingPanel, type HangingPanelProps } from '@/navigation/dialog/hanging_panel';
import { useClose } from '@/navigation/route_context';
import { AddWallet } from './add_wallet';
import styles from './balance_panel.module.css';
import { addWallet, switchWallet } from './switch_wallet';
import { WalletList } from './wallet_list';

/**
 * The rows appear in this order.
 */
const PRODUCTS: readonly ProductType[] = ['sport', 'casino'];

/** The player's wallets, below the balance in the bar. */
export function BalancePanel({ box, product }: HangingPanelProps & { product: ProductType }) {
  const tr = useTr();
  const close = useClose();
  const user = useProvider(UserProvider);
  const [isAdding, setAdding] = useState(false);
  const { wallets, addable, primary } = walletChoice(user.userModel, user.parentCurrency);
  // Both null and 0 leave out the row for frozen money.
  const { frozenBalance } = user.userModel;
  // Asks for the wallets anew when the panel opens, while what is known already is on view. `void`
  // matters: React would take a returned promise for the effect's clean-up.
  useEffect(() => void user.getWalletsInfo(), [user]);

  // Makes a tap handler out of a change. The panel closes first, because the change may bring up
  // an alert of its own.
  const choose = (change: (currency: string) => unknown) => (currency: string) => {
    close();
    change(currency);
  };
  // A click on the repeated balance is caught on its way down by the box around it, which closes
  // the panel. That is why the balance's own `onTap` does nothing.
  return (
    <HangingPanel box={box} label={tr('WALLET.TITLE')}>
      <div className={styles.box} onClickCapture={() => close()}>
        <BalanceBox product={product} isOpen onTap={() => {}} />
      </div>
      <div className={styles.panel}>
        {/* The bar shows the balance of its page alone: money in the other one would seem to be gone. */}
        {user.userModel.id &&
          hasTwoBalances() &&
          PRODUCTS.map((one) => (
            <Row key={one} label={tr(balanceNames[one])} amount={getBalanceByType(user.userModel, one)} />
          ))}
        {frozenBalance !== null && frozenBalance > 0 && (
          <Row label={tr('USER.USER_WIDGET.FROZEN_DEPOSIT')} amount={frozenBalance} />
        )}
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
    </HangingPanel>
  );
}

const Row = ({ label, amount }: { label: string; amount: number }) => (
  <div className={styles.row}>
    <Text style="bodyR12_16" color="textSoft">
      {label}
    </Text>
    <Text style="bodyS14_16">
      <OwnMoney amount={amount} />
    </Text>
  </div>
);
