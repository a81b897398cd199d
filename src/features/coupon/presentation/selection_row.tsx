/*
 * Draws one selection of the slip: its name, market and teams, the reason why it can't be bet on,
 * its price, and a button that takes it off. What it shows comes in as props from the page, while
 * the removal goes straight to `CouponProvider`. A selection passes through loading, known and
 * broken, and the row has to make sense in each of these states.
 */
import { memo } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Spinner } from '@/components/common/spinner';
import { Icon } from '@/components/icons/icon';
import { OddText } from '@/components/odds/odd_text';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { BetEventDetailsModel } from '../domain/bet_event_details';
import { CouponProvider } from '../shared/coupon_provider';
import styles from './selection_row.module.css';

interface SelectionRowProps {
  selection: BetEventDetailsModel;
  /** It keeps the others from making one bet. */
  isMarked: boolean;
}

/** One selection on the slip, with its newest price. */
export const SelectionRow = memo(function SelectionRow({ selection, isMarked }: SelectionRowProps) {
  const tr = useTr();
  // Selects the provider itself and not a part of it, as the button at the end of the row calls
  // its `remove`.
  const coupon = useProvider(CouponProvider, (slip) => slip);
  const { eventId, marketName, team1Name, team2Name, price, newPrice, isLoading, broken, isBlocked } =
    selection;
  // Empty while the line hasn't answered, which puts a spinner in place of the name. Once loading
  // is over without a name, the placeholder is shown, so that the spinner doesn't turn for ever.
  const title = selection.title ?? (isLoading ? '' : tr('COUPON.UNKNOWN_PLACEHOLDER'));
  const newest = newPrice ?? price;
  // With `price` 1.5 and `newPrice` 1.7, 1.5 is struck through beside 1.7. Without a `newPrice`,
  // `newest` is `price` itself and nothing is struck through. A broken selection shows just its
  // newest price, in the stale style.
  const hasChanged = !broken && price !== null && price !== newest;
  return (
    <li className={styles.row} data-testid="selection" data-id={eventId}>
      <div className={styles.names}>
        <Text style="bodyS14" maxLines={2}>
          {isMarked && (
            <Icon
              name="warning"
              size={16}
              label={tr('COUPON.OUTCOMES_CANNOT_BE_COMBINED')}
              className={styles.mark}
            />
          )}
          {title || <Spinner size={16} />}
        </Text>
        <Text style="bodyR12_16" color="textSoft" maxLines={2}>
          {marketName}
        </Text>
        <Text style="bodyR12_16" color="textSoft" maxLines={2}>
          {[team1Name, team2Name].filter(Boolean).join(' – ')}
        </Text>
        {broken && (
          <Text style="bodyM12_16" color="danger">
            {tr(isBlocked ? 'SPORT.GAME_CARD.SUSPENDED_BETS' : 'COUPON.BROKEN_EVENT_TEXT')}
          </Text>
        )}
      </div>
      {hasChanged && (
        <s className={styles.old}>
          <OddText odd={price} style="bodyR12_16" />
        </s>
      )}
      <OddText odd={newest} style="bodyB15" className={broken || isLoading ? styles.stale : undefined} />
      <BlinkWell
        className={styles.remove}
        label={`${tr('COMMON.DELETE')}: ${title}`}
        onTap={() => coupon.remove(selection)}
      >
        <Icon name="close" size={20} />
      </BlinkWell>
    </li>
  );
});
