/*
 * Offers the sports and casino balances as a group of radio buttons, each with its current amount
 * from the user's model. The choice belongs to the caller: a click only reports the product, and
 * the mark moves once the caller passes it back as `product`.
 */
import { useId } from 'react';
import { UserProvider } from '@/account/user_provider';
import { hasProductChoice, type ProductType } from '@/account/wallets';
import { Icon } from '@/components/icons/icon';
import { OwnMoney } from '@/components/text/own_money';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { PaymentType } from '../shared/payment_system';
import styles from './buttons_wallet_widget.module.css';

/**
 * Beginnings of text keys: a deposit's heading is 'WALLET.DEPOSIT.SELECT_TYPE'.
 */
const TEXTS: Readonly<Record<PaymentType, string>> = {
  deposit: 'WALLET.DEPOSIT',
  withdrawal: 'WALLET.WITHDRAWAL_REQUEST',
};

interface ButtonsWalletWidgetProps {
  type: PaymentType;
  product: ProductType;
  onChanged: (product: ProductType) => void;
}

/** Which of the player's balances a payment is for, where they are kept apart. */
export function ButtonsWalletWidget({ type, product, onChanged }: ButtonsWalletWidgetProps) {
  const tr = useTr();
  // Ties the radio buttons into one group and gives the heading its id. Being unique, it keeps two
  // such widgets on a page from sharing a group.
  const name = useId();
  const { balance, casinoBalance } = useProvider(UserProvider, ({ userModel }) => userModel);
  // Must stay below the hooks, which React needs called in the same order at each render.
  if (!hasProductChoice()) return null;
  const texts = TEXTS[type];
  // `as const` keeps the values as the literals 'sport' and 'casino'; as plain strings they
  // wouldn't fit `onChanged`.
  const buttons = [
    { value: 'sport', title: 'TYPE_SPORTS', amount: balance },
    { value: 'casino', title: 'TYPE_CASINO', amount: casinoBalance },
  ] as const;
  return (
    <div className={styles.choice} role="radiogroup" aria-labelledby={`${name}title`}>
      <Text as="h2" id={`${name}title`} style="headingS16_24">
        {tr(`${texts}.SELECT_TYPE`)}
      </Text>
      {buttons.map(({ value, title, amount }) => (
        <label key={value} className={styles.button}>
          <input type="radio" name={name} checked={value === product} onChange={() => onChanged(value)} />
          <span className={styles.name}>
            <Icon name={value} size={20} />
            <Text style="bodyM14_16" maxLines={1}>
              {tr(`${texts}.${title}`)}
            </Text>
          </span>
          <Text style="headingS16_24">
            <OwnMoney amount={amount} isRolling />
          </Text>
        </label>
      ))}
    </div>
  );
}
