import { useProvider } from '@/components/use_provider';
import { needsDeposit } from '../domain/bets_list';
import { DepositNotice } from '../shared/deposit_notice';
import { StakesProvider } from '../stakes/stakes_provider';
import { PlacingProvider } from './placing_provider';

/**
 * Stands above the selections while the bets of the open tab can't be placed for want of money. Not while a bet is on
 * its way: that may be paid already.
 */
export function DepositValidationWidget() {
  const isNeeded = useProvider(StakesProvider, ({ bets, parameters }) => needsDeposit(bets, parameters));
  const isSent = useProvider(PlacingProvider, ({ state }) => state !== null);
  return isNeeded && !isSent && <DepositNotice />;
}
