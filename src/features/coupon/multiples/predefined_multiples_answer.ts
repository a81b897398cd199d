import { asList, isMap, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { Subject } from '@/core/subject';
import { now } from '@/core/time/now';
import type { ExpressBetModel } from '../express/express_bet';
import { readPredefinedBet } from './read_predefined_bet';

const request = { command: 'get_predefined_multiples', params: {}, rid: 'GET_PREDEFINED_MULTIPLES' };

/** No timer of a browser runs for longer than 24 days. */
const DAY_MS = 86_400_000;
/** Asked in the very moment that an offer ends, the back-end could still name it. */
const AFTER_MS = 1_000;

const readMultiples = ({ details }: JsonMap): ExpressBetModel[] =>
  asList(details)
    .filter(isMap)
    .flatMap((map) => readPredefinedBet(map) ?? [])
    .sort((a, b) => a.order - b.order);

/**
 * The multiples that the bookmaker has put together. They are asked for whenever somebody opens them, and once the
 * offer of one has ended.
 */
export class PredefinedMultiplesAnswer extends KeptAnswer<readonly ExpressBetModel[]> {
  /**
   * Tells that a multiple is no longer on offer for which there was a stake. Several pages can hold the same multiple,
   * and only the first to hear of it still finds the stake.
   */
  readonly losses = new Subject<void>();
  private end: ReturnType<typeof setTimeout> | undefined;

  constructor(orbel: Orbel = OrbelSocket) {
    super(orbel, request, readMultiples);
    this.own(() => clearTimeout(this.end));
  }

  override notifyListeners(): void {
    super.notifyListeners();
    clearTimeout(this.end);
    // For one that should have gone already it would be asked without end.
    const left = (this.data ?? []).map(({ expiresAt }) => (expiresAt ?? 0) - now()).filter((ms) => ms > 0);
    if (left.length)
      this.end = setTimeout(() => this.growOld(), Math.min(DAY_MS, Math.min(...left) + AFTER_MS));
  }
}

locator.register(PredefinedMultiplesAnswer, () => new PredefinedMultiplesAnswer(), 'client');
