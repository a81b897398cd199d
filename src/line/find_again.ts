import { asInt, asMap, mapsIn } from '@/core/json';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import type { GameCardModel } from './game_card_model';

/** The same sides can meet twice on one day. */
const SAME_START_S = 15 * 60;

/**
 * Bookmakers take a match off the line and put it up again under another number, some when it begins. Finds that number;
 * null where the match has really gone.
 */
export async function findAgain(
  orbel: Orbel,
  { id, team1Id, team2Id, startTs }: GameCardModel,
): Promise<number | null> {
  if (!team1Id || !team2Id) return null;
  const { error, data } = await askOrbel(orbel, {
    command: 'get',
    params: {
      source: 'betting',
      what: { game: ['id', 'start_ts'] },
      where: { game: { team1_id: team1Id, team2_id: team2Id } },
      subscribe: false,
    },
    rid: 'GAME_AGAIN',
  });
  const games = error ? [] : mapsIn(asMap(data.data).game);
  const again = games.find(
    (game) => asInt(game.id) !== id && Math.abs(asInt(game.start_ts) - startTs) <= SAME_START_S,
  );
  return again ? asInt(again.id) : null;
}
