import { asList, isMap, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { EndingAnswer } from '@/core/orbel/ending_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { Subject } from '@/core/subject';
import type { ExpressBetModel } from '../express/express_bet';
import { readPredefinedBet } from './read_predefined_bet';

const request = { command: 'get_predefined_multiples', params: {}, rid: 'GET_PREDEFINED_MULTIPLES' };

const readMultiples = ({ details }: JsonMap): ExpressBetModel[] =>
  asList(details)
    .filter(isMap)
    .flatMap((map) => readPredefinedBet(map) ?? [])
    .sort((a, b) => a.order - b.order);

/**
 * The multiples that the bookmaker has put together. They are asked for whenever somebody opens them, and once the
 * offer of one has ended.
 */
export class PredefinedMultiplesAnswer extends EndingAnswer<readonly ExpressBetModel[]> {
  /**
   * Tells that the offer of a multiple has ended for which there was a stake. Several pages can hold the same multiple,
   * and only the first to hear of it still finds the stake.
   */
  readonly losses = new Subject<void>();

  constructor(orbel: Orbel = OrbelSocket) {
    super(orbel, request, readMultiples, (all) => all.map(({ expiresAt }) => expiresAt ?? 0));
  }
}

locator.register(PredefinedMultiplesAnswer, () => new PredefinedMultiplesAnswer(), 'client');
