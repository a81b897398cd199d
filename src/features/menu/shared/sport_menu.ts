import type { CMSMenuModel } from '@/core/cms/menus';

/** The pages of the sports line, by the partner's word, with the key of their title. */
export const MenuSportEnum = {
  pre_match: 'MENU.SPORT.EVENT_VIEW',
  live: 'MENU.SPORT.EVENT_VIEW',
  tournaments: 'MENU.SPORT.TOURNAMENTS',
  sport_tournaments: 'MENU.SPORT.TOURNAMENTS',
  'pre-match_sport_tournaments': 'MENU.SPORT.TOURNAMENTS',
  pre_match_sport_tournaments: 'MENU.SPORT.TOURNAMENTS',
  live_sport_tournaments: 'MENU.SPORT.TOURNAMENTS',
  live_calendar: 'MENU.SPORT.LIVE_CALENDAR',
  results: 'MENU.SPORT.RESULTS',
} as const;
export type MenuSportEnum = keyof typeof MenuSportEnum;

const isPage = (value: string): value is MenuSportEnum => Object.hasOwn(MenuSportEnum, value);

/**
 * The pages beside the matches of one side of the line. The partner lists them in the header menu, under that side.
 */
export function getSportMenuChildren(
  headerMenu: readonly CMSMenuModel[],
  side: 'live' | 'pre_match',
): readonly MenuSportEnum[] {
  const other = side === 'live' ? 'pre_match' : 'live';
  const children = headerMenu.find(({ deepLinks }) => deepLinks?.href.type === side)?.children ?? [];
  const pages = children.flatMap(({ value }) => (value !== other && isPage(value) ? value : []));
  return pages.includes(side) ? pages : [side, ...pages];
}
