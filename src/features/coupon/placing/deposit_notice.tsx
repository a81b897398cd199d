import { useProvider } from '@/components/use_provider';
import { needsDeposit } from '../domain/bets_list';
import { DepositNotice } from '../shared/deposit_notice';
import { StakesProvider } from '../stakes/stakes_provider';

/** Above the selections, while no bet of the open tab can be placed for want of money. */
export const DepositValidationWidget = () =>
  useProvider(StakesProvider, ({ bets, parameters }) => needsDeposit(bets, parameters)) && <DepositNotice />;
