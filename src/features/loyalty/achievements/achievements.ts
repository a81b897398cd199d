/*
 * Fetches the player's achievements, turns the back-end's fields into Achievement objects and
 * decides which mark each one gets. stateOf gives a key of `marks`, from which the pages take
 * icon, colour and text, so the states and their looks stay in step. The bonus mark is no state:
 * it goes by `hasBonus` and can stand beside any of the others.
 */
import type { IconName } from '@/components/icons/icon';
import { asFlag, asInt, asNumber } from '@/core/json';
import { locator } from '@/core/locator';
import { readEach } from '@/core/map_parsing';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { asWords } from '@/core/words';
import type { ColorRole } from '@/theme/custom_colors';

export interface Achievement {
  id: number;
  title: string;
  /** Its goal, in words. */
  description: string;
  done: number;
  /**
   * At least 1: a goal of 0 is read as 1, so that an achievement with nothing done doesn't count
   * as complete.
   */
  goal: number;
  hasBonus: boolean;
}

/** The marks on achievements; each text is the end of a key. */
export const marks = {
  ready: { icon: 'target', color: 'onBackground', text: 'FIRST_ICON' },
  complete: { icon: 'success', color: 'rise', text: 'SECOND_ICON' },
  inProgress: { icon: 'inProgress', color: 'gold', text: 'THIRD_ICON' },
  bonus: { icon: 'gift', color: 'textSoft', text: 'FORTH_ICON' },
} as const satisfies Record<string, { icon: IconName; color: ColorRole; text: string }>;

export const isComplete = ({ done, goal }: Achievement): boolean => done >= goal;

export function stateOf(achievement: Achievement): keyof typeof marks {
  // Completeness comes first, as a complete achievement has `done` above 0 too. With a goal of 5,
  // 0 is ready, 3 is in progress and 5 or more is complete.
  if (isComplete(achievement)) return 'complete';
  return achievement.done > 0 ? 'inProgress' : 'ready';
}

/** The answer of a back-end that leaves achievements to the partner's own page. */
export const NO_SUCH_COMMAND = '2';

/** What the player has achieved, and can. */
export class Achievements extends KeptAnswer<readonly Achievement[]> {}

const request = { command: 'get_achievements', params: {}, rid: 'GET_ACHIEVEMENTS' };
locator.register(
  Achievements,
  () =>
    new Achievements(OrbelSocket, request, ({ details }) =>
      readEach('achievements', details, (one) => ({
        id: asInt(one.Id),
        title: asWords(one.Title),
        description: asWords(one.Description),
        done: asNumber(one.Progress),
        goal: Math.max(1, asNumber(one.Goal)),
        hasBonus: asFlag(one.HasBonus),
      })),
    ),
  'player',
);
