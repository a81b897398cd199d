import { memo } from 'react';
import { EventBorder } from '@/components/animations/event_border';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { useOddText } from '@/components/odds/odd_text';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { useOddsButton } from '@/features/sportsbook/shared/widgets/use_odds_button';
import type { EventModel } from '@/line/event_model';
import styles from './event_details_coefficient_view.module.css';

interface EventDetailsCoefficientViewProps {
  event: EventModel;
  /** Stands above the price. */
  name: string;
  isBlocked: boolean;
}

/** One price of a market. It draws anew only for its own selection and its own place on the bet slip. */
export const EventDetailsCoefficientView = memo(function EventDetailsCoefficientView({
  event,
  name,
  isBlocked,
}: EventDetailsCoefficientViewProps) {
  const tr = useTr();
  const odd = useOddText(event.price > 0 ? event.price : event.spEnabled ? -1 : null);
  const { status, isOnSlip, isOld, isLocked, tap } = useOddsButton(event, { isBlocked });
  return (
    <BlinkWell
      className={styles.cell}
      aria-pressed={isOnSlip}
      // Not switched off: a game is blocked for seconds, and the keyboard would lose its place.
      aria-disabled={isLocked}
      withBlink={!isLocked}
      onTap={tap}
      data-move={(!isBlocked && event.status) || undefined}
      data-locked={isBlocked || undefined}
      data-old={isOld || undefined}
      data-id={event.id}
    >
      <EventBorder
        isLoading={status === 'loading'}
        isSelected={status === 'selected'}
        className={styles.frame}
      >
        <Text style="bodyR13_16" maxLines={1} dir="auto" className={styles.name}>
          {name}
        </Text>
        {isBlocked ? (
          <Icon name="lock" size={18} label={tr('SPORT.GAME_CARD.SUSPENDED_BETS')} className={styles.lock} />
        ) : (
          <Text style="bodyS15_24">{odd}</Text>
        )}
        {isOnSlip && <span className={styles.spoken}>{tr('SWIPE_BETS.ADDED_TO_BETSLIP')}</span>}
      </EventBorder>
    </BlinkWell>
  );
});
