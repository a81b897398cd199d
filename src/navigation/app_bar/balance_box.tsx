import { useRef } from 'react';
import { QuickActionsProvider } from '@/account/quick_actions_provider';
import { UserProvider } from '@/account/user_provider';
import {
  getBalanceByType,
  hasProductChoice,
  isWalletSwitcherAvailable,
  movesToCasino,
  type ProductType,
} from '@/account/wallets';
import { AnimatedFlipCounter } from '@/components/animations/animated_flip_counter';
import { BlinkWell } from '@/components/buttons/blink_well';
import { CurrencyCoin } from '@/components/common/currency_coin';
import { Icon } from '@/components/icons/icon';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { Spoken } from '@/components/text/spoken';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { getCurrencySymbol } from '@/core/session/session_currency';
import { toMoney } from '@/values/money';
import { MainTabsService } from '../main_tabs';
import { openDepositFor } from '../open_deposit';
import styles from './balance_box.module.css';

/** From this balance on, cents would push the page's title out of the bar. */
const MILLION = 1_000_000;

/** Whether the player has one balance for sports and another for the casino. */
export const hasTwoBalances = (): boolean => hasProductChoice() || movesToCasino();

export const balanceNames: Readonly<Record<ProductType, string>> = {
  sport: 'WALLET.DEPOSIT.DEPOSIT_MAKE_METHOD.BALANCE_SPORT',
  casino: 'WALLET.DEPOSIT.DEPOSIT_MAKE_METHOD.BALANCE_CASINO',
};

interface BalanceBoxProps {
  product: ProductType;
  /** Whether the player's wallets are shown below the box. */
  isOpen?: boolean;
  /** `box`: where the balance stands on the screen. */
  onTap: (box: DOMRect) => unknown;
}

/** The balance of the wallet in use, with the way to a deposit. */
export function BalanceBox({ product, isOpen = false, onTap }: BalanceBoxProps) {
  const tr = useTr();
  const box = useRef<HTMLSpanElement>(null);
  // On the way to another wallet, the coin of the former one would say that the tap wasn't taken.
  const currency = useProvider(
    UserProvider,
    ({ userModel, isSwitchingSession }) => !isSwitchingSession && userModel.currency,
  );
  const hasChoice = useProvider(UserProvider, (user) =>
    isWalletSwitcherAvailable(user.userModel, user.parentCurrency),
  );
  return (
    <span ref={box} className={styles.money}>
      <BlinkWell
        isSmall
        className={styles.balance}
        aria-expanded={hasChoice ? isOpen : undefined}
        aria-haspopup={hasChoice ? 'dialog' : undefined}
        onTap={() => box.current && onTap(box.current.getBoundingClientRect())}
      >
        <Spoken>
          {tr(hasTwoBalances() ? balanceNames[product] : 'WALLET.DEPOSIT.DEPOSIT_MAKE_METHOD.BALANCE')}
        </Spoken>
        {hasChoice ? (
          <>
            <span className={styles.amount}>
              <Balance product={product} />
              <span>
                <Icon name="chevronDown" size={18} className={styles.chevron} />
              </span>
            </span>
            {currency && <CurrencyCoin code={currency} size={20} />}
          </>
        ) : (
          <Balance product={product} />
        )}
      </BlinkWell>
      <BlinkWell
        isSmall
        className={styles.deposit}
        label={tr('USER.USER_WIDGET.DEPOSIT')}
        onTap={() => MainTabsService.leaveOver(() => openDepositFor(product))}
      >
        <Icon name="plus" size={20} />
      </BlinkWell>
    </span>
  );
}

export function Balance({ product }: { product: ProductType }) {
  const tr = useTr();
  const user = useProvider(UserProvider, ({ userModel }) => userModel);
  const isSwitching = useProvider(UserProvider, ({ isSwitchingSession }) => isSwitchingSession);
  const isIncognito = useProvider(QuickActionsProvider, (actions) => actions.isIncognito);
  // Without a network the player is known, but not their balance.
  if (!user.id || isSwitching) return <SkeletonBlock width={56} height={14} />;
  const symbol = getCurrencySymbol(user.currency);
  const decimals = CurrenciesConfig.shownDecimals(user.currency);
  const balance = getBalanceByType(user, product);
  return (
    <Text style="bodyS14_16" aria-label={isIncognito ? tr('USER.HIDDEN_BALANCE') : undefined}>
      {isIncognito ? (
        '*'.repeat(`${toMoney(balance, decimals)} ${symbol}`.length)
      ) : (
        <AnimatedFlipCounter
          value={balance}
          decimals={decimals}
          suffix={symbol}
          hideDecimals={balance >= MILLION}
        />
      )}
    </Text>
  );
}
