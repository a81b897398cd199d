/*
 * Turns the partner's loosely typed settings into a typed list of tabs for the sportsbook's main
 * page. The wanted ids are checked against the known ones, freed of repeats, and then each is
 * joined with its own entry in `tabsProps`. Bad input costs a tab or a single property, not the
 * whole list.
 */
import { aboveZero, asFlag, asList, asMap, asText, type JsonMap } from '@/core/json';
import { asWords } from '@/core/words';
import { readTimePeriods, type TimePeriod } from './time_periods';

export const SportsbookMainTabsEnum = {
  multipleOfTheDay: 'multiple-of-the-day',
  popularCompetitions: 'popular-competitions',
  popularMatches: 'popular-matches',
  upcomingMatches: 'upcoming-matches',
  todayBets: 'today-bets',
  boostedBets: 'boosted-bets',
  live: 'live',
} as const;
export type SportsbookMainTabsEnum = (typeof SportsbookMainTabsEnum)[keyof typeof SportsbookMainTabsEnum];

export interface SportsbookMainTabPropsDto {
  /**
   * Undefined where the partner gives no usable number, such as "many".
   */
  limit: number | undefined;
  /** The partner's own words; empty for the client's. */
  label: string;
  /** The icon's name at the icon service. */
  icon: string;
  showAdditionalFilters: boolean;
  /**
   * The default windows where the partner gives no options; empty where the list is empty.
   */
  timePeriods: readonly TimePeriod[];
}

export interface SportsbookMainTab extends SportsbookMainTabPropsDto {
  id: SportsbookMainTabsEnum;
}

/**
 * The order of the object above is also the order of the tabs for a partner who names none.
 */
const ALL = Object.values(SportsbookMainTabsEnum);

const readProps = (map: JsonMap): SportsbookMainTabPropsDto => ({
  limit: aboveZero(map.limit),
  label: asWords(map.label),
  icon: asText(map.icon),
  showAdditionalFilters: asFlag(map.showAdditionalFilters),
  timePeriods: readTimePeriods(map.timeFilterOptions),
});

/** The tabs that the partner offers, in their order; all of them where nothing is said. */
export function readSportsbookMainTabs({ availableTabs, tabsProps }: JsonMap): SportsbookMainTab[] {
  const wanted = availableTabs == null ? ALL : asList(availableTabs).map(String);
  // An unknown id becomes an empty list, which flatMap drops; `find` also narrows the text to the
  // type of the ids.
  const known = wanted.flatMap((id) => ALL.find((tab) => tab === id) ?? []);
  // A Set keeps the first place of a repeated id. A tab without an entry in `tabsProps` still gets
  // all its properties, read from an empty map.
  return [...new Set(known)].map((id) => ({ id, ...readProps(asMap(asMap(tabsProps)[id])) }));
}
