/*
 * Asks the back-end for the wheels a player may turn and reads its answer into typed records. The
 * class adds nothing to `OfStanding`; it gives the locator and the hooks a key of its own for this
 * list.
 */
import { UserProvider } from '@/account/user_provider';
import { asInt, asMap } from '@/core/json';
import { locator } from '@/core/locator';
import { readEach } from '@/core/map_parsing';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { asWords } from '@/core/words';
import { OfStanding } from '../domain/of_standing';

/** A wheel that the player may turn. */
export interface WheelRewardModel {
  wheelId: number;
  /**
   * The card shows this number as it was last loaded, so the list is loaded again after a wheel's
   * page was opened.
   */
  spinCount: number;
  /** The number by which the partner's page of wheels knows this one. */
  sourceId: number;
  name: string;
}

export class WheelRewards extends OfStanding<readonly WheelRewardModel[]> {}

const request = {
  command: 'get_loyalty_achievable_wheel_list',
  params: {},
  rid: 'GET_LOYALTY_ACHIEVABLE_WHEEL_LIST',
};

// The list lies under `details.Result`, with capitalised field names; from here on the code knows
// the camel-case ones.
locator.register(
  WheelRewards,
  () =>
    new WheelRewards(locator.get(UserProvider), OrbelSocket, request, ({ details }) =>
      readEach('wheel rewards', asMap(details).Result, (wheel) => ({
        wheelId: asInt(wheel.WheelId),
        spinCount: asInt(wheel.SpinCount),
        sourceId: asInt(wheel.SourceId),
        name: asWords(wheel.Name),
      })),
    ),
  'player',
);
