import { NorvoButton } from '@/components/buttons/norvo_button';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { getNetTotalAmount } from '../domain/bets_list';
import { StakesProvider } from '../stakes/stakes_provider';
import styles from './deposit_notice.module.css';

/** Above the selections, while the balance doesn't cover what is to be paid. */
export function DepositVerifyComponentView({ requiredAmount }: { requiredAmount: number }) {
  const tr = useTr();
  const isShort = useProvider(
    StakesProvider,
    ({ parameters: { isAccountKnown, balance } }) =>
      isAccountKnown && (balance <= 0 || balance < requiredAmount),
  );
  if (!isShort) return null;
  return (
    <div className={styles.notice} role="status">
      <Text style="bodyS14_16">{tr('COUPON.DEPOSIT_COMPONENT.NOT_ENOUGH')}</Text>
      <NorvoButton
        text={tr('COUPON.DEPOSIT_COMPONENT.DEPOSIT_NOW')}
        onTap={() => MainNavigator.push('WalletsPage', { page: 'deposit' })}
      />
    </div>
  );
}

/** The same for all bets of the open tab. */
export const DepositValidationWidget = () => (
  <DepositVerifyComponentView
    requiredAmount={useProvider(StakesProvider, ({ bets }) => getNetTotalAmount(bets))}
  />
);
