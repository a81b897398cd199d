import type { Accounts, Player } from '../core/accounts';
import type { Json, Push } from '../core/orbel';
import { cents, decimalsOf, money, readSum, whole } from '../core/sums';
import type { GameResult, Outcome } from '../line/results';
import type { World } from '../line/world';
import { accumulatorBonus } from './bonuses';
import { cashOutOf, pricesOf } from './cash_out';
import { isForecast, payForecast, readForecast } from './forecasts';
import { scoreOf } from './history';
import type { Bet, Bonus, CashOutRule } from './model';
import { Multiples } from './multiples';
import { OfferFeed } from './offer_feed';
import { agreeOn, CHAIN, oddsOf, type Partner, payoutOf } from './payout';
import { CODES, refuse } from './refused';
import { readBet } from './request';
import { giveBack, takeStakes } from './stakes';
import { taxOf } from './tax';

const REVIEW_MS = 8_000;

/** All bets, from the stake to the payout. */
export class BetBook {
  readonly bets = new Map<number, Bet>();
  readonly multiples: Multiples;
  /** After this time the bookmaker accepts super bets and counter offers, unless they are decided by hand before. */
  reviewMs = REVIEW_MS;
  private readonly open = new Set<Bet>();
  private readonly offers: OfferFeed;
  private readonly counterOffers = new Map<number, { price: number; stake: number }>();
  private nextId = 500_001;

  constructor(
    private readonly world: World,
    private readonly accounts: Accounts,
    private readonly partner: () => Json,
    private readonly bonuses = new Map<Player, Bonus[]>(),
  ) {
    this.offers = new OfferFeed(world);
    this.multiples = new Multiples(world);
    world.onResult((result) => this.settleGame(result));
    world.onChange((changed) => {
      const games = new Set([...changed.keys()].map(({ data }) => data.id));
      this.renewOffers((bet) => bet.legs.some(({ gameId }) => games.has(gameId)));
    });
  }

  ofPlayer(player: Player): Bet[] {
    return [...this.bets.values()].filter((bet) => bet.player === player);
  }

  bonusesOf(player: Player): Bonus[] {
    const now = Date.now() / 1000;
    const bonuses = (this.bonuses.get(player) ?? []).filter(({ expires = now }) => expires >= now);
    this.bonuses.set(player, bonuses);
    return bonuses;
  }

  /** Places all of these bets or none. */
  place(player: Player, requests: readonly Json[]): Bet[] {
    for (const once of ['OldBetId', 'ClientBonusId']) {
      const used = requests.flatMap((request) => request[once] ?? []);
      if (new Set(used).size < used.length) refuse(CODES.usedTwice);
    }
    const bets = requests.map((request): Bet => {
      const old = this.ofPlayer(player).find(({ id }) => id === request.OldBetId);
      const credit = old ? this.offerOf(old) : 0;
      if (request.OldBetId !== undefined && !credit) refuse(CODES.betNotFound);
      if (old && credit !== readSum(request.Amount, player.profile.currency)) refuse(CODES.amountChanged);
      const bonuses = this.bonusesOf(player);
      const bet = readBet(this.world, this.partner(), player, request, bonuses, old, credit ?? 0);
      const multiple = this.multiples.bonusOf(request);
      return { ...bet, id: this.nextId++, ...(multiple && { multiple }) };
    });
    // A request that doesn't say which balance pays leaves the choice to the back-end.
    const isFree = (bet: Bet, i: number) => requests[i]?.IsBonusMoney === undefined && !this.oldOf(bet);
    takeStakes(
      this.accounts,
      player,
      bets.map((bet, i) => ({
        bet,
        cost: bet.stake + bet.stakeTax - this.creditOf(bet),
        isFree: isFree(bet, i),
      })),
    );
    for (const bet of bets) {
      const old = this.oldOf(bet);
      if (old) {
        // What the old bet was worth has gone into the new one.
        Object.assign(old, { state: 'cashedOut', payout: this.offerOf(old) ?? 0, settledAt: seconds() });
        this.open.delete(old);
        this.offers.forget(old);
      }
      this.bonuses.set(
        player,
        this.bonusesOf(player).filter(({ id }) => id !== bet.bonus?.id),
      );
      this.bets.set(bet.id, bet);
      this.open.add(bet);
      if (bet.state === 'onHold') setTimeout(() => this.review(bet.id, true), this.reviewMs).unref();
    }
    this.renewOffers((bet) => bets.includes(bet));
    return bets;
  }

  /** The bookmaker's word on a super bet or a counter offer. */
  review(id: number, accepted: boolean): void {
    const bet = this.bets.get(id);
    if (bet?.state !== 'onHold') return;
    bet.state = accepted ? 'open' : 'rejected';
    // The bet's games may have ended meanwhile.
    if (accepted) this.settle(bet);
    else this.finish(bet, bet.remaining, 0);
    const super_bet = {
      [id]: { super_bet_status: accepted ? 1 : -1, is_counteroffer: false, super_bet_id: id },
    };
    this.accounts.tell(bet.player, { super_bet });
    this.renewOffers((other) => other === bet);
  }

