import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';

/** Selections at raised odds. There are none until `boostGame` raises the first one of a game. */
export function enter({ orbel, control, world }: Sandbox): void {
  const details: Record<string, Json[]> = {};
  orbel.commands.set('get_boosted_selections', () => ({ details }));
  control.set('boostGame', ({ game, type = 0 }) => {
    const market = world.games.get(Number(game))?.markets.find(({ open }) => open);
    const [selection] = market?.events ?? [];
    if (market && selection) {
      selection.isBoosted = true;
      details[String(game)] = [{ Id: selection.id, MarketId: market.data.id, BoostType: type }];
    }
  });
}
