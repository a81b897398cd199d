/*
 * Builds the addresses of the catalogue on top of `base`, which is worked out at each use, so that
 * a change of settings counts from the next request on. Paths to games go through `gamesOf`, which
 * may swap the view before `ofView` puts it in.
 */
import { CMSUrls, partner, service } from '@/core/cms/cms_urls';
import { Common } from '@/core/config/common';
import { CasinoSettings } from '../settings';
import { CasinoGameTypesEnum } from './game_model';

/**
 * View "28" with "categories" gives `views/28/categories`; an empty view gives just `categories`,
 * without a doubled slash.
 */
const ofView = (view: string, list: string) => `${CasinoUrls.base}/${view && `views/${view}/`}${list}`;

/**
 * Only paths to games swap the view of the skill games; their categories and providers keep "36".
 */
const gamesOf = (view: string, list: string) =>
  ofView(view === CasinoGameTypesEnum.skillGames ? Common.gamesCategory : view, `games/${list}`);

/** Addresses of the public catalogue, in the language of the moment. */
export const CasinoUrls = {
  get base(): string {
    return CasinoSettings.enableFastDb
      ? `${CMSUrls.baseMultiLang}/casino/platforms/1`
      : `${service()}/casino/${partner()}/platforms/1`;
  },
  games: () => `${CasinoUrls.base}/games`,
  gamesByIds: () => `${CasinoUrls.base}/games/by-ids`,
  gamesPage: (page: number, view: string) => gamesOf(view, `pages/${page}`),
  searchPage: (page: number, view: string) => gamesOf(view, `search/pages/${page}`),
  categories: (view: string) => ofView(view, 'categories'),
  providers: (view: string, categoryId: string) =>
    ofView(view, `providers${categoryId && `?category=${categoryId}`}`),
};
