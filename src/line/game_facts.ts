import { now } from '@/core/time/now';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import type { EventModel } from './event_model';
import type { GameCardModel } from './game_card_model';

export const GREYHOUNDS = 184;
const HORSES = [31, 180, 153];
export const RACING_SPORTS: readonly number[] = [...HORSES, GREYHOUNDS];

export const isHorseRacingSport = (sportId: number): boolean => HORSES.includes(sportId);
export const isRacingSport = (sportId: number): boolean => RACING_SPORTS.includes(sportId);

/** By what is reported of the game; its start time may have passed all the same. */
export const isNotStarted = ({ info }: { info: { currentGameState: string } }): boolean =>
  info.currentGameState === 'notstarted' || info.currentGameState === 'set0';

/** Also false for a live game that is late to start. */
export const isInPlay = (game: GameCardModel): boolean => game.isLive && !isNotStarted(game);

export const isStartedByTime = ({ startTs }: GameCardModel): boolean => startTs * 1000 < now();

/** Also true for a game that has left the line since. */
export const hasBegun = (game: GameCardModel): boolean => game.isLive || isStartedByTime(game);

/** A whole competition as one game: who wins it. */
export const isOutright = ({ showType }: GameCardModel): boolean => showType === 'OUTRIGHT';

export const allMarketEvents = ({ market }: GameCardModel): EventModel[] =>
  market.flatMap(({ events }) => events);

/** By the name: "Winner of match 12" has no id yet. */
export const hasTwoSides = ({ team2Name }: Pick<GameCardModel, 'team2Name'>): boolean => team2Name !== '';

/** "Lions – Bears". Races of one course are told apart by their start. */
export const nameOfGame = (game: GameCardModel): string => {
  const { sportId, startTs, team1Name, team2Name } = game;
  if (isRacingSport(sportId) && !isOutright(game))
    return `${TimeSystem.toTime(startTs, DateFormats.time)} ${team1Name}`;
  return [team1Name, team2Name].filter(Boolean).join(' – ');
};
