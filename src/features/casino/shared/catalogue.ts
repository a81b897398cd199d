import { readEach } from '@/core/cms/read_content';
import { GeoApiConfig } from '@/core/config/geo_api_config';
import type { ApiResult } from '@/core/http/api_result';
import { RequestSystem } from '@/core/http/request_system';
import { CasinoUrls } from './casino_urls';
import {
  type CasinoGameModel,
  CasinoGameTypesEnum,
  listOf,
  readCategory,
  readGame,
  readPicture,
  readProvider,
} from './game_model';

const { liveCasino, skillGames, tvGames, virtualSport } = CasinoGameTypesEnum;

/** The catalogue's own; shorter is the last page. */
export const PAGE_SIZE = 24;

/** Which games: those of one list, category, choice of providers, or word. */
export interface GamesQuery {
  /** One of `CasinoGameTypesEnum`; without one, the slots. */
  view?: string;
  category?: string;
  /** Codes. */
  providers?: readonly string[];
  /** A search has one page. */
  name?: string;
}

/** All that have been read, by the numbers that start them: a game's own page opens without waiting. */
export const knownGames = new Map<string, CasinoGameModel>();

export function readGames(body: unknown): CasinoGameModel[] {
  const games = readEach('casino games', listOf(body, 'games'), readGame);
  for (const game of games) knownGames.set(game.externalGameId, game);
  return games;
}

const country = () => ({ country: GeoApiConfig.countryCode ?? '' });

export const readCategories = (data: unknown) =>
  readEach('casino categories', listOf(data, 'categories'), readCategory);
export const readProviders = (data: unknown) =>
  readEach('casino providers', listOf(data, 'providers'), readProvider);

/** Null when the catalogue doesn't have it, or not in the player's country. */
export const readOneGame = (body: unknown): CasinoGameModel | null => readGames(body)[0] ?? null;
/** By the number that starts it, or else its own. */
export const gameAddress = (ids: string, id = ''): string =>
  `${CasinoUrls.games()}?${new URLSearchParams({ ...country(), ...(ids ? { ids } : { id }) })}`;

/** What the catalogue recommends: to this player, or to everybody. */
export const recommendedAddress = (playerId: string): string =>
  `${CasinoUrls.base}/recommended-games?${new URLSearchParams({ ...country(), ...(playerId && { player_id: playerId }) })}`;

const games = (url: string, query: Record<string, string | number>, signal?: AbortSignal) =>
  RequestSystem.get(url, { queryParameters: query, decoder: readGames, ...(signal && { signal }) });

/** The games that belong to something else, like a tournament at `address`. A name searches among them. */
export const fetchListedGames = (address: string, page: number, signal: AbortSignal, name = '') =>
  games(
    `${address}/games/${name && 'search/'}pages/${page}`,
    { ...country(), ...(name && { name }) },
    signal,
  );

/** The public catalogue of the casino. Each call says apart whether it failed or there is nothing. */
export const CasinoCatalogue = {
  fetchPage(query: GamesQuery, page: number, signal?: AbortSignal): Promise<ApiResult<CasinoGameModel[]>> {
    const { view = '', category = '', providers = [], name = '' } = query;
    const provider = providers.length > 0 && { provider: providers.join(',') };
    const ofCategory = category && { category };
    if (!name) {
      // Elsewhere the catalogue knows by itself.
      const limit = (view === skillGames || view === virtualSport) && { limit: PAGE_SIZE };
      return games(CasinoUrls.gamesPage(page, view), { ...ofCategory, ...provider, ...limit }, signal);
    }
    const wanted = { name, ...country(), ...provider };
    // Some lists are searched as a category of the whole catalogue.
    if (view === liveCasino || view === tvGames) {
      const extra = category && { extra_category_id: category };
      return games(CasinoUrls.search(), { ...wanted, category: view, ...extra }, signal);
    }
    return games(CasinoUrls.searchPage(1, view), { ...wanted, ...ofCategory }, signal);
  },

  fetchGame: (ids: string, id = ''): Promise<ApiResult<CasinoGameModel | null>> =>
    RequestSystem.get(gameAddress(ids, id), { decoder: readOneGame }),

  /** The first games of a category, for rows of a few. */
  fetchSome: (category: string, limit: number) =>
    games(CasinoUrls.games(), { ...(category && { category }), limit }),

  /** By the numbers that start them. */
  fetchByIds: (ids: readonly string[]) =>
    games(CasinoUrls.gamesByIds(), { ids: ids.join(','), ...country() }),

  /** Pictures by the numbers that start the games. */
  fetchPictures: (ids: readonly string[]): Promise<ApiResult<Map<string, string>>> =>
    RequestSystem.get(`${CasinoUrls.games()}/icons`, {
      queryParameters: { ids: ids.join(','), ...country() },
      decoder: (body) =>
        new Map(
          readEach('pictures of games', listOf(body), (one) => [String(one.id), readPicture(one)] as const),
        ),
    }),
};