  /** Other odds and another stake than the player wanted: an answer to a super bet that waits for one. */
  makeOffer(id: number, price: number, amount: number): void {
    const bet = this.bets.get(id);
    if (bet?.state !== 'onHold') return;
    this.counterOffers.set(id, {
      price,
      stake: Math.min(bet.stake, cents(amount, bet.player.profile.currency)),
    });
    const offer = { super_bet_price: price, super_bet_amount: amount, super_bet_id: id };
    const news = { super_bet_status: 0, is_counteroffer: true, ...offer };
    this.accounts.tell(bet.player, { super_bet: { [id]: news } });
  }

  answerOffer(player: Player, id: number, accepted: boolean): void {
    const bet = this.ofPlayer(player).find((own) => own.id === id);
    const offer = this.counterOffers.get(id);
    if (!bet || !offer || bet.state !== 'onHold') return refuse(CODES.betNotFound);
    this.counterOffers.delete(id);
    if (accepted) {
      agreeOn(bet, offer.price, this.limits);
      giveBack(this.accounts, bet, bet.stake - offer.stake);
      Object.assign(bet, { stake: offer.stake, remaining: offer.stake });
    }
    this.review(id, accepted);
  }

  /** In cents; null while the bet can't be cashed out. */
  offerOf(bet: Bet, prices = pricesOf(this.world)): number | null {
    return cashOutOf(prices, bet);
  }

  watchOffers = (player: Player, push: Push): (() => void) => {
    // What is told to one no longer counts as new: the player's other clients and their rules have it first.
    this.renewOffers((bet) => bet.player === player);
    return this.offers.watch(player, this.ofPlayer(player), push);
  };

  pick = (player: Player, entry: Json): void => this.offers.pick(player, entry);

  /** `mode`: 0 refuses an offer that has changed, 1 takes higher ones, 2 any. */
  cashOut(player: Player, id: number, price: unknown, mode: unknown, part: unknown): void {
    const bet = this.ofPlayer(player).find((other) => other.id === id);
    if (!bet) return refuse(CODES.betNotFound);
    const offer = this.offerOf(bet);
    if (offer === null) return refuse(CODES.noCashOut);
    const { currency } = player.profile;
    const wanted = readSum(price, currency);
    const amount = part == null ? offer : readSum(part, currency);
    if (!wanted || !amount) refuse(CODES.wrongAmount);
    const isFine = wanted === offer || mode === 2 || (mode === 1 && offer > wanted);
    if (!isFine || amount > offer) refuse(CODES.amountChanged);
    this.cash(bet, offer, amount);
  }

  /** A part costs some of the stake, however small it is. If no stake would be left, all of the offer is paid. */
  private cash(bet: Bet, offer: number, part: number, rule?: CashOutRule): void {
    const { currency } = bet.player.profile;
    const least = 10 ** (2 - decimalsOf(currency));
    const cost = Math.max(least, whole((bet.remaining * part) / offer, currency));
    const isWhole = part >= offer || cost >= bet.remaining;
    const [amount, stake] = isWhole ? [offer, bet.remaining] : [part, cost];
    bet.cashOuts.push({ amount, stake, at: seconds(), rule });
    if (isWhole) {
      bet.state = 'cashedOut';
      this.finish(bet, amount, 0);
    } else {
      bet.remaining -= stake;
      this.pay(bet.player, amount, 'Cash-out');
    }
    this.renewOffers((other) => other === bet);
  }

  placeForecast(player: Player, request: Json): Bet {
    const bet = { ...readForecast(this.world, this.partner(), player, request), id: this.nextId++ };
    takeStakes(this.accounts, player, [{ bet, cost: bet.stake, isFree: false }]);
    this.bets.set(bet.id, bet);
    this.open.add(bet);
    return bet;
  }

  private settleGame(result: GameResult): void {
    const { game, outcomes, order } = result;
    for (const bet of this.open) {
      if (isForecast(bet)) {
        if (bet.legs.some(({ gameId }) => gameId === game.data.id)) this.settleForecast(bet, result);
        continue;
      }
      const legs = bet.legs.filter(({ gameId }) => gameId === game.data.id);
      for (const leg of legs) {
        leg.result = outcomes.get(leg.selectionId) ?? 'returned';
        const place = order.indexOf(leg.selectionId);
        leg.isPlaced = place >= 0 && place < (leg.eachWay?.places ?? 0);
        leg.endedAt = seconds();
        // Once the race is over, the last price is the starting price.
        const last = game.markets.flatMap(({ events }) => events).find(({ id }) => id === leg.selectionId);
        leg.price ??= last?.price || 1;
        Object.assign(leg.facts, { match_info: scoreOf(game), game_start_date: game.data.start_ts });
      }
      if (legs.length) this.settle(bet);
    }
  }

  /** Decides a bet by hand, before its games have ended or after. What was paid for another result is taken back. */
  decide(id: number, outcomes: readonly Outcome[]): void {
    const bet = this.bets.get(id);
    if (!bet) throw new Error(`No bet ${id}`);
    this.pay(bet.player, bet.tax - bet.payout, 'Correction');
    Object.assign(bet, { state: 'open', payout: 0, tax: 0, settledAt: null });
    for (const [index, leg] of bet.legs.entries()) leg.result = outcomes[index] ?? null;
    this.open.add(bet);
    this.settle(bet);
  }

