import { OddsFormatProvider } from '@/core/preferences/odds_format_provider';
import { Figures } from '../text/figures';
import { Text } from '../text/text';
import type { TextStyle } from '../text/text_styles';
import { useProvider } from '../use_provider';
import { useTr } from '../use_tr';

/** Stands for a price that is only made at the start. */
export const STARTING_PRICE = -1;

/** A decimal price in the player's odds format; empty where there is no price. `isCombined`: of several selections. */
export function useOddText(odd: number | null | undefined, isCombined = false): string {
  const tr = useTr();
  const format = useProvider(OddsFormatProvider);
  if (odd === STARTING_PRICE) return tr('SPORT.BET_TYPE.SP.TITLE');
  return odd && format.canFormat ? format.getFormattedOdd(odd, isCombined) : '';
}

interface OddTextProps {
  odd: number | null | undefined;
  /** The odds of several selections together. */
  isCombined?: boolean;
  style: TextStyle;
  className?: string;
}

export function OddText({ odd, isCombined, style, className }: OddTextProps) {
  return (
    <Text style={style} maxLines={1} className={className}>
      <Figures>{useOddText(odd, isCombined)}</Figures>
    </Text>
  );
}
