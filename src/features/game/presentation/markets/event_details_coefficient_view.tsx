import { type CSSProperties, memo } from 'react';
import { EventBorder } from '@/components/animations/event_border';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { useOddText } from '@/components/odds/odd_text';
import { Figures } from '@/components/text/figures';
import { Spoken } from '@/components/text/spoken';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { useOddsButton } from '@/features/sportsbook/shared/widgets/use_odds_button';
import { type EventModel, offeredPrice } from '@/line/event_model';
import { GameViewProvider } from '../game_view_provider';
import styles from './event_details_coefficient_view.module.css';

interface EventDetailsCoefficientViewProps {
  event: EventModel;
  /** Stands above the price. */
  name: string;
  isBlocked: boolean;
  /** For how many lines of the name there is room. */
  lines: number;
  /** Below 1 where the name has a word that else would be cut. */
  nameScale: number;
  /** Offered at raised odds. */
  isBoosted: boolean;
}

/** One price of a market. It draws anew only for its own selection and its own place on the bet slip. */
export const EventDetailsCoefficientView = memo(function EventDetailsCoefficientView({
  event,
  name,
  isBlocked,
  lines,
  nameScale,
  isBoosted,
}: EventDetailsCoefficientViewProps) {
  const tr = useTr();
  const isBuilding = useProvider(GameViewProvider, ({ betBuilder }) => betBuilder.isActive);
  const isBuilderInUse = useProvider(GameViewProvider, (own) => own.isBuilderInUse);
  const isHidden = useProvider(
    GameViewProvider,
    ({ betBuilder }) => betBuilder.isActive && betBuilder.hiddenEventIds.has(event.id),
  );
  const isWaiting = useProvider(GameViewProvider, ({ betBuilder }) => betBuilder.waitingId === event.id);
  const view = useProviderItself(GameViewProvider);
  const odd = useOddText(offeredPrice(event));
  const { offered, status, isTapped, isOnSlip, isOld, isLocked, tap } = useOddsButton(event, {
    isBlocked,
    spokenName: name,
    isBuilderInUse,
  });
  // Where the name is cut, the handicap or total at its end stays: " (2.5)".
  const [line] = / \([^()]+\)$/.exec(name) ?? [];
  const isInBuilder = isBuilding && isOnSlip;
  // A price that doesn't go with those in the builder can't come in, but one that is in can always be taken out.
  const isShutOut = isHidden && !isOnSlip;
  return (
    <BlinkWell
      className={styles.cell}
      aria-pressed={isOnSlip}
      // Not `disabled`: a game is blocked for seconds, and the keyboard would lose its place.
      aria-disabled={isLocked || isShutOut}
      withBlink={!isLocked}
      onTap={() => {
        if (!isShutOut) view.betBuilder.tap(event.id, tap);
      }}
      data-locked={isBlocked || isShutOut || undefined}
      data-builder={isInBuilder || undefined}
      data-old={isOld || undefined}
      data-id={event.id}
      data-sp={offered === 'startingPrice' || undefined}
      style={nameScale < 1 ? ({ '--name-scale': nameScale } as CSSProperties) : undefined}
    >
      <EventBorder
        isLoading={status === 'loading'}
        isSelected={status === 'selected'}
        isTapped={isTapped || isWaiting}
        move={isBlocked || isHidden || isInBuilder ? undefined : event.status}
        className={styles.frame}
      >
        {line && lines === 1 ? (
          <Text style="bodyR13_16" dir="auto" className={`${styles.name} ${styles.withLine}`}>
            <Text style="bodyR13_16" maxLines={1}>
              {name.slice(0, -line.length)}
            </Text>
            <span>{line}</span>
          </Text>
        ) : (
          <Text style="bodyR13_16" maxLines={lines} dir="auto" className={styles.name}>
            {name}
          </Text>
        )}
        {isBlocked ? (
          <Icon name="lock" size={18} label={tr('SPORT.GAME_CARD.SUSPENDED_BETS')} className={styles.lock} />
        ) : isInBuilder ? (
          <Icon name="check" size={20} className={styles.tick} />
        ) : (
          <Text style="bodyS15_24" className={isBoosted ? styles.boosted : undefined}>
            {isHidden ? '\u00a0' : <Figures>{odd}</Figures>}
            {isBoosted && !isHidden && (
              <Icon name="boost" size={16} label={tr('SPORT.PRE_MATCH.HIGHLIGHTS.BOOSTED_ODDS.TITLE')} />
            )}
          </Text>
        )}
        {isOnSlip && <Spoken>{tr('SWIPE_BETS.ADDED_TO_BETSLIP')}</Spoken>}
      </EventBorder>
    </BlinkWell>
  );
});
