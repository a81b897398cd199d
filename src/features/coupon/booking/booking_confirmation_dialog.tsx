/*
 * Shows the events of a loaded booking, their odds, the main bet type and the total stake, then
 * lets the player choose what becomes of the slip. Legs of one bet builder are grouped by game and
 * priced together; every other outcome stands alone. The slip is watched while the dialog is open:
 * empty, it leads to a single button, otherwise to one that adds and one that replaces. Either
 * choice closes the dialog first and then hands the same loaded booking to `apply_booking`, which
 * changes the slip.
 */
import Big from 'big.js';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { AttributeRow } from '@/components/common/attribute_row';
import { Icon } from '@/components/icons/icon';
import { OddText } from '@/components/odds/odd_text';
import { Text } from '@/components/text/text';
import { useNotifier, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { locator } from '@/core/locator';
import { moneyText } from '@/core/session/session_currency';
import { SessionUserData } from '@/core/session/session_user_data';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { DialogFrame } from '@/navigation/dialog/dialog_frame';
import { useClose } from '@/navigation/route_context';
import { groupBy } from '@/values/group_by';
import { titleInMarket } from '../domain/spaced_title';
import { CouponProvider } from '../shared/coupon_provider';
import { sayBusy } from '../shared/edit_bet_actions';
import { keepBookingEvents, replaceBookingEvents } from './apply_booking';
import styles from './booking_dialogs.module.css';
import type { LoadedBooking } from './booking_provider';
import { type BookingEvent, mainBet, priceOf } from './booking_response';

/** The legs of one bet builder together, every other outcome for itself. */
const groupsOf = (events: readonly BookingEvent[]): BookingEvent[][] => [
  ...groupBy(events, ({ eventId, gameId, isBetBuilderEvent: isLeg }) =>
    isLeg ? `game ${gameId}` : eventId,
  ).values(),
];

/** What a booking holds, and whether it takes the place of the slip or is added to it. */
export function BookingConfirmationDialog({ id, ...loaded }: LoadedBooking & { id: string }) {
  const tr = useTr();
  const close = useClose();
  // Selects a boolean, as only the change between empty and filled matters here: it decides which
  // buttons are offered.
  const isSlipEmpty = useProvider(CouponProvider, ({ selectedEvents }) => selectedEvents.length === 0);
  // `loaded` stays whole because the actions take it as it is. The amounts are added up with Big,
  // so 0.1 and 0.2 make 0.3 exactly.
  const { booking, events } = loaded;
  // A booking names no currency: the player sees its stake in their own.
  const stake = booking.bets.reduce((total, { amount }) => total.plus(amount), new Big(0)).toNumber();
  // Listens for changes, so the total is shown with the new currency if that changes meanwhile.
  // The number itself is not converted.
  const currency = useNotifier(SessionUserData.currencyChanges, () => SessionUserData.currency);
  // The booked outcomes for which no event was found: three ids and two events give 1, and the
  // warning appears.
  const gone = booking.eventIds.length - events.length;
  // Returns a handler and does nothing until that is called. `true` tells whoever opened the
  // dialog that the booking was taken; the close button passes no value.
  const apply = (action: (booking: LoadedBooking) => void) => () => {
    close(true);
    action(loaded);
  };
  // The lock is read at the tap, not while drawing, because a bet can be sent or settled while the
  // dialog is open. If anything is locked, the player is told so and the dialog stays open for
  // another try. Keeping the slip needs no such check, since it removes nothing.
  const replace = () => (locator.get(CouponProvider).locked.size ? sayBusy() : apply(replaceBookingEvents)());
  // The amount is what the bets are weighed by. If there is no main bet, its row is left out.
  const main = mainBet(booking.bets, ({ amount }) => amount);
  return (
    <DialogFrame label={tr('BOOKING_SHARE.BOOKING_ID')} className={styles.dialog}>
      <header className={styles.head}>
        <Text as="h2" style="headingS16">
          {tr('BOOKING_SHARE.BOOKING_ID')} <bdi>{id}</bdi>
        </Text>
        <BlinkWell className={styles.icon} label={tr('NAVIGATION.CLOSE')} onTap={() => close()}>
          <Icon name="close" size={20} />
        </BlinkWell>
      </header>
      <div className={styles.events}>
        {groupsOf(events).map((group) => (
          <section key={group[0]?.eventId} className={styles.event}>
            <Text style="bodyS14_16" dir="auto">
              {group[0]?.matchName}
            </Text>
            <Text style="bodyR12_16" color="textSoft">
              <bdi>{TimeSystem.toTime(group[0]?.startTs, DateFormats.teamTimes)}</bdi>
            </Text>
            {group.map(({ eventId, marketName, selectionName }) => (
              <Text key={eventId} style="bodyR13_16" dir="auto">
                {selectionName === null
                  ? tr('SPORT.GAME_CARD.SUSPENDED_BETS')
                  : titleInMarket(marketName, selectionName)}
              </Text>
            ))}
            <OddText
              isCombined={group.length > 1}
              odd={priceOf(group)}
              style="bodyB15"
              className={styles.odds}
            />
          </section>
        ))}
      </div>
      {main && (
        <AttributeRow isCompact title={tr('BOOKING.DIALOG.BET_TYPE')} value={tr(main.betType.nameKey)} />
      )}
      {stake > 0 && (
        <AttributeRow isCompact title={tr('BOOKING_SHARE.TOTAL_STAKE')} value={moneyText(stake, currency)} />
      )}
      {gone > 0 && (
        <Text as="p" style="bodyM12_16" color="warning">
          {tr('BOOKING.DIALOG.GONE', { count: gone })}
        </Text>
      )}
      {isSlipEmpty ? (
        <NorvoButton
          isWide
          style="secondary"
          text={tr('BOOKING.DIALOG.ADD')}
          onTap={apply(replaceBookingEvents)}
        />
      ) : (
        <>
          <Text as="p" style="bodyR13_16">
            {tr('BOOKING.DIALOG.CONFIRMATION_MESSAGE')}
          </Text>
          <NorvoButton
            isWide
            style="secondary"
            text={tr('BOOKING.DIALOG.KEEP')}
            onTap={apply(keepBookingEvents)}
          />
          <NorvoButton isWide style="text" text={tr('BOOKING.DIALOG.REPLACE')} onTap={replace} />
        </>
      )}
    </DialogFrame>
  );
}
