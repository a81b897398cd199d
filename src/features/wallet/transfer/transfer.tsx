/*
 * Draws the transfer form on top of `TransferProvider`, which holds the direction, the typed
 * amount and the checks. Typing and swapping call the provider, and the view reads the new values
 * back from it. A tap on the button starts `transfer`, whose outcome goes to `tellMove`. Closing
 * the view resets the provider, since that lives on without it.
 */
import { useEffect } from 'react';
import type { ProductType } from '@/account/wallets';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { useAboveKeyboard } from '@/components/fields/use_above_keyboard';
import { Icon, type IconName } from '@/components/icons/icon';
import { OwnMoney } from '@/components/text/own_money';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { getCurrencySymbol } from '@/core/session/session_currency';
import { ForRecord } from '@/features/profile/shared/for_record';
import { noteWhereabouts } from '@/navigation/still_here';
import { AmountUpTo } from '../form/amount_up_to';
import { tellMove } from './move_money';
import styles from './transfer.module.css';
import { TransferProvider } from './transfer_provider';

/** Moves money between the balances for sports and for the casino: a tab of the wallet. */
export const Transfer = () => (
  <ForRecord>
    <Content />
  </ForRecord>
);

function Content() {
  const tr = useTr();
  const provider = useProvider(TransferProvider);
  const { from, to, amount, most, isTooMuch } = provider;
  // The effect does nothing on opening and returns only its cleanup. Without it, the amount and
  // direction left behind would still be there when the form is opened again.
  useEffect(() => () => provider.reset(), [provider]);
  const send = async () => {
    // Noted before the await, so that `isStillHere()` can tell afterwards whether the player has
    // moved on meanwhile.
    const isStillHere = noteWhereabouts();
    const outcome = await provider.transfer();
    // Null means that nothing was sent, for instance because another transfer is still running, so
    // there is nothing to tell.
    if (!outcome) return;
    // The provider has already cleared the amount where that is due, so unlike the staking form
    // this one doesn't touch it. No `errorTitle` is given, which leaves the back-end's words to
    // stand alone.
    void tellMove(outcome, isStillHere(), {
      title: tr('WALLET.TRANSFER.SUCCESS_ALERT.TITLE'),
      subTitle: tr('WALLET.TRANSFER.SUCCESS_ALERT.SUBTITLE'),
    });
  };
  return (
    <form {...useAboveKeyboard()} className={styles.page}>
      <Text as="h2" style="headingS16_24">
        {tr('WALLET.TRANSFER.TRANSFER_BETWEEN_ACCOUNTS')}
      </Text>
      <div className={styles.sides}>
        <Side label="FROM" product={from} balance={provider.balanceOf(from)} />
        <BlinkWell
          isSmall
          className={styles.swap}
          isEnabled={provider.canTurn}
          label={tr('WALLET.TRANSFER.SWAP')}
          onTap={() => provider.changeActiveProductType()}
        >
          <Icon name="replace" size={22} />
        </BlinkWell>
        <Side label="TO" product={to} balance={provider.balanceOf(to)} />
      </div>
      <AmountUpTo
        label={tr('WALLET.TRANSFER.AMOUNT')}
        value={amount}
        onChanged={(text) => provider.changeTransferAmount(text)}
        isTooMuch={isTooMuch}
        unit={getCurrencySymbol()}
        unitStyle="headingS24"
        mostText={tr('WALLET.TRANSFER.MAX')}
        most={most}
      />
      <NorvoButton
        isWide
        isSubmit
        text={tr('WALLET.TRANSFER.TRANSFER_BUTTON')}
        isEnabled={provider.isValid}
        isLoading={provider.isInProgress}
        onTap={send}
      />
    </form>
  );
}

/**
 * Typed by `ProductType`, so a new product doesn't compile until it has an icon and a name here.
 */
const PRODUCTS: Readonly<Record<ProductType, { icon: IconName; name: string }>> = {
  sport: { icon: 'sport', name: 'WALLET.DEPOSIT.TYPE_SPORTS' },
  casino: { icon: 'casino', name: 'WALLET.DEPOSIT.TYPE_CASINO' },
};

interface SideProps {
  label: 'FROM' | 'TO';
  product: ProductType;
  balance: number;
}

/**
 * One end of the transfer. Which product stands at it changes with a swap, while `label` stays.
 */
function Side({ label, product, balance }: SideProps) {
  const tr = useTr();
  const { icon, name } = PRODUCTS[product];
  // The key gives each product its own `OwnMoney`. After a swap from 10.99 to 0.3 a new one is
  // mounted, so the number doesn't roll from one balance to the other as if money had been spent;
  // a change within the same product keeps the element and can roll.
  return (
    <div className={styles.side}>
      <Text style="bodyR12_16" color="textSoft">
        {tr(`WALLET.TRANSFER.TRANSFER_WALLET_TYPE_BUTTON.${label}`)}
      </Text>
      <span className={styles.product}>
        <Icon name={icon} size={20} />
        <Text style="bodyM14_16" maxLines={1}>
          {tr(name)}
        </Text>
      </span>
      <Text style="headingS16_24">
        <OwnMoney key={product} amount={balance} isRolling />
      </Text>
    </div>
  );
}
