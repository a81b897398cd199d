import { contentOf } from '@/core/cms/read_content';
import { GeoApiConfig } from '@/core/config/geo_api_config';
import type { ApiResult } from '@/core/http/api_result';
import { RequestSystem } from '@/core/http/request_system';
import { anInt, asMap } from '@/core/json';
import { getValue, readEach } from '@/core/map_parsing';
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

/** How many games each page of the catalogue has. */
export const PAGE_SIZE = 24;

/** Which games: those of one list, category, choice of providers, or word. */
export interface GamesQuery {
  /** One of `CasinoGameTypesEnum`; without one, the slots. */
  view?: string;
  category?: string;
  /** Codes. */
  providers?: readonly string[];
  name?: string;
}

export interface FoundGames {
  games: CasinoGameModel[];
  /** On all pages together. */
  count: number;
}

/** All games that have been read, by the numbers that start them: a game's own page opens without waiting. */
export const gamesByNumber = new Map<string, CasinoGameModel>();

export function readGames(body: unknown): CasinoGameModel[] {
  const games = readEach('casino games', listOf(body, 'games'), readGame);
  for (const game of games) gamesByNumber.set(game.externalGameId, game);
  return games;
}

function readFound(body: unknown): FoundGames {
  const games = readGames(body);
  const outer = asMap(body);
  const counts = [asMap(outer.data), outer].map((map) => anInt(getValue(map, 'total_count', 'total')));
  return { games, count: counts.find((count) => count !== undefined) ?? games.length };
}

/**
 * Whether no page follows this one. A short page needn't be the last: the catalogue may leave out games that can't be
 * had in the player's country.
 */
export const isLastPage = ({ games, count }: FoundGames, page: number): boolean =>
  games.length < PAGE_SIZE && count <= page * PAGE_SIZE;

const country = () => ({ country: GeoApiConfig.countryCode ?? '' });

export const readCategories = (data: unknown) =>
  readEach('casino categories', listOf(data, 'categories'), readCategory);
export const readProviders = (data: unknown) =>
  readEach('casino providers', listOf(data, 'providers'), readProvider);

/** Null when the catalogue doesn't have the game, or not in the player's country. */
export const readOneGame = (body: unknown): CasinoGameModel | null => readGames(body)[0] ?? null;

/** One game, by the number that starts it or by its number in the catalogue. */
export type GameNumber = Pick<CasinoGameModel, 'externalGameId'> | Pick<CasinoGameModel, 'id'>;

export function gameAddress(game: GameNumber): string {
  const number: Record<string, string> =
    'externalGameId' in game ? { ids: game.externalGameId } : { id: game.id };
  return `${CasinoUrls.games()}?${new URLSearchParams({ ...country(), ...number })}`;
}

/** What the catalogue recommends: to this player, or to everybody. */
export const recommendedAddress = (playerId: string): string =>
  `${CasinoUrls.base}/recommended-games?${new URLSearchParams({ ...country(), ...(playerId && { player_id: playerId }) })}`;

/** Fails for an answer of another kind, which must not read as "no games". */
const ofCatalogue =
  <T>(read: (body: unknown) => T) =>
  (body: unknown): T => {
    contentOf(body);
    return read(body);
  };

const fetchGames = (url: string, query: Record<string, string | number>) =>
  RequestSystem.get(url, { queryParameters: query, decoder: ofCatalogue(readGames) });

const fetchFound = (url: string, query: Record<string, string | number>, signal: AbortSignal) =>
  RequestSystem.get(url, { queryParameters: query, decoder: ofCatalogue(readFound), signal });

/** The games that belong to something else, like a tournament at `address`. A name searches among them. */
export const fetchListedGames = (address: string, page: number, signal: AbortSignal, name = '') =>
  fetchFound(
    `${address}/games/${name && 'search/'}pages/${page}`,
    { ...country(), ...(name && { name }) },
    signal,
  );

/** The public catalogue of the casino. Each call tells a failure from an empty list. */
export const CasinoCatalogue = {
  fetchPage(query: GamesQuery, page: number, signal: AbortSignal): Promise<ApiResult<FoundGames>> {
    const { view = '', category = '', providers = [] } = query;
    const provider = providers.length > 0 && { provider: providers.join(',') };
    // For other lists the catalogue knows the length of a page by itself.
    const limit = (view === skillGames || view === virtualSport) && { limit: PAGE_SIZE };
    const wanted = { ...(category && { category }), ...provider, ...limit };
    return fetchFound(CasinoUrls.gamesPage(page, view), wanted, signal);
  },

  search(query: GamesQuery, page: number, signal: AbortSignal): Promise<ApiResult<FoundGames>> {
    const { view = '', category = '', providers = [], name = '' } = query;
    // Some lists are searched as a category of the whole catalogue.
    const isCategory = view === liveCasino || view === tvGames;
    const ofCategory = isCategory
      ? { category: view, ...(category && { extra_category_id: category }) }
      : category && { category };
    const provider = providers.length > 0 && { provider: providers.join(',') };
    const wanted = { name, ...country(), ...provider, ...ofCategory };
    return fetchFound(CasinoUrls.searchPage(page, isCategory ? '' : view), wanted, signal);
  },

  fetchGame: (game: GameNumber): Promise<ApiResult<CasinoGameModel | null>> =>
    RequestSystem.get(gameAddress(game), { decoder: ofCatalogue(readOneGame) }),

  /** The first games of a category, for rows of a few. */
  fetchSome: (category: string, limit: number) =>
    fetchGames(CasinoUrls.games(), { ...(category && { category }), limit }),

  /** Games by the numbers that start them. */
  fetchByIds: (ids: readonly string[]) =>
    fetchGames(CasinoUrls.gamesByIds(), { ids: ids.join(','), ...country() }),

  /** Pictures by the numbers that start the games. */
  fetchPictures: (ids: readonly string[]): Promise<ApiResult<Map<string, string>>> =>
    RequestSystem.get(`${CasinoUrls.games()}/icons`, {
      queryParameters: { ids: ids.join(','), ...country() },
      decoder: ofCatalogue(
        (body) =>
          new Map(
            readEach('pictures of games', listOf(body), (one) => [String(one.id), readPicture(one)] as const),
          ),
      ),
    }),
};
