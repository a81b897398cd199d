import type { Player } from '../core/accounts';
import type { Json, Push } from '../core/orbel';
import { money } from '../core/sums';
import type { World } from '../line/world';
import { cashOutOf, pricesOf } from './cash_out';
import type { Bet, CashOutRule } from './model';

/** A bet whose offer has just met the player's rule for cashing it out. */
export interface DueCashOut {
  bet: Bet;
  offer: number;
  amount: number;
  rule: CashOutRule;
}

/** Tells players what their open bets are worth, and what the partner has picked for them. */
export class OfferFeed {
  private readonly watchers = new Map<Player, Set<Push>>();
  private readonly known = new Map<Bet, number | null>();
  private readonly picks = new Map<Player, Json>();

  constructor(private readonly world: World) {}

  watch(player: Player, bets: readonly Bet[], push: Push): () => void {
    const watchers = this.watchers.get(player) ?? new Set();
    this.watchers.set(player, watchers.add(push));
    const prices = pricesOf(this.world);
    const offers = bets.flatMap((bet) => {
      const offer = cashOutOf(prices, bet);
      if (offer === null) return [];
      // Without this nobody would be told when the offer is withdrawn.
      this.known.set(bet, offer);
      return [[bet.id, { amount: money(offer) }]];
    });
    // Sent as an update: the answer itself has room for the subscription's id alone.
    setImmediate(() => push({ cashout: Object.fromEntries(offers), ...this.picks.get(player) }));
    return () => watchers.delete(push);
  }

  /** `entry`: a pop-up or a banner that the partner has picked for the player. */
  pick(player: Player, entry: Json): void {
    const picks = this.picks.get(player) ?? {};
    const key = `pick_${Object.keys(picks).length}`;
    this.picks.set(player, { ...picks, [key]: entry });
    for (const push of this.watchers.get(player) ?? []) push({ [key]: entry });
  }

  forget(bet: Bet): void {
    this.known.delete(bet);
  }

  /** Tells what has changed, and gives what the players' own rules now ask for. */
  renew(open: Iterable<Bet>, concerns: (bet: Bet) => boolean): DueCashOut[] {
    const news = new Map<Player, Json>();
    const prices = pricesOf(this.world);
    const due: DueCashOut[] = [];
    for (const bet of [...open, ...this.known.keys()]) {
      const isWatched = Boolean(this.watchers.get(bet.player)?.size);
      if (!(isWatched || bet.autoCashOut) || !concerns(bet)) continue;
      const offer = cashOutOf(prices, bet);
      if (offer === (this.known.get(bet) ?? null)) continue;
      if (offer === null) this.known.delete(bet);
      else this.known.set(bet, offer);
      const changes = news.get(bet.player) ?? {};
      changes[bet.id] = offer === null ? null : { amount: money(offer) };
      news.set(bet.player, changes);
      const { autoCashOut: rule } = bet;
      if (!rule || offer === null || offer < rule.least) continue;
      bet.autoCashOut = null;
      due.push({ bet, offer, amount: Math.min(offer, rule.part ?? offer), rule });
    }
    for (const [player, cashout] of news) {
      for (const push of this.watchers.get(player) ?? []) push({ cashout });
    }
    return due;
  }
}
