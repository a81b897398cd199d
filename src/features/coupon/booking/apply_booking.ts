import Big from 'big.js';
import { locator } from '@/core/locator';
import { toMoney } from '@/values/money';
import type { BetItemModel } from '../domain/bet_item';
import type { Bets } from '../domain/bets_list';
import { CouponProvider } from '../shared/coupon_provider';
import { StakesProvider } from '../stakes/stakes_provider';
import type { LoadedBooking } from './booking_provider';
import type { BookingBet, BookingEvent } from './booking_response';

/** The bets of the slip follow the line: some are only possible once it has answered. */
const PATIENCE_MS = 8_000;

const isSame = (bet: BetItemModel, { betType, isBuilder, selections }: BookingBet): boolean => {
  if (bet.isBuilderGroup !== isBuilder || bet.betType !== betType) return false;
  const ids = new Set(bet.selections.map(({ eventId }) => eventId));
  return ids.size === selections.length && selections.every(({ eventId }) => ids.has(eventId));
};

/** Puts the booked stakes on the bets that hold the same selections. Answers which are still to come. */
function putStakes(booked: readonly BookingBet[], bets: Bets, stakes: StakesProvider): BookingBet[] {
  return booked.filter((own) => {
    const bet = bets.find((other) => isSame(other, own));
    if (!bet) return true;
    if (own.amount > 0) {
      // The size decides how many lines share the amount.
      if (own.systemMinCount > 1 && own.systemMinCount !== bet.maxFold && bet.slot === 'system') {
        stakes.updateSystemDimension(own.systemMinCount);
        return true;
      }
      const stake = new Big(own.amount).div(bet.odds.stakesCount).toNumber();
      stakes.updateBetInputValue(bet.slot, toMoney(stake));
    }
    return false;
  });
}

function add(events: readonly BookingEvent[]): void {
  locator.get(CouponProvider).addSelections(
    events.map(
      ({ eventId, gameId, marketId, regionId, price, isBetBuilderEvent, marketName, selectionName }) => ({
        eventId,
        gameId,
        marketId,
        regionId,
        price,
        isBetBuilderEvent,
        marketName,
        title: selectionName || null,
      }),
    ),
  );
}

function follow(booked: readonly BookingBet[]): void {
  const stakes = locator.get(StakesProvider);
  let left = booked;
  let isAtWork = false;
  const put = () => {
    // A stake that is put tells the listeners, and so comes back here.
    if (isAtWork) return;
    isAtWork = true;
    // Twice, since a system gets its size first.
    for (let i = 0; i < 2; i++) left = putStakes(left, stakes.bets, stakes);
    isAtWork = false;
    if (!left.length) stop();
  };
  const timer = setTimeout(() => stop(), PATIENCE_MS);
  const end = stakes.addListener(put);
  const stop = () => {
    clearTimeout(timer);
    end();
  };
  put();
}

/** In place of what is on the slip. */
export function replaceBookingEvents({ booking, events }: LoadedBooking): void {
  const coupon = locator.get(CouponProvider);
  coupon.clearCouponSelections();
  add(events);
  const [first] = booking.bets;
  const tab = coupon.enabledCouponTabs.find(({ betTypes }) => first && betTypes.includes(first.betType));
  if (tab) coupon.changeCouponTab(tab.tabType);
  follow(booking.bets);
}

/** Beside what is on the slip. */
export function keepBookingEvents({ booking, events }: LoadedBooking): void {
  add(events);
  follow(booking.bets);
}
