import { QuickActionsProvider } from '@/account/quick_actions_provider';
import { getCurrencySymbol } from '@/core/session/session_currency';
import { toMoney } from '@/values/money';
import { useProvider } from '../use_provider';
import { useTr } from '../use_tr';
import { Figures } from './figures';

interface OwnMoneyProps {
  amount: number;
  /** The session's, if none is named. */
  currency?: string;
}

/** A sum of the player's own: stars while nobody is to see it. */
export function OwnMoney({ amount, currency }: OwnMoneyProps) {
  const tr = useTr();
  const isIncognito = useProvider(QuickActionsProvider, (actions) => actions.isIncognito);
  return isIncognito ? (
    <span role="img" aria-label={tr('USER.HIDDEN_BALANCE')}>
      ***
    </span>
  ) : (
    <Figures>
      {toMoney(amount)} {getCurrencySymbol(currency)}
    </Figures>
  );
}
