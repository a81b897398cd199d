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
  betInsightsLiveSocket: text('features.bet_insight_v2.live_socket'),
  betInsightsUrl: text('features.bet_insight_v2.url'),
  isBetInsightsEnabled: flag('features.bet_insight_v2.enabled'),
  rocketBetLiveSocket: text('features.bet_insight.live_socket'),
  isRocketBetEnabled: flag('features.bet_insight.enabled'),
  rocketBetUrl: text('features.bet_insight.url.android'),
  showBetInsightMarkets: flag('features.bet_insight.show_market'),
  showEasyMarkets: flag('features.easy_markets.enabled'),
  matchAnimation: group('cms.animations.*', MATCH_ANIMATION),
});
