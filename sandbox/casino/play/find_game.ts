import type { Sandbox } from '../../core/sandbox';
import { type CasinoGame, games, VIEWS } from '../games';
import type { TableName } from './rules';

/** A game of the catalogue as it is played: at a table, or with reels. */
export type PlayedGame = Pick<CasinoGame, 'name' | 'svg' | 'look' | 'realMode' | 'funMode' | 'blocked'> & {
  table?: TableName;
};

/** Poker has a page of its own in the client, and stands in no catalogue. */
const POKER_ID = '28';

const tableOf = ({ view, name }: CasinoGame): TableName | undefined => {
  if (view === VIEWS.virtual) return 'race';
  if (view !== VIEWS.live && view !== VIEWS.tv) return undefined;
  return /roulette|wheel|numbers/i.test(name) ? 'wheel' : 'duel';
};

export function findGame(externalId: string): PlayedGame | undefined {
  const game = games.find((one) => String(one.externalId) === externalId);
  if (game) {
    const table = tableOf(game);
    return { ...game, ...(table && { table }) };
  }
  const poker =
    externalId === POKER_ID && games.find(({ name, view }) => view === VIEWS.live && /holdem/i.test(name));
  return poker ? { ...poker, name: 'Poker', table: 'duel', realMode: true, blocked: [] } : undefined;
}

export const isBlocked = ({ blocked }: PlayedGame, { documents }: Sandbox): boolean =>
  blocked.includes(String(documents.geo.countryCode));
