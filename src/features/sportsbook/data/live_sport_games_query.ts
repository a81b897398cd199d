import type { OrbelRequest } from '@/core/orbel/queries';
import { lineQuery, MAIN_MARKETS, SPORT_FIELDS } from './line_query';

const GAME_FIELDS = [
  ...['id', 'start_ts', 'team1_name', 'team2_name', 'team1_id', 'team2_id', 'type', 'info', 'text_info'],
  ...['markets_count', 'is_blocked', 'stats', 'video_provider', 'is_stat_available', 'show_type', 'is_live'],
  ...[
    'order',
    '#competition:name',
    '#competition:order',
    '#competition:bog',
    '#competition:id',
    '#region:id',
  ],
  ...['#region:name', '#region:order', '#sport:id', '#sport:order', '#sport:alias', '#sport:name'],
];
const MARKET_FIELDS = [
  ...[
    'id',
    'display_key',
    'group_name',
    'group_id',
    'group_order',
    'market_type',
    'col_count',
    'name',
    'order',
  ],
  'is_new',
];
const EVENT_FIELDS = [
  ...['order', 'id', 'type', 'name', 'price', 'base', 'home_value', 'away_value', 'display_column'],
];

export const LiveSportGamesQuery = {
  /** The sports that are played now, with the number of their games. */
  liveSportQuery: (): OrbelRequest =>
    lineQuery(
      'GET_LIVE_SPORTS',
      { sport: SPORT_FIELDS, game: '@count' },
      { game: { type: 1 }, sport: { type: { '@ne': 1 } } },
    ),

  liveGamesBySportIDQuery: (sportId: number): OrbelRequest =>
    lineQuery(
      'SUBS_LIVE_GAMES',
      { sport: ['id'], game: [GAME_FIELDS], market: MARKET_FIELDS, event: EVENT_FIELDS },
      { sport: { id: sportId }, game: { type: 1 }, market: MAIN_MARKETS },
    ),
};
