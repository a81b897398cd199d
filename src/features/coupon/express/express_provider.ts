import type { BetSlot } from '@/bets/bet_generation_functions';
import { asMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { TabStore } from '@/core/storage/tab_store';
import { MainNavigator } from '@/navigation/main_navigator';
import type { BetItemModel } from '../domain/bet_item';
import { predefinedBetRecord, readPredefinedBet } from '../multiples/read_predefined_bet';
import { CouponProvider } from '../shared/coupon_provider';
import { SlipFront } from '../shared/slip_front';
import { EXPRESS_KEY, type ExpressBetModel } from './express_bet';
import { type ReadyMadeBet, ReadyMadeBets } from './ready_made_bets';

const sayGone = () => MainNavigator.showToast(tr('COUPON.MULTIPLE_GONE'), { type: 'warning' });

/** A ready-made multiple on the slip, beside the player's own bets. There is one at most: another takes its place. */
export class ExpressProvider extends ReadyMadeBets {
  /** The slip hasn't shown the multiple yet. */
  isJustAdded = false;
  private readonly coupon = locator.get(CouponProvider);

  constructor() {
    super();
    void locator.get(SlipFront).load();
    this.own(this.offered.addListener(() => this.follow()));
    const kept = readPredefinedBet(asMap(TabStore.get(EXPRESS_KEY, null)));
    if (kept) this.hold([kept]);
    this.askAnew();
  }

  get expressBet(): ReadyMadeBet | null {
    return this.bets[0] ?? null;
  }

  addExpressBet(bet: ExpressBetModel): void {
    this.isJustAdded = true;
    // The bar of quick bets would cover the way to the slip.
    this.coupon.setQuickBet(null);
    this.hold([bet]);
  }

  readonly removeExpressBet = (): void => this.hold([]);

  /** Reads the offer anew for a player who is about to bet on the multiple. */
  readonly askAnew = (): void => {
    if (this.expressBet) void this.offered.load();
  };

  override async place(bet: BetItemModel): Promise<void> {
    await super.place(bet);
    this.follow();
  }

  /** The bookmaker changes the bonus, and takes multiples off the list: nobody can bet on what was offered before. */
  private follow(): void {
    const { expressBet: own, offered } = this;
    if (!own || !offered.data || this.stateOf(own.bet.slot)) return;
    const newest = offered.data.find((model) => this.isExpressBetAdded(model));
    this.hold(newest ? [newest] : []);
    if (!newest) sayGone();
  }

  protected override lose(betId: string): void {
    const isSent = this.expressBet && this.stateOf(this.expressBet.bet.slot);
    super.lose(betId);
    // Of a bet that has been sent, the answer tells what has become.
    if (!isSent) sayGone();
  }

  protected override onPlaced(slot: BetSlot): void {
    super.onPlaced(slot);
    // The player may have put another multiple on the slip meanwhile.
    if (this.expressBet?.bet.slot === slot) this.removeExpressBet();
  }

  protected override hold(bets: readonly ExpressBetModel[]): void {
    super.hold(bets);
    const own = this.expressBet;
    if (own) TabStore.set(EXPRESS_KEY, predefinedBetRecord(own));
    else TabStore.delete(EXPRESS_KEY);
    this.coupon.setReadyMadeCount(own?.bet.selections.length ?? 0);
  }

  /** Whether this multiple is the one on the slip: it can have been built anew, with another id. */
  isExpressBetAdded({ betId, predefined }: ExpressBetModel): boolean {
    const own = this.expressBet?.model;
    return (
      own !== undefined &&
      (own.betId === betId || (predefined !== null && own.predefined?.id === predefined.id))
    );
  }
}

locator.register(ExpressProvider, () => new ExpressProvider(), 'player');
