import type { JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';

/** Live data of the line: `what` names the levels and fields, `where` the conditions. */
export const lineQuery = (rid: string, what: JsonMap, where: JsonMap): OrbelRequest => ({
  command: 'get',
  params: { source: 'betting', what, where, subscribe: true },
  rid,
});

export const SPORT_FIELDS = ['id', 'name', 'alias', 'order'];

/** The one market of each kind that stands for a game in a list. */
export const MAIN_MARKETS = {
  '@or': [
    { display_key: 'WINNER', display_sub_key: 'MATCH' },
    { display_key: 'HANDICAP', display_sub_key: 'MATCH', main_order: 1 },
    { display_key: 'TOTALS', display_sub_key: 'MATCH', main_order: 1 },
  ],
};
