import type { Bonus as SlipBonus } from '../bets/model';
import type { Accounts, Player } from '../core/accounts';
import type { Wallet } from '../core/books';
import { Refusal } from '../core/orbel';
import { cents, money, wholeBelow } from '../core/sums';
import { type DepositBonus, inCurrency, type Offer, PROMO_CODES } from './offers';

const OFFERED = 0;
const AWAITS_DEPOSIT = 1;
const ACTIVE = 2;

/** A bonus that a player has been offered, or has claimed. */
export interface Granted {
  /** The number that the bonus has for this player alone. */
  id: number;
  offer: Offer;
  state: typeof OFFERED | typeof AWAITS_DEPOSIT | typeof ACTIVE;
  /** In money, or in rounds that are left. */
  amount: number;
  /** In seconds since the epoch. */
  until: number;
}

const NOT_FOUND = 2405;
const HAS_ACTIVE = 2407;
const WRONG_STATE = 2561;
const NOT_VERIFIED = 3096;
const UNKNOWN_CODE = 2469;
const USED_CODE = 2471;

const seconds = () => Math.floor(Date.now() / 1000);
const endOfDay = (days: number) =>
  Math.floor(new Date(Date.now() + days * 86_400_000).setHours(23, 59, 0, 0) / 1000);
const worthOf = (offer: Offer, currency: string): number => {
  if (offer.kind === 'spins') return offer.count;
  if (offer.kind === 'boost') return offer.maxStake ?? 0;
  if (offer.kind === 'freeBet') return offer.amount;
  return money(wholeBelow(cents(offer.most) * (offer.percent / 100), currency));
};
const walletOf = ({ product }: Offer): Wallet => (product === 'Sport' ? 'sport_bonus' : 'casino_bonus');

const promoName = (code: unknown) => String(code).toUpperCase();

/** Before it is claimed, a bonus on a deposit is an offer to everybody, and has no number of the player's. */
export const shownId = ({ id, offer, state }: Granted): number =>
  offer.kind === 'deposit' && state === OFFERED ? 0 : id;

/** What players are given, from the offer to the last cent. */
export class BonusBook {
  /** What the bet slip can use. A bet takes it from here. */
  readonly inSlip = new Map<Player, SlipBonus[]>();
  private readonly granted = new WeakMap<Player, Granted[]>();
  private readonly promosOf = new WeakMap<Player, Set<string>>();
  private nextId = 7_741_902;

  constructor(private readonly accounts: Accounts) {}

  /** Offers what the partner has written in euros. */
  give = (player: Player, offer: Offer): Granted =>
    this.giveAsIs(player, inCurrency(offer, player.profile.currency));

  /** Offers what is written in the player's own currency. */
  giveAsIs(player: Player, offer: Offer): Granted {
    const bonus: Granted = {
      id: this.nextId++,
      offer,
      state: OFFERED,
      amount: worthOf(offer, player.profile.currency),
      until: endOfDay(offer.days),
    };
    this.granted.set(player, [...(this.granted.get(player) ?? []), bonus]);
    return bonus;
  }

  /** What a promo code brings. Throws where there is none of this name. */
  findPromo(code: unknown): Offer {
    const name = promoName(code);
    const offer = Object.hasOwn(PROMO_CODES, name) && PROMO_CODES[name];
    if (!offer) throw new Refusal(UNKNOWN_CODE);
    return offer;
  }

  /** Each player can use a promo code once, whatever the currency. */
  takePromo(player: Player, code: unknown): void {
    const offer = this.findPromo(code);
    const [person] = this.accounts.family(player);
    const own = this.promosOf.get(person) ?? new Set();
    if (own.has(promoName(code))) throw new Refusal(USED_CODE);
    this.promosOf.set(person, own.add(promoName(code)));
    this.give(player, offer);
  }

  /** The player's bonuses that aren't over yet. */
  of(player: Player): Granted[] {
    const isUsable = ({ id, offer, state, amount, until }: Granted) => {
      if (until < seconds()) return false;
      if (state !== ACTIVE) return true;
      if (offer.kind === 'spins') return amount > 0;
      if (offer.kind === 'deposit') return this.wageringOf(player, id) !== undefined;
      return this.inSlip.get(player)?.some((bonus) => bonus.id === id) === true;
    };
    return (this.granted.get(player) ?? []).filter(isUsable);
  }

  wageringOf = (player: Player, id: number) =>
    this.accounts.wageringsOf(player).find(({ bonusId }) => bonusId === id);

  find(player: Player, partnerId: unknown, id: unknown): Granted {
    const bonus = this.of(player).find((one) => one.offer.id === partnerId && shownId(one) === id);
    if (!bonus) throw new Refusal(NOT_FOUND);
    return bonus;
  }

