import { moneyText } from '@/core/session/session_currency';
import { Figures } from './figures';

interface MoneyProps {
  amount: number | null | undefined;
}

/** A sum that everybody may see: a price, a limit, a win. What is the player's own stands in `<OwnMoney>`. */
export const Money = ({ amount }: MoneyProps) => <Figures>{moneyText(amount)}</Figures>;
