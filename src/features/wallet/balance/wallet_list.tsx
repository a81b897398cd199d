/*
 * Lists the player's wallets with their balances and marks the main one, below a button for adding
 * another where that is possible. It keeps no state: a tap hands the wallet's currency to the
 * parent. In incognito mode asterisks stand in for the amounts, while the currencies stay
 * readable.
 */
import { QuickActionsProvider } from '@/account/quick_actions_provider';
import type { UserWalletModel } from '@/account/user_model';
import { BlinkWell } from '@/components/buttons/blink_well';
import { CurrencyCoin } from '@/components/common/currency_coin';
import { FadingDivider } from '@/components/common/divider_widget';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { spaceThousands, toMoney } from '@/values/money';
import styles from './balance_panel.module.css';

interface WalletListProps {
  /**
   * Each currency may occur only once, as it is the React key and also all that a tap passes on.
   */
  wallets: readonly UserWalletModel[];
  /** The currency of the player's main account, to which the other wallets belong. */
  primary: string;
  /** Undefined where no wallet can be added. */
  onAdd: (() => void) | undefined;
  /**
   * The list doesn't single out the wallet in use: if that is among `wallets`, a tap on it arrives
   * here too.
   */
  onChosen: (currency: string) => void;
}

export function WalletList({ wallets, primary, onAdd, onChosen }: WalletListProps) {
  const tr = useTr();
  // The label on the asterisks tells screen readers that the balance is hidden, in place of three
  // signs without meaning.
  const isIncognito = useProvider(QuickActionsProvider, (actions) => actions.isIncognito);
  // Each balance is rounded by the rule of its own currency, not that of the wallet in use, and
  // then gets its thousands spaced. A dollar balance of 305.5 reads "305.50".
  const write = ({ currencyId, balance }: UserWalletModel) =>
    spaceThousands(toMoney(balance, CurrenciesConfig.currencyRounding(currencyId)));
  return (
    <>
      {onAdd && (
        <BlinkWell className={styles.head} onTap={onAdd}>
          <Icon name="plus" size={20} />
          <Text style="bodyS14">{tr('ADD_MULTI_WALLET_CURRENCY.BUTTON.TITLE')}</Text>
        </BlinkWell>
      )}
      <FadingDivider />
      {wallets.map((wallet) => (
        <BlinkWell
          key={wallet.currencyId}
          className={styles.wallet}
          data-act={`go over to ${wallet.currencyId}`}
          onTap={() => onChosen(wallet.currencyId)}
        >
          <CurrencyCoin code={wallet.currencyId} size={32} />
          <span className={styles.sum}>
            <Text style="bodyS12_16" color="textSoft">
              {wallet.currencyId}
            </Text>
            {isIncognito ? (
              <Text style="bodyS16_20" aria-label={tr('USER.HIDDEN_BALANCE')}>
                ***
              </Text>
            ) : (
              <Text style="bodyS16_20">{write(wallet)}</Text>
            )}
          </span>
          {wallet.currencyId === primary && (
            <Text style="bodyR12_16" color="textSoft" className={styles.main}>
              {tr('MULTI_WALLET.POPUP.MAIN_BALANCE')}
            </Text>
          )}
        </BlinkWell>
      ))}
    </>
  );
}
