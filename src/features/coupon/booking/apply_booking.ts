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

/** The bets of the slip follow the line: some are only possible once it has answered. */
const PATIENCE_MS = 8_000;

const { type: SYSTEM } = BetTypeEnum.system;

const isSame = (
  bet: BetItemModel,
  { betType, isBuilder, selections, systemMinCount }: BookingBet,
): boolean => {
  if (bet.isBuilderGroup !== isBuilder || bet.betType.type !== betType.type) return false;
  // Doubles, trebles and folds are systems, too. Only the one that is called so can take another size.
  const hasOtherSize = betType.type === SYSTEM && bet.slot !== 'system' && bet.maxFold !== systemMinCount;
  if (hasOtherSize) return false;
  const ids = new Set(bet.selections.map(({ eventId }) => eventId));
  return ids.size === selections.length && selections.every(({ eventId }) => ids.has(eventId));
};

/**
 * Puts the booked stakes on the bets that hold the same selections, but for those whose stake the player has typed
 * since: `before` has what stood there. Answers which are still to come.
 */
function putStakes(booked: readonly BookingBet[], stakes: StakesProvider, before: StakesProvider['drafts']) {
  return booked.filter((own) => {
    const bet = stakes.bets.find((other) => isSame(other, own));
    // Until then nobody knows which of them are one outcome, and how many lines share the amount.
    if (!bet || bet.selections.some(({ isLoading }) => isLoading)) return true;
    const isTyped = bet.draft.stake !== (before.get(bet.slot)?.stake ?? '');
    if (isTyped) return false;
    // The size decides how many lines share the amount, and makes another bet also where there is none.
    if (own.systemMinCount > 1 && own.systemMinCount !== bet.maxFold && bet.slot === 'system') {
      stakes.updateSystemDimension(own.systemMinCount);
      return true;
    }
    if (own.amount > 0) {
      const stake = new Big(own.amount).div(bet.odds.stakesCount).toNumber();
      stakes.updateBetInputValue(bet.slot, CurrenciesConfig.toPaid(stake));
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
  // The player goes on with the slip.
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
      };
    }),
  );
}

/** Stakes are numbers in a booking: what the player has agreed to is a sum of the currency that they saw. */
function follow(booked: readonly BookingBet[]): void {
  const stakes = locator.get(StakesProvider);
  const { currency } = SessionUserData;
  const { drafts: before } = stakes;
  let left = booked;
  let isAtWork = false;
  const put = () => {
    // A stake that is put tells the listeners, and so comes back here.
    if (isAtWork || isAccountAwaited(stakes.parameters)) return;
    if (SessionUserData.currency !== currency) return stop();
    isAtWork = true;
    // Twice, since a system gets its size first.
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

/** The one that has all of the bets; else that of the first. */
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

/** In place of what is on the slip. */
export function replaceBookingEvents({ booking, events }: LoadedBooking): void {
  const coupon = locator.get(CouponProvider);
  coupon.clearCouponSelections();
  add(events);
  const tab = findTab(coupon.enabledCouponTabs, booking.bets);
  if (tab) coupon.changeCouponTab(tab.tabType);
  follow(booking.bets);
}

/** Beside what is on the slip. To a placed bet that is being edited they add no stake. */
export function keepBookingEvents({ booking, events }: LoadedBooking): void {
  add(events);
  if (!locator.get(CouponProvider).editBet) follow(booking.bets);
}
