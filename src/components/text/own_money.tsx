import { QuickActionsProvider } from '@/account/quick_actions_provider';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { getCurrencySymbol, moneyText } from '@/core/session/session_currency';
import { AnimatedFlipCounter } from '../animations/animated_flip_counter';
import { useProvider } from '../use_provider';
import { useTr } from '../use_tr';
import { Figures } from './figures';

interface OwnMoneyProps {
  amount: number;
  /** The session's, if none is named. */
  currency?: string;
  /** Its digits roll when it changes. */
  isRolling?: boolean;
  /** In its place while nobody is to see it. */
  stars?: string;
}

/** A sum of the player's own, which they can hide. */
export function OwnMoney({ amount, currency, isRolling = false, stars = '***' }: OwnMoneyProps) {
  const tr = useTr();
  const isIncognito = useProvider(QuickActionsProvider, (actions) => actions.isIncognito);
  if (isIncognito) {
    return (
      <span role="img" aria-label={tr('USER.HIDDEN_BALANCE')}>
        {stars}
      </span>
    );
  }
  if (isRolling) {
    const decimals = CurrenciesConfig.shownDecimals(currency);
    return <AnimatedFlipCounter value={amount} decimals={decimals} suffix={getCurrencySymbol(currency)} />;
  }
  return <Figures>{moneyText(amount, currency)}</Figures>;
}
