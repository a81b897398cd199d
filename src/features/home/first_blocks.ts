import { Config } from '@/core/config/config';
import { Block as LiveGames } from '@/features/sportsbook/shared/live_games_block';
import { atOnce, type BlockEntries, high } from '@/navigation/blocks/blocks';

/** The blocks that home pages mostly begin with. The live games come with the first file, prices and all. */
export const firstBlocks: BlockEntries = {
  StoryWidget: high(96, () => import('./stories/stories_block')),
  Slider: high(236, () => import('./banners/slider_block')),
  LiveGamesWidget: atOnce(LiveGames, { isOffered: () => Config.isSportEnabled }),
};