  /** A second bonus on deposits would mix its money with that of the first. */
  isHeldBack = (player: Player, { offer }: Granted): boolean =>
    offer.kind === 'deposit' &&
    this.of(player).some(
      ({ offer: other, state }) =>
        other.kind === 'deposit' && other.product === offer.product && state !== OFFERED,
    );

  /** Whether the player has an unclaimed bonus, which a deposit made now would miss. */
  hasForDeposit = (player: Player, product: DepositBonus['product']): boolean =>
    this.of(player).some(
      (bonus) =>
        bonus.offer.kind === 'deposit' &&
        bonus.offer.product === product &&
        bonus.state === OFFERED &&
        !this.isHeldBack(player, bonus),
    );

  claim(player: Player, bonus: Granted): void {
    if (!player.profile.is_verified) throw new Refusal(NOT_VERIFIED);
    if (bonus.state !== OFFERED) throw new Refusal(WRONG_STATE);
    if (this.isHeldBack(player, bonus)) throw new Refusal(HAS_ACTIVE);
    bonus.until = endOfDay(bonus.offer.days);
    bonus.state = bonus.offer.kind === 'deposit' ? AWAITS_DEPOSIT : ACTIVE;
    const { id, offer, until: expires } = bonus;
    if (offer.kind === 'freeBet') {
      this.putInSlip(player, { id, expires, amount: offer.amount, maxPayout: offer.maxPayout });
    } else if (offer.kind === 'boost') {
      this.putInSlip(player, { id, expires, amount_percent: offer.percent, maxStake: offer.maxStake });
    }
  }

  /** Gives up a bonus, with what it has won so far. */
  cancel(player: Player, bonus: Granted): void {
    if (bonus.state === OFFERED || bonus.offer.kind === 'freeBet') throw new Refusal(WRONG_STATE);
    this.remove(player, bonus);
    if (this.wageringOf(player, bonus.id)) this.accounts.forfeit(player, bonus.id);
  }

  /** Turns a free bet into money, for a part of its worth. */
  cashOut(player: Player, id: unknown): void {
    const bonus = this.of(player).find((one) => one.id === id);
    if (bonus?.offer.kind !== 'freeBet') throw new Refusal(NOT_FOUND);
    const { amount, cashPercent } = bonus.offer;
    if (!cashPercent) throw new Refusal(WRONG_STATE);
    this.remove(player, bonus);
    const sum = wholeBelow((cents(amount) * cashPercent) / 100, player.profile.currency);
    this.accounts.move(player, money(sum), 'balance', { kind: 'Bonus' });
  }

  /** Starts the first claimed bonus of the product that a deposit of this size is enough for. In cents. */
  noteDeposit(player: Player, deposit: number, product: DepositBonus['product']): void {
    const bonus = this.of(player).find(
      ({ offer, state }) =>
        state === AWAITS_DEPOSIT &&
        offer.kind === 'deposit' &&
        offer.product === product &&
        deposit >= cents(offer.least),
    );
    if (bonus?.offer.kind !== 'deposit') return;
    const { percent, most, factor, depositFactor } = bonus.offer;
    const counted = Math.min(deposit, cents(most));
    const sum = wholeBelow((counted * percent) / 100, player.profile.currency);
    this.start(player, bonus, sum, sum * factor + counted * depositFactor);
  }

  /** `sum` is the bonus money, `toWager` how much has to be staked for it; both in cents. */
  start(player: Player, bonus: Granted, sum: number, toWager: number, wagered = 0): void {
    bonus.state = ACTIVE;
    bonus.amount = money(sum);
    const wallet = walletOf(bonus.offer);
    this.accounts.move(player, money(sum), wallet, { kind: 'Bonus' });
    this.accounts.mustPlay(player, toWager, wallet, bonus.id, wagered);
  }

  /** The free spins that the player has for this game, if any. They pay only rounds with the smallest stake. */
  spinsFor(player: Player, game: number): Granted | undefined {
    const isFor = ({ offer, state }: Granted) =>
      offer.kind === 'spins' && offer.game === game && state === ACTIVE;
    return this.of(player).find(isFor);
  }

  private putInSlip(player: Player, bonus: SlipBonus): void {
    this.inSlip.set(player, [...(this.inSlip.get(player) ?? []), bonus]);
  }

  private remove(player: Player, { id }: Granted): void {
    const isOther = (bonus: { id: number }) => bonus.id !== id;
    this.granted.set(player, (this.granted.get(player) ?? []).filter(isOther));
    this.inSlip.set(player, (this.inSlip.get(player) ?? []).filter(isOther));
  }
}
