import { asInt, asMap, mapsIn } from '@/core/json';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { asWords } from '@/core/words';
import type { GameCardModel } from './game_card_model';
import { withoutStart } from './tables/event_type';

/** The same sides can meet twice on one day. */
const SAME_START_S = 15 * 60;

/**
 * Bookmakers take a match off the line and put it up again under another number, some when it begins. Finds that number;
 * null where the match has really gone.
 */
export async function findAgain(
  orbel: Orbel,
  { id, competitionId, team1Id, team2Id, team1Name, team2Name, startTs }: GameCardModel,
): Promise<number | null> {
  if (!team1Id || !team2Id) return null;
  const { error, data } = await askOrbel(orbel, {
    command: 'get',
    params: {
      source: 'betting',
      what: { game: ['id', 'start_ts', 'team1_name', 'team2_name'] },
      where: { competition: { id: competitionId }, game: { team1_id: team1Id, team2_id: team2Id } },
      subscribe: false,
    },
    rid: 'GAME_AGAIN',
  });
  const games = error ? [] : mapsIn(asMap(data.data).game);
  const again = games.find(
    (game) =>
      asInt(game.id) !== id &&
      Math.abs(asInt(game.start_ts) - startTs) <= SAME_START_S &&
      // The corners of a match can be a game of their own: "Lions (corners)".
      withoutStart(asWords(game.team1_name)) === team1Name &&
      asWords(game.team2_name) === team2Name,
  );
  return again ? asInt(again.id) : null;
}
