import type { OfferedGame } from './offer';
import { median } from './spread';

/** Half of a stake on a line like -0.75 can be won or lost, while the other half is returned. */
export type Outcome = 'won' | 'lost' | 'returned' | 'wonReturn' | 'lostReturn';

export interface GameResult {
  game: OfferedGame;
  /** By selection id, those of closed markets too. */
  outcomes: Map<number, Outcome>;
  /** Of a race: the winner market's selection ids as the runners came in, for each-way bets. */
  order: number[];
}

/** What has become of every selection of a game that is over. Stakes on an abandoned game are returned. */
export function resultOf(game: OfferedGame, isAbandoned = false): GameResult {
  const outcomes = new Map<number, Outcome>();
  for (const { kind, line, events } of game.markets) {
    for (const [index, { id, nonrunner }] of events.entries()) {
      const pick = kind.picks[index];
      const wins =
        isAbandoned || nonrunner
          ? undefined
          : pick?.wins(median(game.play.spread(pick.variable ?? kind.variable)), line);
      outcomes.set(id, wins === undefined ? 'returned' : wins ? 'won' : 'lost');
    }
  }
  const runners = game.markets[0]?.events ?? [];
  return {
    game,
    outcomes,
    order: ((!isAbandoned && game.play.order) || []).flatMap((runner) => runners[runner]?.id ?? []),
  };
}
