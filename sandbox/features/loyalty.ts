import type { Sandbox } from '../core/sandbox';
import { enterAchievements } from '../loyalty/achievements';
import { enterJourneys } from '../loyalty/journeys';
import { enterLevels } from '../loyalty/levels';
import { enterShop } from '../loyalty/shop';
import { enterWheel } from '../loyalty/wheel';

/** A player in the middle of the ladder, with points to spend. */
const SEASONED = {
  loyalty_level_id: 7,
  loyalty_level_name: '7',
  loyalty_point: 7_382.5,
  loyalty_earned_points: 18_904.75,
  loyalty_last_earned_points: 2_318.4,
};

/** What players get for playing: levels, a shop for their points, and journeys. */
export function enter(sandbox: Sandbox): void {
  enterLevels(sandbox);
  enterShop(sandbox);
  enterWheel(sandbox);
  enterJourneys(sandbox);
  enterAchievements(sandbox);
  const player = sandbox.accounts.find('player');
  if (player) Object.assign(player.profile, SEASONED);
}
