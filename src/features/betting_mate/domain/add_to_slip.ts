import { asText } from '@/core/json';
import { locator } from '@/core/locator';
import { EventMarketingDataModel } from '@/features/coupon/shared/event_marketing_data';
import { showExpandedCoupon } from '@/features/coupon/shared/open_slip';
import type { MateLeg } from './mate_games';

/** Puts a whole bet on the slip, beside what is there, and shows it. */
export async function addBettingMateMultiBetToBetslip(legs: readonly MateLeg[]): Promise<void> {
  const { CouponProvider } = await import('@/features/coupon/shared/coupon_provider');
  const coupon = locator.get(CouponProvider);
  // The selections would become part of the edited bet.
  if (coupon.isEditing) {
    const { showEditBetAlert } = await import('@/features/coupon/shared/edit_bet_actions');
    return showEditBetAlert();
  }
  const count = coupon.selectedEvents.length;
  // The bar of quick bets would cover the way to the slip.
  coupon.setQuickBet(null);
  coupon.addSelections(
    legs.map(({ game, market, event }) => ({
      eventId: event.id,
      gameId: game.id,
      marketId: market.id,
      regionId: game.regionId,
      price: event.price,
      base: asText(event.base, null),
      eventMarketingDataModel: EventMarketingDataModel.recommended,
      team1Name: game.team1Name,
      team2Name: game.team2Name,
      competitionName: game.leagueName,
    })),
  );
  // The slip is full, and has said so.
  if (coupon.selectedEvents.length === count) return;
  coupon.changeCouponTab('multipleTab');
  void showExpandedCoupon();
}
