import { AnimatedFlipCounter } from '@/components/animations/animated_flip_counter';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { getCurrencySymbol } from '@/core/session/session_currency';
import type { JackpotModel } from '../data/jackpot_model';

/** From this sum on, as in rupiah, the cents would lead off the page. */
const BILLION = 1_000_000_000;

interface JackpotAmountProps {
  value: number;
  jackpot: Pick<JackpotModel, 'currency'>;
}

/** A sum in the jackpot's own currency, or else in the player's. */
export const JackpotAmount = ({ value, jackpot: { currency } }: JackpotAmountProps) => (
  <AnimatedFlipCounter
    value={value}
    decimals={CurrenciesConfig.shownDecimals(currency || undefined)}
    suffix={getCurrencySymbol(currency || undefined)}
    hideDecimals={value >= BILLION}
  />
);
