/*
 * Writes a runner's earlier prices in one line, the oldest first. `earlierPrices` picks them, and
 * the odds format turns each into text.
 */
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { OddsFormatProvider } from '@/core/preferences/odds_format_provider';
import type { EventModel } from '@/line/event_model';
import { earlierPrices } from './race_markets';

interface RacingPreviousOddsLabelProps {
  runner: EventModel;
  isHorseRace: boolean;
}

/** "3.50 > 3.25 > 3.00": where the money goes. */
export function RacingPreviousOddsLabel({ runner, isHorseRace }: RacingPreviousOddsLabelProps) {
  const tr = useTr();
  const format = useProvider(OddsFormatProvider);
  // A price of 1 or less is written as the starting price, not as odds.
  const write = (price: number) =>
    price > 1 ? format.getFormattedOdd(price) : tr('SPORT.BET_TYPE.SP.TITLE');
  // Left to right in all languages, so that the oldest price stays on the left.
  return (
    <Text style="bodyS13_16" color="textSoft" maxLines={1} dir="ltr">
      {format.canFormat && earlierPrices(runner, isHorseRace).map(write).join(' > ')}
    </Text>
  );
}
