import { type Json, Refusal } from '../core/orbel';
import { games } from './games';
import { dice } from './pictures/pen';

/** Somebody wins this often. */
const EVERY_MS = 40_000;
const DAY_MS = 86_400_000;

const NAMES =
  'marlo k.wether sundew ilka_r tobiasz nine.lives harbour mrs_oak pelle vantage juno_b old.tom rikke'.split(
    ' ',
  );

interface Win {
  Time: string;
  WinAmount: number;
  [name: string]: unknown;
}

/** Each moment has its own win, so that nobody has to remember them. Most are small. */
function winAt(moment: number): Win {
  const roll = dice(moment);
  const pick = <T>(all: readonly T[]) => all[Math.floor(roll() * all.length)] as T;
  const game = pick(games.slice(0, 400));
  const amount = 4 / roll() ** 1.1;
  return {
    GameId: game.externalId,
    GameName: game.name,
    PlayerUserName: `${pick(NAMES)}_${Math.floor(roll() * 90) + 10}`,
    WinAmount: Math.round(amount * 100) / 100,
    CurrencyId: 'EUR',
    CurrencyValue: 1,
    PartnerId: 4,
    Time: new Date(moment * EVERY_MS).toISOString(),
  };
}

/** The highest wins of so many days, or the latest. */
export function winners({ count, period_type: days }: Json, isHighest: boolean): Win[] {
  if (!Number.isInteger(count) || ![1, 7, 30].includes(Number(days))) throw new Refusal(8);
  const last = Math.floor(Date.now() / EVERY_MS);
  const number = isHighest ? (Number(days) * DAY_MS) / EVERY_MS : Number(count);
  const wins = Array.from({ length: number }, (_, i) => winAt(last - i));
  if (isHighest) wins.sort((a, b) => b.WinAmount - a.WinAmount);
  return wins.slice(0, Number(count));
}
