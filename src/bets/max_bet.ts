import Big from 'big.js';
import { asMap, asNumber, type JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';
import { toMoney } from '@/values/money';
import type { BetSelection } from './bet_selection';
import type { BetTypeEnum } from './bet_types';

interface BetToMeasure {
  betType: BetTypeEnum;
  selections: readonly BetSelection[];
  /** How many outcomes each line has, at most. */
  maxFold: number;
  isEachWay: boolean;
}

/** Asks for the largest stake that the back-end takes on this bet. */
export const getMaxBet = ({ betType, selections, maxFold, isEachWay }: BetToMeasure): OrbelRequest => ({
  command: 'get_max_bet',
  params: {
    type: betType.type,
    events: [...new Set(selections.map(({ eventId }) => eventId))],
    each_way: isEachWay,
    ...(maxFold > 0 && { sys_min_count: maxFold }),
  },
  rid: 'GET_MAX_BET',
});

export const readMaxBet = (data: JsonMap): number => asNumber(asMap(data.details).amount);

/** The text for the stake field, which holds the stake of one line. `staked`: on the placed bet that it adds to. */
export const maxStakeText = (max: number, stakesCount: number, staked = 0): string =>
  toMoney(Math.max(0, new Big(max).minus(staked).div(stakesCount).toNumber()));
