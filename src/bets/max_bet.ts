import Big from 'big.js';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { asMap, asNumber, type JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';
import { builderLegsByGame } from './bet_builder_odds';
import type { BetSelection } from './bet_selection';
import type { BetTypeEnum } from './bet_types';
import { BUILDER_GROUP, toEvent } from './placing/bet_dto';

interface BetToMeasure {
  betType: BetTypeEnum;
  selections: readonly BetSelection[];
  /** How many outcomes each line has, at most. */
  maxFold: number;
  isEachWay: boolean;
  /** The legs of a bet builder, placed as one bet. */
  isBetBuilder: boolean;
}

/** Asks for the largest stake that the back-end takes on this bet. */
export function getMaxBet({
  betType,
  selections,
  maxFold,
  isEachWay,
  isBetBuilder,
}: BetToMeasure): OrbelRequest {
  const builders = builderLegsByGame(selections);
  const legs = [...builders.values()].flat();
  const others = selections.filter((selection) => !legs.includes(selection)).map(({ eventId }) => eventId);
  return {
    command: 'get_max_bet',
    params: {
      type: isBetBuilder ? BUILDER_GROUP : betType.type,
      // Legs that are priced together are worth less than their product: the back-end must know them for such.
      events: [...new Set(others), ...legs.map((selection) => toEvent({ selection, offer: null }, builders))],
      each_way: isEachWay,
      ...(maxFold > 0 && { sys_min_count: maxFold }),
    },
    rid: 'GET_MAX_BET',
  };
}

/** Null where the answer names none. */
export const readMaxBet = (data: JsonMap): number | null => asNumber(asMap(data.details).amount, null);

interface StakeRoom {
  /** How many stakes the bet has: the field holds one of them. */
  stakesCount: number;
  /** What is staked on the placed bet that this one adds to. */
  staked?: number;
  /** What can be used for the bet; null where nobody knows. */
  balance?: number | null;
}

/** The text for the stake field: what the back-end takes, as far as the player can pay it. */
export function maxStakeText(max: number, { stakesCount, staked = 0, balance = null }: StakeRoom): string {
  const allowed = new Big(max).minus(staked);
  const most = balance !== null && allowed.gt(balance) ? new Big(balance) : allowed;
  return CurrenciesConfig.toPaid(Math.max(0, most.div(stakesCount).toNumber()));
}
