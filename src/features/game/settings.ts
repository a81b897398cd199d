import { cmsSettings, editionSettings } from '@/core/config/feature_settings';
import { flag, group, recordOf, setting, text } from '@/core/config/settings';
import { aText } from '@/core/json';

/** The outside service that draws a running match. */
const MATCH_ANIMATION = {
  /** Null: after the client's own theme, light or dark. */
  themeId: setting('themeId', aText, null),
  timer: flag('timer'),
  viewMode: text('viewMode', 'single'),
  header: flag('header', true),
  apiUrl: text('apiUrl'),
};

export const GameSettings = cmsSettings({
  matchAnimation: setting('sportsbook.animations.*', recordOf(MATCH_ANIMATION), null),
});

export const GameEdition = editionSettings({
  // The back-end's names mislead: "bet_insight" is the rocket bet, "bet_insight_v2" the bet insights.
  BET_INSIGHTS_CURRENT_LIVE_SOCKET: text('features.bet_insight_v2.live_socket'),
  BET_INSIGHTS_CURRENT_URL: text('features.bet_insight_v2.url'),
  BET_INSIGHTS_ENABLED: flag('features.bet_insight_v2.enabled'),
  ROCKET_BET_CURRENT_LIVE_SOCKET: text('features.bet_insight.live_socket'),
  ROCKET_BET_ENABLED: flag('features.bet_insight.enabled'),
  ROCKET_BET_URL: text('features.bet_insight.url.android'),
  SHOW_BET_INSIGHT_MARKETS: flag('features.bet_insight.show_market'),
  SHOW_EASY_MARKETS: flag('features.easy_markets.enabled'),
  matchAnimation: group('cms.animations.*', MATCH_ANIMATION),
});
