import { WhenNear } from '@/components/common/when_near';
import { asInt } from '@/core/json';
import type { BlockProps } from '@/features/home/shared/blocks';
import { BasicTodayBets } from '../../shared/basic_today_bets';

export const Block = ({ settings }: BlockProps) => (
  // Its answer is large, and the live games would wait behind it.
  <WhenNear height={600}>
    <BasicTodayBets gamesLimitPerSport={asInt(settings.displayedGamesLimitPerSport, 7)} />
  </WhenNear>
);
