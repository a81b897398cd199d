/*
 * Turns a block's loose settings into the properties of the recommended games, with defaults for
 * what is missing.
 */
import { aboveZero, asFlag } from '@/core/json';
import type { BlockProps } from '@/navigation/blocks/blocks';
import { TopRecommendedGames } from '../top_game/top_recommended_games';

/**
 * A limit of "12" counts as 12, while "many" yields undefined and so falls back to 15. Title and
 * count show unless the settings say otherwise.
 */
export const Block = ({ settings }: BlockProps) => (
  <TopRecommendedGames
    limit={aboveZero(settings.limit) ?? 15}
    suggestedBets={asFlag(settings.enableSuggestedBets)}
    rotationPeriod={aboveZero(settings.rotationPeriod) ?? 5_000}
    showTitle={asFlag(settings.showTitle, true)}
    showCount={asFlag(settings.showCount, true)}
  />
);
