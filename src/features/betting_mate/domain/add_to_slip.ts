import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { EventMarketingDataModel } from '@/features/coupon/shared/event_marketing_data';
import { showExpandedCoupon } from '@/features/coupon/shared/open_slip';
import { MainNavigator } from '@/navigation/main_navigator';
import type { MateLeg } from './mate_games';

/** Puts a whole bet on the slip, beside what is there, and shows it. */
export async function addBettingMateMultiBetToBetslip(legs: readonly MateLeg[]): Promise<void> {
  const { CouponProvider } = await import('@/features/coupon/shared/coupon_provider');
  const coupon = locator.get(CouponProvider);
  const count = coupon.selectedEvents.length;
  coupon.addSelections(
    legs.map(({ game, market, event }) => ({
      eventId: event.id,
      gameId: game.id,
      marketId: market.id,
      regionId: game.regionId,
      price: event.price,
      eventMarketingDataModel: EventMarketingDataModel.recommended,
      team1Name: game.team1Name,
      team2Name: game.team2Name,
      competitionName: game.leagueName,
    })),
  );
  if (coupon.selectedEvents.length === count) {
    return MainNavigator.showToast(tr('COUPON.ERRORS.BET_SELECTION_ERROR'), { type: 'warning' });
  }
  coupon.changeCouponTab('multipleTab');
  void showExpandedCoupon();
}
