import { useProvider } from '@/components/use_provider';
import { getNetTotalAmount } from '../domain/bets_list';
import { DepositNotice } from '../shared/deposit_notice';
import { StakesProvider } from '../stakes/stakes_provider';

/** Above the selections, while the balance doesn't cover what is to be paid. */
export function DepositVerifyComponentView({ requiredAmount }: { requiredAmount: number }) {
  const isShort = useProvider(
    StakesProvider,
    ({ parameters: { isAccountKnown, balance } }) =>
      isAccountKnown && (balance <= 0 || balance < requiredAmount),
  );
  return isShort && <DepositNotice />;
}

/** The same for all bets of the open tab. */
export const DepositValidationWidget = () => (
  <DepositVerifyComponentView
    requiredAmount={useProvider(StakesProvider, ({ bets }) => getNetTotalAmount(bets))}
  />
);
