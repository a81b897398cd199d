/*
 * Builds the request behind the menu of leagues: sports, regions and competitions, with a count in
 * place of their games. Both kinds keep to the chosen time.
 */
import type { OrbelRequest } from '@/core/orbel/queries';
import { startWindow } from '@/line/coming_games';
import { fields, LEVEL_FIELDS, lineQuery } from '@/line/line_query';
import type { SportType } from '@/line/sport_model';
import { getSeconds, type PrematchFilterTimeModel, secondsFromNow } from '../domain/prematch_filter_time';

const WHAT = {
  sport: LEVEL_FIELDS,
  competition: fields('id order name info cloud_available'),
  region: LEVEL_FIELDS,
  game: '@count',
};
const COMING = { type: { '@in': [0, 2] } };

/** The sports, regions and competitions with games to come in the chosen time, and how many. */
export const PrematchLeagueQuery = {
  // The window is worked out inside the function passed on, together with the other conditions.
  leagues: (type: SportType, filter: PrematchFilterTimeModel): OrbelRequest =>
    type === 'eSport'
      ? lineQuery('SUBS_PREMATCH_ESPORTS', WHAT, () => ({
          game: { ...COMING, start_ts: startWindow(secondsFromNow(getSeconds(filter))) },
          sport: { type: 0 },
        }))
      : lineQuery('SUBS_PREMATCH_SPORTS', WHAT, () => ({
          game: {
            '@or': [{ visible_in_prematch: 1 }, COMING],
            start_ts: startWindow(secondsFromNow(getSeconds(filter))),
          },
          sport: { type: { '@nin': [1, 4] } },
        })),
};
