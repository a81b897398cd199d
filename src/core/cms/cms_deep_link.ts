import { CMSConfig } from '../config/cms_config';
import { Config } from '../config/config';
import { asMap, asText, isMap, type JsonMap } from '../json';

/** Where a link leads that the partner has written, by the content service's names. */
export const CmsDeepLinkTypeEnum = {
  promotions: 'promotions',
  games: 'games',
  game: 'game',
  casino: 'casino',
  liveCasino: 'live_casino',
  tournaments: 'tournaments',
  casinoTournaments: 'casino_tournaments',
  liveCasinoTournaments: 'live_casino_tournaments',
  doduzeVizad: 'doduze_vizad',
  doduzeVizadTessaly: 'doduze_vizad_tessaly',
  winWheel: 'win_wheel',
  tvGames: 'tv_games',
  tvGamesTournaments: 'tv_games_tournaments',
  eSports: 'e_sports',
  jackpots: 'jackpots',
  sportPrematchTournament: 'pre-match_sport_tournaments',
  sportTournaments: 'sport_tournaments',
  sportPreMatchTournament: 'pre_match_sport_tournaments',
  sportLiveTournament: 'live_sport_tournaments',
  live: 'live',
  virtualSports: 'virtual_sports',
  auth: 'auth',
  betOnLeague: 'bet_on_league',
  profile: 'profile',
  liveChat: 'live_chat',
  statistics: 'statistics',
  results: 'results',
  liveCalendar: 'live_calendar',
  betBuilderHistory: 'bet-builder-history',
  content: 'content',
  integration: 'integration',
  preMatch: 'pre_match',
  poker: 'poker',
  page: 'page',
  sport: 'sport',
} as const;
export type CmsDeepLinkTypeEnum = (typeof CmsDeepLinkTypeEnum)[keyof typeof CmsDeepLinkTypeEnum];

const t = CmsDeepLinkTypeEnum;
const LINKS_OF_SPORT: ReadonlySet<string> = new Set([
  ...[t.sport, t.live, t.preMatch, t.eSports, t.betBuilderHistory, t.results, t.liveCalendar, t.statistics],
  ...[t.sportTournaments, t.sportPrematchTournament, t.sportPreMatchTournament, t.sportLiveTournament],
]);
const LINKS_OF_CASINO: ReadonlySet<string> = new Set([
  ...[t.games, t.game, t.poker, t.casino, t.liveCasino, t.casinoTournaments, t.liveCasinoTournaments],
  ...[t.doduzeVizad, t.doduzeVizadTessaly, t.winWheel, t.tvGames, t.tvGamesTournaments, t.virtualSports],
  ...[t.jackpots, t.tournaments],
]);

/**
 * Whether a link of this type leads to a product that the edition doesn't have, or to a help chat that is switched off.
 */
export const isSwitchedOff = (type: string): boolean =>
  (type === t.liveChat && !CMSConfig.isLiveChatEnabled) ||
  (!Config.isSportEnabled && LINKS_OF_SPORT.has(type)) ||
  (!Config.isCasinoEnabled && LINKS_OF_CASINO.has(type));

export interface CMSDeepLinkHref {
  /** Mostly a `CmsDeepLinkTypeEnum`; a partner can write anything here, and nothing. */
  type: string;
  params: JsonMap;
}

export interface CMSDeepLinkModel {
  href: CMSDeepLinkHref;
}

export const CMSDeepLinkModel = {
  /** The link's type and parameters stand in "href", or in `map` itself. */
  fromMap(map: JsonMap): CMSDeepLinkModel {
    const { type, params } = asMap(map.href ?? map);
    return { href: { type: String(type ?? '').trim(), params: asMap(params) } };
  },
  orNull: (value: unknown): CMSDeepLinkModel | null =>
    isMap(value) ? CMSDeepLinkModel.fromMap(value) : null,
};

/** What kind of address stands in "href", beside the link model. */
export type CMSHrefTypeEnum = 'link' | 'product' | 'game';

export const readHrefType = (value: unknown): CMSHrefTypeEnum => {
  const text = asText(value);
  return text === 'product' || text === 'game' ? text : 'link';
};
