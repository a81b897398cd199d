import { type CrmEntry, parseCmsNotificationEntries } from '@/core/cms/crm_entries';
import { aboveZero, aNumber, asMap, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { onNewSession } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { Subscription } from '@/core/orbel/subscription';
import { Subject } from '@/core/subject';
import { type BetOutcomesEnum, isOpen } from '../record/bet_outcomes';

export interface OfferedBet {
  id: number;
  cashOut: number | null;
  outcome?: BetOutcomesEnum;
}

const subscribeCashout = (): OrbelRequest => ({
  command: 'get',
  params: { source: 'notifications', what: { user: [] }, subscribe: true },
  rid: 'SUBS_CASHOUT',
});

/**
 * What the player's open bets are worth now: one feed for the bet history and the slip. The back-end tells in it, too,
 * what the partner has picked for the player.
 */
export class CashOutFeed extends ChangeNotifier {
  /** The pop-ups and banners that the partner has picked, each once. */
  picks: readonly CrmEntry[] = [];
  /** The offers are those of an earlier session: whoever cashes out takes only the one that they see. */
  isOld = false;
  /** Only the offers that have moved since the feed began, by bet; null for a withdrawn offer. */
  private offers = new Map<number, number | null>();
  /** Tells that the feed has begun long after the bets were read: what has moved in between, it doesn't say. */
  readonly lateStart = new Subject<void>();

  constructor(orbel: Orbel) {
    super();
    this.own(
      onNewSession(orbel, () => {
        this.isOld = true;
      }),
    );
    this.own(
      new Subscription(orbel, subscribeCashout(), {
        // Whatever came before a reconnect is old by now; the records are read anew, too.
        onData: (data) => {
          this.offers = new Map();
          this.picks = [];
          this.update(data);
        },
        // The feed was refused: the bets have been read since its last offers.
        onError: ({ madeUp }) => {
          if (madeUp) return;
          this.offers = new Map();
          this.notifyListeners();
        },
        onLateStart: () => this.lateStart.next(),
        onUpdate: (changes) => this.update(changes),
      }),
    );
  }

  /** The bets that can be cashed out, as far as the feed has named them. */
  get ids(): number[] {
    return [...this.offers.keys()];
  }

  /** Null: the bet can't be cashed out now. The feed doesn't withdraw the offer for a bet that is over. */
  offerOf({ id, cashOut, outcome = 'notResulted' }: OfferedBet): number | null {
    if (!isOpen(outcome)) return null;
    const offer = this.offers.get(id);
    return aboveZero(offer === undefined ? cashOut : offer) ?? null;
  }

  /**
   * Leaves it to the bet's own record to tell its offer, until the feed has news. Some back-ends only say in it what
   * prices change, and not what the rest of a bet is worth once a part was cashed out.
   */
  forget(id: number): void {
    if (this.offers.delete(id)) this.notifyListeners();
  }

  private update({ cashout, ...others }: JsonMap): void {
    if (cashout !== undefined) this.isOld = false;
    for (const [id, change] of Object.entries(asMap(cashout))) {
      // An update without an amount leaves the offer as it is.
      const { amount } = asMap(change);
      const offer = change === null || amount === null ? null : aNumber(amount);
      if (offer !== undefined) this.offers.set(Number(id), offer);
    }
    // One message can name the same pick twice.
    const nameOf = ({ type, id, groups }: CrmEntry) => `${type} ${id} ${groups}`;
    const known = new Map(this.picks.map((pick) => [nameOf(pick), pick]));
    const before = known.size;
    for (const pick of parseCmsNotificationEntries(others)) {
      if (!known.has(nameOf(pick))) known.set(nameOf(pick), pick);
    }
    if (known.size > before) this.picks = [...known.values()];
    this.notifyListeners();
  }
}

locator.register(CashOutFeed, () => new CashOutFeed(OrbelSocket), 'player');
