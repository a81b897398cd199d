import { locator } from '@/core/locator';
import type { BetItemModel } from '../domain/bet_item';
import { CouponProvider } from '../shared/coupon_provider';
import type { ExpressBetModel } from '../shared/express_bet';
import { type ReadyMadeBet, ReadyMadeBets } from './ready_made_bets';

/** A ready-made multiple on the slip, beside the player's own bets. There is one at most: another takes its place. */
export class ExpressProvider extends ReadyMadeBets {
  /** The slip hasn't shown it yet. */
  isJustAdded = false;
  private readonly coupon = locator.get(CouponProvider);

  get expressBet(): ReadyMadeBet | null {
    return this.bets[0] ?? null;
  }

  addExpressBet(bet: ExpressBetModel): void {
    this.isJustAdded = true;
    // Its bar would cover the way there.
    this.coupon.setQuickBet(null);
    this.hold([bet]);
  }

  readonly removeExpressBet = (): void => this.hold([]);

  protected override onPlaced({ slot }: BetItemModel): void {
    // Another may have taken its place meanwhile.
    if (this.expressBet?.bet.slot === slot) this.removeExpressBet();
  }

  protected override hold(bets: readonly ExpressBetModel[]): void {
    super.hold(bets);
    this.coupon.setReadyMadeCount(this.expressBet?.bet.selections.length ?? 0);
  }

  /** Whether this multiple is the one at hand: it can have been built anew, with another id. */
  isExpressBetAdded({ betId, predefined }: ExpressBetModel): boolean {
    const own = this.expressBet?.model;
    return (
      own !== undefined &&
      (own.betId === betId || (predefined !== null && own.predefined?.id === predefined.id))
    );
  }
}

locator.register(ExpressProvider, () => new ExpressProvider(), 'player');