  private settleForecast(bet: Bet, result: GameResult): void {
    const payout = payForecast(bet, result);
    const isReturned = bet.legs.some((leg) => leg.result === 'returned');
    bet.state = isReturned ? 'returned' : payout > 0 ? 'won' : 'lost';
    this.finish(bet, payout, 0);
  }

  /** Settles a bet as soon as no open leg can change its result any more. */
  private settle(bet: Bet): void {
    if (bet.state !== 'open') return;
    const isReturned = bet.legs.every(({ result }) => result === 'returned');
    const payout = isReturned && bet.wallet !== 'freeBet' ? bet.remaining : this.possibleWin(bet);
    if (payout > 0 && bet.legs.some(({ result }) => result === null)) return;
    const [{ result = null } = {}, ...others] = bet.legs;
    const isHalf = !others.length && (result === 'wonReturn' || result === 'lostReturn');
    bet.state = isReturned ? 'returned' : isHalf ? result : payout > 0 ? 'won' : 'lost';
    this.finish(bet, payout, isReturned ? 0 : this.taxOn(bet, payout));
  }

  /** The odds of the whole bet; -1 until the start makes the price. */
  oddsOf = (bet: Bet): number => oddsOf(bet, this.limits);

  /** In cents: what a multiple wins beside its odds. */
  bonusOf = (bet: Bet): number => accumulatorBonus(bet, this.limits);

  /** In cents, before tax. */
  possibleWin(bet: Bet): number {
    const win = payoutOf(bet, this.limits) + this.bonusOf(bet);
    const { multiple_possiblewin_round_method: method, multiple_price_decimals: decimals } = this.partner();
    const { currency } = bet.player.profile;
    // The usual method leaves the win as it is. The other could round bitcoins to whole ones, which no partner means.
    if (Number(method ?? 1) === 1 || decimalsOf(currency) > 2) return win;
    const unit = 10 ** Math.max(0, 2 - Number(decimals ?? 2));
    return Math.round(win / unit) * unit;
  }

  /** In cents: the tax on the possible win. */
  possibleTax(bet: Bet): number {
    return this.taxOn(bet, this.possibleWin(bet));
  }

  private taxOn(bet: Bet, payout: number): number {
    const bonus = this.bonusOf(bet);
    const isBonusBet = bet.wallet !== 'balance';
    const { currency } = bet.player.profile;
    const sports = bet.legs.map(({ sportId }) => sportId);
    const kind = { isBonusBet, isChain: bet.type === CHAIN, sports, currency };
    return taxOf({ ...kind, payout, stake: bet.remaining, bonus }, this.partner());
  }

  private get limits(): Partner {
    const { max_odd_for_multiple_bet, max_payout, exclude_boosted_selections_from_bonuses } = this.partner();
    const { price_decimals, price_round_method } = this.partner();
    return {
      maxMultipleOdds: Number(max_odd_for_multiple_bet ?? 0),
      maxPayout: Number(max_payout ?? 0),
      leavesOutBoosted: Boolean(exclude_boosted_selections_from_bonuses),
      priceDecimals: Number(price_decimals ?? 2),
      cutsPrices: Number(price_round_method ?? 1) !== 1,
    };
  }

  private finish(bet: Bet, payout: number, tax: number): void {
    this.open.delete(bet);
    const isRefund = bet.state === 'rejected' || bet.state === 'returned';
    // A free bet has cost nothing, and no tax either.
    const stake = bet.wallet === 'freeBet' ? 0 : payout + bet.stakeTax;
    const paid = isRefund ? giveBack(this.accounts, bet, stake) : payout;
    Object.assign(bet, { payout: paid, tax, settledAt: seconds() });
    if (!isRefund) this.pay(bet.player, payout - tax, bet.state === 'cashedOut' ? 'Cash-out' : undefined);
    // The player can use the bonus again, until it expires.
    else if (bet.bonus) this.bonuses.set(bet.player, [...this.bonusesOf(bet.player), bet.bonus]);
    this.accounts.tell(bet.player, { bet_settlement: { [bet.id]: { outcome: bet.state } } });
  }

  private pay(player: Player, sum: number, title?: 'Cash-out' | 'Correction'): void {
    if (sum) this.accounts.move(player, money(sum), 'balance', { kind: 'Winning', title });
  }

  /** What the bet that this one replaces is worth. */
  private creditOf(bet: Bet): number {
    const old = this.oldOf(bet);
    return (old && this.offerOf(old)) ?? 0;
  }

  private oldOf({ oldBetId }: Bet): Bet | undefined {
    return oldBetId === null ? undefined : this.bets.get(oldBetId);
  }

  private renewOffers(concerns: (bet: Bet) => boolean): void {
    const due = this.offers.renew(this.open, concerns);
    for (const { bet, offer, amount, rule } of due) this.cash(bet, offer, amount, rule);
  }
}

const seconds = () => Math.floor(Date.now() / 1000);
