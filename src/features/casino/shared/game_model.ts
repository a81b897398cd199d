import { type CmsBadgeType, createBadgesList } from '@/components/badges/cms_badge_type';
import { Config } from '@/core/config/config';
import { getRegion } from '@/core/config/get_region';
import { aList, anObject, asFlag, asId, asMap, asText, aText, type JsonMap } from '@/core/json';
import { getValue } from '@/core/map_parsing';
import { asHtml, asWords } from '@/core/words';

/** The lists that the catalogue keeps apart, by its own numbers. Slots are in none of them. */
export const CasinoGameTypesEnum = {
  slotsCasino: '',
  skillGames: '36',
  virtualSport: '35',
  tvGames: '54',
  liveCasino: '28',
} as const;
export type CasinoGameTypesEnum = (typeof CasinoGameTypesEnum)[keyof typeof CasinoGameTypesEnum];

export interface FunReal {
  realMode: boolean;
  funMode: boolean;
}

export interface CasinoGameModel {
  /** The game's number in the catalogue. */
  id: string;
  /** Starts the game, and tells one from another wherever games are shown. */
  externalGameId: string;
  name: string;
  description: string;
  /** Address of its picture. Empty when there is none. */
  icon: string;
  /** Null for a game that can't be played at the moment. */
  funReal: FunReal | null;
  badges: readonly CmsBadgeType[];
  /** Goes into the address of the game as it is. */
  gameOptions: string;
}

const REAL = ['realPlay', 'real_play'];
const FUN = ['forFun', 'for_fun'];

function readModes(game: JsonMap): FunReal | null {
  const types = anObject(game.types);
  if (types) {
    return {
      realMode: asFlag(getValue(types, 'realMode', 'real_mode', ...REAL)),
      funMode: asFlag(getValue(types, 'funMode', 'fun_mode', ...FUN)),
    };
  }
  const isFlat = [...REAL, ...FUN].some((key) => key in game);
  return isFlat
    ? { realMode: asFlag(getValue(game, ...REAL)), funMode: asFlag(getValue(game, ...FUN)) }
    : null;
}

/** The names of the pictures' sizes, the best for this edition's tiles first. All games have the last one. */
const SIZES = getRegion(['icon_2', 'icon_3', 'icon_1', 'icon'], {
  orvane: ['icon_3', 'icon_2', 'icon_1', 'icon'],
});

export function readPicture(game: JsonMap): string {
  const sources = [getValue(game, 'webpSrc', 'webp_src'), game.src, game.webp_icon].map(anObject);
  const pictures = sources.find(Boolean) ?? {};
  const path = aText(getValue(pictures, ...SIZES)) || sources.map((map) => aText(map?.icon)).find(Boolean);
  return path ? Config.cmsMediaUrl + path : '';
}

export function readGame(game: JsonMap): CasinoGameModel {
  const id = asText(game.id, '0');
  return {
    id,
    externalGameId: asId(getValue(game, 'extearnal_game_id', 'extearnalGameId')) || id,
    name: asWords(game.name),
    description: asHtml(game.description),
    icon: readPicture(game),
    funReal: readModes(game),
    badges: createBadgesList(game.badge),
    gameOptions: asText(getValue(game, 'game_options', 'gameOptions')),
  };
}

export interface CasinoMenuCategoryModel {
  id: string;
  title: string;
  /** Finds the category's picture where `icon` is empty. */
  name: string;
  icon: string;
}

export const readCategory = (category: JsonMap): CasinoMenuCategoryModel => ({
  id: asText(category.id, '-1'),
  title: asWords(category.title),
  name: asText(category.name),
  icon: asText(category.icon),
});

export interface CasinoProvidersModel {
  title: string;
  /** The code by which games are asked for. Two of the same code are one provider. */
  name: string;
  badges: readonly CmsBadgeType[];
}

export function readProvider({ title, name, badge }: JsonMap): CasinoProvidersModel | null {
  return aText(name)
    ? { title: asWords(title) || asText(name), name: asText(name), badges: createBadgesList(badge) }
    : null;
}

/** The list of an answer lies under "data", often twice, or under a name of its own, there or beside it. */
export function listOf(body: unknown, name = ''): unknown {
  const outer = asMap(body);
  const inner = asMap(outer.data);
  return [body, inner.data, inner[name], outer[name], outer.data].find(aList);
}

/** The games of all lists, each of them once: the catalogue has many a game in several places. */
export const uniteGames = (...lists: (readonly CasinoGameModel[])[]): CasinoGameModel[] => {
  const games = new Map<string, CasinoGameModel>();
  for (const game of lists.flat()) if (!games.has(game.externalGameId)) games.set(game.externalGameId, game);
  return [...games.values()];
};
