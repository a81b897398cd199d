import type { Sandbox } from '../core/sandbox';
import { SPORTS } from '../line/sports';

/** The player's own order of sports. Until one is set by "setSportOrder", there is none. */
export function enter({ orbel, accounts, control }: Sandbox): void {
  let order: number[] = [];
  orbel.commands.set('get_user_sport_order', (_params, client) => {
    accounts.requirePlayer(client);
    return {
      details: order.map((id, index) => ({
        SportId: id,
        Order: index + 1,
        SportAlias: SPORTS.find((sport) => sport.id === id)?.alias ?? '',
      })),
    };
  });
  control.set('setSportOrder', ({ sports }) => {
    order = Array.isArray(sports) ? sports.map(Number) : [];
  });
}
