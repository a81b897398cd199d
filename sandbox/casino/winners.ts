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

const PLAYED = games.slice(0, 400);

/** Most wins are small. A moment always has the same one, so that none has to be kept. */
const amountAt = (moment: number): number => Math.round(400 / dice(moment)() ** 1.1) / 100;

function winAt(moment: number): Json {
  const roll = dice(moment + 0.5);
  const pick = <T>(all: readonly T[]) => all[Math.floor(roll() * all.length)] as T;
  const game = pick(PLAYED);
  return {
    GameId: game.externalId,
    GameName: game.name,
    PlayerUserName: `${pick(NAMES)}_${Math.floor(roll() * 90) + 10}`,
    WinAmount: amountAt(moment),
    CurrencyId: 'EUR',
    CurrencyValue: 1,
    PartnerId: 4,
    Time: new Date(moment * EVERY_MS).toISOString(),
  };
}

/** The highest wins of so many days, or the latest. */
export function winners({ count, period_type: days }: Json, isHighest: boolean): Json[] {
  if (!Number.isInteger(count) || ![1, 7, 30].includes(Number(days))) throw new Refusal(8);
  const last = Math.floor(Date.now() / EVERY_MS);
  const number = isHighest ? (Number(days) * DAY_MS) / EVERY_MS : Number(count);
  const moments = Array.from({ length: number }, (_, i) => ({
    moment: last - i,
    amount: amountAt(last - i),
  }));
  if (isHighest) moments.sort((a, b) => b.amount - a.amount);
  return moments.slice(0, Number(count)).map(({ moment }) => winAt(moment));
}
