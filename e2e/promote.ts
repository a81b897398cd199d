import type { Sandbox } from '../sandbox/core/sandbox';

/** Three matches that the partner promotes, whatever chance had chosen, and a race, which nobody can swipe. */
export function promote({ world }: Sandbox) {
  const all = [...world.games.values()];
  for (const { data } of all) data.promoted = false;
  const race = all.find(({ data }) => data.sport_alias === 'HorseRacing');
  const games = all.filter(({ data, markets }) => data.type === 0 && markets[0]?.kind.type === 'P1XP2');
  const chosen = games.slice(0, 3);
  for (const { data } of race ? [...chosen, race] : chosen) data.promoted = true;
  return chosen;
}
