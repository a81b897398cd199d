/*
 * Keeps the player's staking balance, history, rewards and token price, sends orders to stake or
 * unstake, and works out what an amount would earn. The answers and the busy state are all handed
 * on, so a listener to the provider hears of changes in each. An order notes the length of the
 * history first, goes out through `act`, and then has the balance and the history loaded again.
 * `estimate` stands apart from this state and works on texts alone.
 */
import Big from 'big.js';
import { aNumber, asList, asMap, asText, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { readEach } from '@/core/map_parsing';
import { ChangeNotifier } from '@/core/notifier';
import { type ActOutcome, act } from '@/core/orbel/act';
import { Busy } from '@/core/orbel/busy';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { type OrbelRequest, request } from '@/core/orbel/queries';

export interface StakeBalanceModel {
  balance: number;
  /** In percent a year, as the back-end writes it. */
  rate: string;
}

export interface StakeRewardModel {
  date: string;
  clientId: string;
  fee: string;
}

export interface StakeHistoryModel {
  date: string;
  clientId: string;
  type: string;
  amount: string;
  isInProcess: boolean;
}

/**
 * A missing balance counts as 0, but one that can't be read gives null, so that it isn't taken for
 * an empty balance.
 */
const readBalance = ({ data }: JsonMap): StakeBalanceModel | null => {
  const { balance, rate } = asMap(data);
  const amount = balance == null ? 0 : aNumber(balance);
  return amount === undefined ? null : { balance: amount, rate: asText(rate) };
};

const readRewards = ({ data }: JsonMap): readonly StakeRewardModel[] =>
  readEach('stake rewards', data, ({ date, client_id, fee }) => ({
    date: asText(date),
    clientId: asText(client_id),
    fee: asText(fee),
  }));

/**
 * An `order_id` of 0 marks an order as still in process. The comparison is made on text, and an
 * entry without the field doesn't count as in process.
 */
const readOrders = ({ data }: JsonMap): readonly StakeHistoryModel[] =>
  readEach('stake history', data, ({ date, client_id, type, amount, order_id }) => ({
    date: asText(date),
    clientId: asText(client_id),
    type: asText(type),
    amount: asText(amount),
    isInProcess: asText(order_id) === '0',
  }));

/**
 * Only the first currency in the answer is read. Where a level is missing the result is an empty
 * text, not an error.
 */
const readPrice = ({ details }: JsonMap): string =>
  asText(asMap(asList(asMap(details).currencies)[0]).amount);

/** What the player has set aside to earn on it. */
export class StakeAndEarnProvider extends ChangeNotifier {
  readonly balance: KeptAnswer<StakeBalanceModel>;
  readonly history: KeptAnswer<readonly StakeHistoryModel[]>;
  readonly rewards: KeptAnswer<readonly StakeRewardModel[]>;
  /** The price of one token. */
  readonly price: KeptAnswer<string>;
  /**
   * Handed on so that listeners also hear when `isInProgress` changes.
   */
  private readonly busy = this.handOn(new Busy<'order'>());

  constructor(private readonly orbel: Orbel) {
    super();
    // Sets up an answer without loading it; whoever needs the data calls `load()`.
    const keep = <T>(query: OrbelRequest, read: (data: JsonMap) => T | null) => {
      return this.handOn(this.own(new KeptAnswer(orbel, query, read)));
    };
    this.balance = keep(request('get_stake_balance', 'GET_STAKE_BALANCE'), readBalance);
    this.history = keep(request('get_stake_history', 'GET_STAKE_HISTORY'), readOrders);
    this.rewards = keep(request('get_stake_rewards', 'GET_STAKE_REWARD'), readRewards);
    this.price = keep(request('get_rates', 'GET_RATES', { currency_name_list: ['NVT', ''] }), readPrice);
  }

  get isInProgress(): boolean {
    return this.busy.has('order');
  }

  /** Null while another order is under way. The caller has checked `amount`. */
  async order(way: 'stake' | 'unstake', amount: string): Promise<ActOutcome | null> {
    // `Number` would turn an empty amount into 0 and other unreadable text into NaN, which is why
    // the check has to come before.
    const wanted = request(way, way.toUpperCase(), { amount: Number(amount) });
    const prepare = async () => {
      // Must be noted before the order goes out, or its own entry would be counted already. With 3
      // entries known, a history of 4 means that it has arrived; with null there is nothing to
      // compare, and it is never taken as arrived.
      const known = await this.history.note(({ length }) => length);
      const isThere = ({ length }: readonly StakeHistoryModel[]) => known !== null && length > known;
      // An order that the history doesn't have may still arrive there: a second one would move as much again.
      return { look: async () => (await this.history.look(isThere)) || null };
    };
    const outcome = await this.busy.run('order', () => act(this.orbel, wanted, prepare));
    // After a refusal, too: another device may have moved the tokens.
    if (outcome) {
      // Not awaited: the caller gets the outcome at once, and the new figures follow by
      // notification.
      void this.balance.load();
      void this.history.load();
    }
    return outcome;
  }
}

/**
 * How many periods a year has. The yearly rate is split evenly, without compounding.
 */
const PERIODS = { yearly: 1, monthly: 12, daily: 365 } as const;
export type Period = keyof typeof PERIODS;

/** What `amount` earns, and at which percentage. 0 where the rate is no number. */
export function estimate(
  amount: string,
  yearlyRate: string,
  period: Period,
): { rate: number; reward: number } {
  // Big throws on text that is no number, so "soon", "12%" or an empty rate must be caught here.
  const isRate = /^\d+(\.\d+)?$/.test(yearlyRate.trim());
  const rate = isRate ? new Big(yearlyRate.trim()).div(PERIODS[period]) : new Big(0);
  // The amount may end in a point, as "12." does while it is being typed. `rate` is already that
  // of the period: 1000 at 12% a year, monthly, is 1000 × 1 / 100 = 10.
  const reward = /^\d+(\.\d*)?$/.test(amount) ? rate.times(amount).div(100) : new Big(0);
  // Numbers only at the very end: in floating point, 0.1 × 3 would already be 0.30000000000000004.
  return { rate: rate.toNumber(), reward: reward.toNumber() };
}

locator.register(StakeAndEarnProvider, () => new StakeAndEarnProvider(OrbelSocket), 'player');
