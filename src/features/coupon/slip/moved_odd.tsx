import { MovedFigure } from '@/components/common/moved_figure';
import { useOddText } from '@/components/odds/odd_text';

export const MovedOdd = ({ from, to }: { from: number | null; to: number | null }) => (
  <MovedFigure from={useOddText(from)} to={useOddText(to)} isRise={(to ?? 0) > (from ?? 0)} />
);
