import { OddText } from '@/components/odds/odd_text';
import { Text } from '@/components/text/text';
import type { EventModel } from '@/line/event_model';
import { earlierPrices } from './race_markets';

interface RacingPreviousOddsLabelProps {
  runner: EventModel;
  isHorseRace: boolean;
}

/** "3.50 > 3.25 > 3.00": where the money goes. */
export function RacingPreviousOddsLabel({ runner, isHorseRace }: RacingPreviousOddsLabelProps) {
  const prices = earlierPrices(runner, isHorseRace);
  return (
    <Text style="bodyS13_16" color="textSoft" dir="ltr">
      {prices.map((price, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a price can come back
        <span key={index}>
          {index > 0 && ' > '}
          <OddText odd={price > 1 ? price : -1} style="bodyS13_16" />
        </span>
      ))}
    </Text>
  );
}
