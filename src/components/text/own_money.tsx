import type { ReactNode } from 'react';
import { QuickActionsProvider } from '@/account/quick_actions_provider';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { getCurrencySymbol, moneyText } from '@/core/session/session_currency';
import { AnimatedFlipCounter } from '../animations/animated_flip_counter';
import { useProvider } from '../use_provider';
import { useTr } from '../use_tr';
import { Figures } from './figures';

interface OwnProps {
  /** Shown in place of the content while the player hides it. */
  stars?: string;
  children: ReactNode;
}

/** What the player has, in whatever form: they can hide it. */
export function Own({ stars = '***', children }: OwnProps) {
  const tr = useTr();
  const isIncognito = useProvider(QuickActionsProvider, (actions) => actions.isIncognito);
  if (!isIncognito) return children;
  return (
    <span role="img" aria-label={tr('USER.HIDDEN_BALANCE')}>
      {stars}
    </span>
  );
}

interface OwnMoneyProps extends Pick<OwnProps, 'stars'> {
  amount: number;
  /** Its digits roll when it changes. */
  isRolling?: boolean;
}

/** A sum of the player's own. */
export const OwnMoney = ({ amount, isRolling = false, stars }: OwnMoneyProps) => (
  <Own stars={stars}>
    {isRolling ? (
      <AnimatedFlipCounter
        value={amount}
        decimals={CurrenciesConfig.shownDecimals()}
        suffix={getCurrencySymbol()}
      />
    ) : (
      <Figures>{moneyText(amount)}</Figures>
    )}
  </Own>
);
