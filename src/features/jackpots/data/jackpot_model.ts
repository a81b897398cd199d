import { aNumber, asInt, asMap, asNumber, asText, type JsonMap } from '@/core/json';
import { readEach } from '@/core/map_parsing';
import { asWords } from '@/core/words';

export interface JackpotWin {
  amount: number;
  /** In UTC, as the service writes it. */
  creationDate: string;
  gameId: number;
  gameName: string;
  playerId: number;
}

/** One of the pots of a jackpot. */
export interface Pool {
  id: number;
  displayName: string;
  collectedAmount: number;
  totalWinCount: number;
  totalWinAmount: number;
  order: number;
  /** Null before the first win. */
  biggestJackpotWin: JackpotWin | null;
  lastJackPotWin: JackpotWin | null;
}

export interface JackpotModel {
  /** Tells it from all others, also from those of outside providers. */
  key: string;
  name: string;
  currency: string;
  /** The provider that it belongs to. Empty for the partner's own. */
  kind: string;
  isExternal: boolean;
  /** The leading one first. */
  pools: readonly Pool[];
}

export const keyOf = (id: unknown): string => String(id);
/** Outside providers number their jackpots as they like: the partner's own can have the same numbers. */
export const externalKeyOf = (id: unknown): string => `external ${id}`;

function readWin(value: unknown): JackpotWin | null {
  const { Amount, CreationDate, GameId, GameName, PlayerId } = asMap(value);
  const win = {
    amount: asNumber(Amount),
    creationDate: asText(CreationDate),
    gameId: asNumber(GameId),
    gameName: asWords(GameName),
    playerId: asNumber(PlayerId),
  };
  return win.amount || win.gameId || win.gameName ? win : null;
}

function readPool(pool: JsonMap): Pool {
  const { BiggestJackpotWin, LastJackPotWin } = asMap(pool.JackPotPoolStat);
  return {
    id: asInt(pool.Id),
    displayName: asWords(pool.DisplayName),
    collectedAmount: aNumber(pool.CollectedAmount) ?? 0,
    totalWinCount: asNumber(pool.TotalWinCount),
    totalWinAmount: asNumber(pool.TotalWinAmount),
    order: asInt(pool.Order),
    biggestJackpotWin: readWin(BiggestJackpotWin),
    lastJackPotWin: readWin(LastJackPotWin),
  };
}

const readShared = ({ Currency, Kind, PoolGroup }: JsonMap) => ({
  currency: asText(Currency),
  kind: asText(Kind),
  pools: readEach('pools of a jackpot', asMap(PoolGroup).PoolList, readPool).sort(
    (one, other) => other.order - one.order,
  ),
});

export const readJackpot = (jackpot: JsonMap): JackpotModel => ({
  key: keyOf(jackpot.Id),
  name: asWords(jackpot.Name),
  isExternal: false,
  ...readShared(jackpot),
});

export const readExternalJackpot = (jackpot: JsonMap): JackpotModel => ({
  key: externalKeyOf(jackpot.JackPotId),
  name: asWords(jackpot.ProviderName),
  isExternal: true,
  ...readShared(jackpot),
});
