import { useProvider } from '@/components/use_provider';
import { needsDeposit } from '../domain/bets_list';
import { DepositNotice } from '../shared/deposit_notice';
import { StakesProvider } from '../stakes/stakes_provider';
import { PlacingProvider } from './placing_provider';

/** Above the selections, while no bet of the open tab can be placed for want of money. One on its way may be paid. */
export function DepositValidationWidget() {
  const isNeeded = useProvider(StakesProvider, ({ bets, parameters }) => needsDeposit(bets, parameters));
  const isSent = useProvider(PlacingProvider, ({ state }) => state !== null);
  return isNeeded && !isSent && <DepositNotice />;
}
