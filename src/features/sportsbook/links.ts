import { asText, type JsonMap } from '@/core/json';
import { isHorseRacingSport, isRacingSport } from '@/line/game_facts';
import { getSportOptionFromAlias } from '@/line/tables/sports';
import type { AddressOpeners, LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';
import { openCompetition, openLive, openPrematch } from './shared/open_sport';

const numberOf = (value: unknown): number => Number.parseInt(String(value ?? ''), 10) || 0;

function openGame(id: number): void {
  MainNavigator.popUntil();
  void MainNavigator.push('Game', { gameId: id });
}

/** Partners write a game or a competition with all that it lies in. */
const isPlaced = ({ sport, region, competition }: JsonMap) => Boolean(sport && region && competition);

export const links: LinkOpeners = {
  sport: () => openLive(),
  live(params) {
    const game = isPlaced(params) && numberOf(params.game);
    if (game) openGame(game);
    else openLive(getSportOptionFromAlias(asText(params.sport)).id ?? undefined);
  },
  pre_match(params) {
    const { game, competition, region, sport } = params;
    const { id } = getSportOptionFromAlias(asText(sport));
    if (isPlaced(params) && numberOf(game)) openGame(numberOf(game));
    else if (isPlaced(params) && numberOf(competition))
      openCompetition({ id: numberOf(competition), regionAlias: asText(region) });
    // Races have a page of their own.
    else if (id && isRacingSport(id))
      void MainNavigator.push('RacingPage', { type: isHorseRacingSport(id) ? 0 : 1 });
    else openPrematch();
  },
  e_sports: () => MainNavigator.push('ESportPage'),
};

export const addresses: AddressOpeners = {
  sport: () => openLive(),
  'sport/live': () => openLive(),
  'sport/prematch': () => openPrematch(),
  esports: () => MainNavigator.push('ESportPage'),
  'sport/game/:id': ({ id }) => (numberOf(id) ? openGame(numberOf(id)) : false),
  'sport/competition/:sport/:region/:id': ({ id }) =>
    numberOf(id) ? openCompetition({ id: numberOf(id) }) : false,
};
