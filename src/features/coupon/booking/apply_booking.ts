import Big from 'big.js';
import { BetTypeEnum } from '@/bets/bet_types';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { locator } from '@/core/locator';
import { SessionUserData } from '@/core/session/session_user_data';
import { idsOf, type SeenTogether } from '../domain/bet_event_details';
import type { BetItemModel } from '../domain/bet_item';
import { isAccountAwaited } from '../domain/betting_parameters';
import type { CouponTabModel, CouponTabs } from '../domain/coupon_tabs';
import { CouponProvider } from '../shared/coupon_provider';
import { StakesProvider } from '../stakes/stakes_provider';
import type { LoadedBooking } from './booking_provider';
import { type BookingBet, type BookingEvent, priceOf } from './booking_response';

/** How long booked stakes wait for their bets: some bets are only possible once the line has answered. */
const PATIENCE_MS = 8_000;

const { type: SYSTEM } = BetTypeEnum.system;

const isSame = (
  bet: BetItemModel,
  { betType, isBuilder, selections, systemMinCount }: BookingBet,
): boolean => {
  if (bet.isBuilderGroup !== isBuilder || bet.betType.type !== betType.type) return false;
  // Doubles, trebles and folds are systems, too, but only the slot "system" can take another size.
  const hasOtherSize = betType.type === SYSTEM && bet.slot !== 'system' && bet.maxFold !== systemMinCount;
  if (hasOtherSize) return false;
  const ids = new Set(bet.selections.map(({ eventId }) => eventId));
  return ids.size === selections.length && selections.every(({ eventId }) => ids.has(eventId));
};

/**
 * Puts the booked stakes on the bets that hold the same selections, unless the player has typed a stake since:
 * `before` has what stood there. Returns the booked bets that still wait for theirs.
 */
function putStakes(booked: readonly BookingBet[], stakes: StakesProvider, before: StakesProvider['drafts']) {
  return booked.filter((own) => {
    const bet = stakes.bets.find((other) => isSame(other, own));
    // Until its selections have loaded, nobody knows which are one outcome, and how many lines share the amount.
    if (!bet || bet.selections.some(({ isLoading }) => isLoading)) return true;
    const isTyped = bet.draft.stake !== (before.get(bet.slot)?.stake ?? '');
    if (isTyped) return false;
    // The size decides how many lines share the amount. A system without an amount gets its size, too.
    if (own.systemMinCount > 1 && own.systemMinCount !== bet.maxFold && bet.slot === 'system') {
      stakes.updateSystemDimension(own.systemMinCount);
      return true;
    }
    if (own.amount > 0) {
      const stake = new Big(own.amount).div(bet.odds.stakesCount).toNumber();
      stakes.fillIn(bet.slot, CurrenciesConfig.toPaid(stake));
    }
    return false;
  });
}

/** The odds that the player has just read for the legs of a bet builder. */
function seenTogether(events: readonly BookingEvent[], { gameId }: BookingEvent): SeenTogether | undefined {
  const legs = events.filter((own) => own.isBetBuilderEvent && own.gameId === gameId);
  const odds = legs.length > 1 && priceOf(legs);
  return odds ? { odds, ids: idsOf(legs) } : undefined;
}

function add(events: readonly BookingEvent[]): void {
  const coupon = locator.get(CouponProvider);
  // Turns quick bets off: the player goes on with the slip.
  coupon.setQuickBet(null);
  coupon.addSelections(
    events.map((event) => {
      const { eventId, eventTypeEnum, gameId, marketId, regionId, price, isBetBuilderEvent } = event;
      return {
        eventId,
        eventTypeEnum,
        gameId,
        marketId,
        regionId,
        price,
        seenTogether: seenTogether(events, event),
        isBetBuilderEvent,
        marketName: event.marketName,
        title: event.selectionName || null,
        base: event.base,
      };
    }),
  );
}

/**
 * Puts in the booked stakes as soon as their bets are there. A booking names no currency: the player has seen the
 * stakes in the present one, and once that has changed, none is put in.
 */
function follow(booked: readonly BookingBet[]): void {
  const stakes = locator.get(StakesProvider);
  const { currency } = SessionUserData;
  const { drafts: before } = stakes;
  let left = booked;
  let isAtWork = false;
  const put = () => {
    // Putting a stake calls the listeners, and so this function again.
    if (isAtWork || isAccountAwaited(stakes.parameters)) return;
    if (SessionUserData.currency !== currency) return stop();
    isAtWork = true;
    // Twice: a system gets its size first, then its stake.
    for (let i = 0; i < 2; i++) left = putStakes(left, stakes, before);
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

/** The tab that has all of the booked bets; else that of the first. */
function findTab(tabs: CouponTabs, booked: readonly BookingBet[]): CouponTabModel | undefined {
  const has = ({ betTypes }: CouponTabModel, bet: BookingBet) =>
    betTypes.some(({ type }) => type === bet.betType.type);
  const whole = tabs.filter((tab) => booked.every((bet) => has(tab, bet)));
  const [first] = booked;
  return (
    (whole.length ? whole : tabs).find(({ betTypes }) => first && betTypes.includes(first.betType)) ??
    whole[0]
  );
}

/** Puts the booking in place of what is on the slip. */
export function replaceBookingEvents({ booking, events }: LoadedBooking): void {
  const coupon = locator.get(CouponProvider);
  coupon.clearCouponSelections();
  add(events);
  const tab = findTab(coupon.enabledCouponTabs, booking.bets);
  if (tab) coupon.changeCouponTab(tab.tabType);
  follow(booking.bets);
}

/** Adds the booking to what is on the slip; without its stakes while a placed bet is being edited. */
export function keepBookingEvents({ booking, events }: LoadedBooking): void {
  add(events);
  if (!locator.get(CouponProvider).editBet) follow(booking.bets);
}
