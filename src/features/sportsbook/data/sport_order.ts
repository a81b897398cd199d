import { getUserSportOrder } from '@/account/account_queries';
import { anInt, asInt } from '@/core/json';
import { readEach } from '@/core/map_parsing';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';

/** The place of each sport, by its id. */
export type SportPlaces = Readonly<Record<string, number>>;

/** The order of sports that the back-end keeps for the player. */
export const newSportOrder = (orbel: Orbel) =>
  new KeptAnswer<SportPlaces>(orbel, getUserSportOrder(), ({ details }) =>
    Object.fromEntries(
      readEach('sport order', details, ({ SportId, Order, order }) =>
        anInt(SportId) === undefined ? null : [asInt(SportId), asInt(Order ?? order)],
      ),
    ),
  );
