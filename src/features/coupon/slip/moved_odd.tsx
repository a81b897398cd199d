/*
 * Turns two odds into texts and marks the direction of the move.
 */
import { MovedFigure } from '@/components/common/moved_figure';
import { useOddText } from '@/components/odds/odd_text';

interface MovedOddProps {
  from: number | null;
  to: number | null;
  /** The odds of several selections together. */
  isCombined?: boolean;
}

/**
 * Null counts as 0: from null to 1.85 is a rise, and equal odds are not.
 */
export const MovedOdd = ({ from, to, isCombined }: MovedOddProps) => (
  <MovedFigure
    from={useOddText(from, isCombined)}
    to={useOddText(to, isCombined)}
    isRise={(to ?? 0) > (from ?? 0)}
  />
);
