import { useState } from 'react';
import { hasProductChoice, type ProductType, usualProduct } from '@/account/wallets';
import { NorvoButton, type NorvoButtonStyle } from '@/components/buttons/norvo_button';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { moneyText } from '@/core/session/session_currency';
import { MainNavigator } from '@/navigation/main_navigator';
import { openDeposit } from '@/navigation/open_deposit';
import { type BonusModel, cashValue, isUnderWay } from '../domain/bonus_model';
import { BonusesProvider } from '../domain/bonuses_provider';
import styles from './bonuses.module.css';
import { cancelBonus, cashOutFreeBet, claimBonus } from './change_bonus';

/**
 * Leads to a deposit for the bonus. A deposit form may have sent the player here, to claim first what they would lose
 * by it: then that form waits below.
 */
function goToDeposit(product: ProductType) {
  // A deposit into the other balance wouldn't count for the bonus.
  const isForBonus = (form: { product?: ProductType }) =>
    !hasProductChoice() || (form.product ?? usualProduct()) === product;
  return MainNavigator.backTo('DepositMakeMethod', isForBonus) || openDeposit(product);
}

interface BonusActionsProps {
  bonus: BonusModel;
  /** Given on the bonus's own page, which closes once something is done. */
  onDone?: () => void;
}

/** What can be done with a bonus now. */
export function BonusActions({ bonus, onDone }: BonusActionsProps) {
  const tr = useTr();
  const isBusy = useProvider(BonusesProvider, (bonuses) => bonuses.isBusy(bonus));
  const product = useProvider(BonusesProvider, (bonuses) => bonuses.productOf(bonus));
  // The name of the button that was tapped: it shows a spinner, and the others are disabled meanwhile.
  const [tapped, setTapped] = useState('');
  const { acceptanceType, bonusType, canAccept } = bonus;
  const text = (name: string) => tr(`BONUSES.BONUS_PAGE.${name}`);
  const isPage = onDone !== undefined;
  const look = isPage ? '' : styles.action;

  const button = (name: string, style: NorvoButtonStyle, change: typeof claimBonus) => (
    <NorvoButton
      isWide
      className={style === 'text' ? `${look} ${styles.giveUp}` : look}
      style={style}
      text={name}
      isLoading={isBusy && tapped === name}
      isEnabled={!isBusy || tapped === name}
      data-act={`${name} ${bonus.id} ${bonus.partnerBonusId}`}
      onTap={async () => {
        setTapped(name);
        if (await change(bonus)) onDone?.();
      }}
    />
  );
  const cash = cashValue(bonus);
  return (
    <div className={styles.actions}>
      {canAccept && button(text('CLAIM_ALERT.BUTTON'), isPage ? 'secondary' : 'tinted', claimBonus)}
      {acceptanceType === 'claimedButHaveNotMadeDeposit' && bonusType !== 'freeBet' && (
        <NorvoButton
          isWide
          className={look}
          style="secondary"
          text={text('DEPOSIT_BUTTON')}
          onTap={() => goToDeposit(product)}
        />
      )}
      {cash > 0 &&
        button(
          tr('BONUSES.BONUS_PAGE.CASH_OUT_BUTTON', { amount: moneyText(cash) }),
          'quiet',
          cashOutFreeBet,
        )}
      {isUnderWay(bonus) && button(text('CANCEL_ALERT.BUTTON'), isPage ? 'quiet' : 'text', cancelBonus)}
    </div>
  );
}
