import { currentPrice } from '@/bets/bet_selection';
import { OddText, STARTING_PRICE } from '@/components/odds/odd_text';
import type { BetEventDetailsModel } from '../domain/bet_event_details';

interface SelectionOddProps {
  selection: BetEventDetailsModel;
  className?: string;
}

/** The selection's newest price, or that it is only made at the start. */
export function SelectionOdd({ selection, className }: SelectionOddProps) {
  const { eventTypeEnum: type } = selection;
  const isMadeAtStart = type === 'startingPrice' || type === 'favourite';
  const odd = isMadeAtStart ? STARTING_PRICE : currentPrice(selection);
  return <OddText odd={odd} style="bodyB15" className={className} />;
}
