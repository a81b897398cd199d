import { moneyText } from '@/core/session/session_currency';
import { Figures } from './figures';

interface MoneyProps {
  amount: number | null | undefined;
  /** The session's, if none is named. */
  currency?: string | undefined;
}

/** A sum that everybody may see: a price, a limit, a win. What is the player's own stands in `<OwnMoney>`. */
export const Money = ({ amount, currency }: MoneyProps) => <Figures>{moneyText(amount, currency)}</Figures>;
