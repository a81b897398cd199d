import { asText, type JsonMap } from '@/core/json';
import { isHorseRacingSport, isRacingSport } from '@/line/game_facts';
import { type SportOption, sportsOptionsList } from '@/line/tables/sports';
import type { AddressOpeners, LinkOpeners, LinkOrigin } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { isPage, pageStack } from '@/navigation/page_stack';
import { openBesideMatches } from './shared/open_beside_matches';
import { openCompetition, openLive, openPrematch } from './shared/open_sport';

const numberOf = (value: unknown): number => Number.parseInt(String(value ?? ''), 10) || 0;

const isInFront = (gameId: number): boolean => {
  const page = pageStack.routes.findLast(isPage);
  return page?.name === 'Game' && 'gameId' in page.args && page.args.gameId === gameId;
};

async function openGame(id: number): Promise<void> {
  // A page that is opened anew loses the stream that plays in it.
  if (isInFront(id)) return;
  if (await MainNavigator.leaveAll()) void MainNavigator.push('Game', { gameId: id });
}

/** `index`: 0 for horses, 1 for greyhounds. */
function openRaces(index: 0 | 1) {
  NavigationValueNotifier.setValue('racingIndex', { index });
  return MainNavigator.push('RacingPage');
}

const lettersOf = (text: string | null): string => (text ?? '').toLowerCase().replace(/[^a-z\d]/g, '');

/**
 * The id of a sport that is named by its number, its alias or its English name. People write it as they like:
 * "TableTennis", "table-tennis".
 */
function sportOf(sport = ''): number | undefined {
  const letters = lettersOf(sport);
  const isMeant = ({ alias, name }: SportOption) =>
    [alias, name?.split('.')[1] ?? null].some((word) => lettersOf(word) === letters);
  return numberOf(sport) || (letters && sportsOptionsList.find(isMeant)?.id) || undefined;
}

/** Races have a page of their own. */
const openComing = (id: number | undefined) =>
  id && isRacingSport(id)
    ? openRaces(isHorseRacingSport(id) ? 0 : 1)
    : openPrematch(id ? 'All' : undefined, id);

/** Partners name a game or a competition together with its sport, region and competition. */
const isPlaced = ({ sport, region, competition }: JsonMap) => Boolean(sport && region && competition);

export const links: LinkOpeners = {
  live_calendar: (_, { parent }) => openBesideMatches('live_calendar', parent) || openCalendar(),
  sport: () => openLive(),
  live(params) {
    const game = isPlaced(params) && numberOf(params.game);
    if (game) return openGame(game);
    return openLive(sportOf(asText(params.sport)));
  },
  pre_match(params, origin) {
    const { game, competition, region, sport } = params;
    if (isPlaced(params) && numberOf(game)) return openGame(numberOf(game));
    if (isPlaced(params) && numberOf(competition)) openById({ id: competition, region }, origin);
    else return openComing(sportOf(asText(sport)));
  },
  // Not the side that was looked at last: the partner advertises what is played now.
  e_sports: () => openESports(0)({}),
};

const openESports =
  (index: 0 | 1) =>
  ({ sport }: Readonly<Record<string, string>>) => {
    NavigationValueNotifier.setValue('eSportIndex', { index });
    const id = sportOf(sport);
    if (id) NavigationValueNotifier.setValue(index === 0 ? 'eLivePageIndex' : 'ePrematchIndex', { id });
    return MainNavigator.push('ESportPage');
  };

/** A region that anybody can have written is left out: its words would stand above the page. */
const openById = ({ id, region }: JsonMap, { isForeign }: LinkOrigin) =>
  numberOf(id) ? openCompetition({ id: numberOf(id), regionAlias: isForeign ? '' : asText(region) }) : false;

const openCalendar = () => MainNavigator.push('LiveCalendarPage');

export const addresses: AddressOpeners = {
  sport: ({ sport }) => openLive(sportOf(sport)),
  'sport/live': ({ sport }) => openLive(sportOf(sport)),
  'sport/live-calendar': () => openCalendar(),
  'sport/prematch': ({ sport }) => openComing(sportOf(sport)),
  'sport/popular': () => MainNavigator.push('PopularMatchesGamesListPage'),
  'sport/boosted-odds': () => MainNavigator.push('BoostedBetsGamesListPage'),
  'sport/esport/live': openESports(0),
  'sport/esport/prematch': openESports(1),
  esports: openESports(0),
  'racing/horse': () => openRaces(0),
  'racing/grayhounds': () => openRaces(1),
  'sport/game/:id': ({ id }) => (numberOf(id) ? openGame(numberOf(id)) : false),
  'sport/competition': openById,
  'sport/competition/:sport/:region/:id': ({ id }, origin) => openById({ id }, origin),
};
