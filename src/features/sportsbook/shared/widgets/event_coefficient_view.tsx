import { memo } from 'react';
import { EventBorder } from '@/components/animations/event_border';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { useOddText } from '@/components/odds/odd_text';
import { Spoken } from '@/components/text/spoken';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { EventMarketingDataModel } from '@/features/coupon/shared/event_marketing_data';
import { type EventModel, offeredPrice } from '@/line/event_model';
import styles from './event_coefficient_view.module.css';
import { useOddsButton } from './use_odds_button';

interface EventCoefficientViewProps {
  event: EventModel;
  isBlocked: boolean;
  /** Stands before the price: "1", "Over (2.5)". */
  eventName?: string;
  /** Who or what the bet is on, for those who can't see the card around the button: "Ashenley Vale". */
  spokenName?: string;
  marketingData?: EventMarketingDataModel;
  showStatusIcon?: boolean;
  isKindFixed?: boolean;
  /** Runs before the selection goes to the bet slip. */
  onTap?: (event: EventModel) => void;
  testId?: string;
}

/**
 * The odds button of every list. Hundreds stand on screen while prices move: it draws anew only for its own selection
 * and its own place on the bet slip.
 */
export const EventCoefficientView = memo(function EventCoefficientView({
  event,
  isBlocked,
  eventName = '',
  spokenName = '',
  marketingData = EventMarketingDataModel.empty,
  showStatusIcon = true,
  isKindFixed,
  onTap,
  testId,
}: EventCoefficientViewProps) {
  const tr = useTr();
  const price = offeredPrice(event);
  const odd = useOddText(price);
  const { offered, status, isTapped, isOnSlip, isOld, isLocked, tap } = useOddsButton(event, {
    isBlocked,
    spokenName: spokenName || eventName,
    marketingData,
    isKindFixed,
    onTap,
  });

  return (
    <BlinkWell
      className={styles.cell}
      aria-pressed={isOnSlip}
      // Not `disabled`: a game is blocked for seconds, and the keyboard would lose its place.
      aria-disabled={isLocked}
      withBlink={!isLocked}
      onTap={tap}
      // "Over (2.5)", or both teams of a double chance.
      data-long={eventName.length > 28 ? 'lines' : eventName.length > 3 || undefined}
      data-old={isOld || undefined}
      data-id={event.id}
      data-sp={offered === 'startingPrice' || undefined}
      data-testid={testId}
    >
      <EventBorder
        isLoading={status === 'loading'}
        isSelected={status === 'selected'}
        isTapped={isTapped}
        move={showStatusIcon && !isBlocked ? event.status : undefined}
        className={styles.frame}
      >
        {!isBlocked && eventName && (
          <Text
            style="bodyS13_16"
            dir="auto"
            className={`${styles.name} ${price === null ? styles.alone : ''}`}
            data-testid={`EventCoefficientView_buildEventName_${eventName}`}
          >
            {eventName}
          </Text>
        )}
        {/* Screen readers hear here what the card around the button shows. */}
        {spokenName && <Spoken>{`${spokenName}, `}</Spoken>}
        {isBlocked && (
          <Icon name="lock" size={20} label={tr('SPORT.GAME_CARD.SUSPENDED_BETS')} className={styles.lock} />
        )}
        {!isBlocked && price !== null && (
          // "-385" would read "385-" in Arabic.
          <Text style="bodyS14_16" className={eventName ? undefined : styles.alone} dir="ltr">
            {odd}
          </Text>
        )}
        {isOnSlip && <Spoken>{tr('SWIPE_BETS.ADDED_TO_BETSLIP')}</Spoken>}
      </EventBorder>
    </BlinkWell>
  );
});
