import { memo } from 'react';
import { BlinkWell } from '@/components/core/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { OddText } from '@/features/sportsbook/presentation/widgets/odd_text';
import { type BetEventDetailsModel, getPrice } from '../domain/bet_event_details';
import { CouponProvider } from './coupon_provider';
import styles from './selection_row.module.css';

/** One selection on the slip, with its newest price. */
export const SelectionRow = memo(function SelectionRow({ selection }: { selection: BetEventDetailsModel }) {
  const tr = useTr();
  const coupon = useProvider(CouponProvider, (slip) => slip);
  const { eventId, title, marketName, team1Name, team2Name, price, broken } = selection;
  const newest = getPrice(selection);
  const hasChanged = !broken && price !== null && price !== newest;
  return (
    <li className={styles.row} data-testid="selection" data-id={eventId}>
      <div className={styles.names}>
        <Text style="bodyS14" maxLines={2}>
          {title ?? tr('COUPON.UNKNOWN_PLACEHOLDER')}
        </Text>
        <Text style="bodyR12_16" color="textSoft" maxLines={1}>
          {marketName}
        </Text>
        <Text style="bodyR12_16" color="textSoft" maxLines={1}>
          {[team1Name, team2Name].filter(Boolean).join(' – ')}
        </Text>
        {broken && (
          <Text style="bodyM12_16" color="danger">
            {tr('COUPON.BROKEN_EVENT_TEXT')}
          </Text>
        )}
      </div>
      {hasChanged && <OddText odd={price} style="bodyR12_16" className={styles.old} />}
      <OddText odd={newest} style="bodyB15" className={broken ? styles.broken : undefined} />
      <BlinkWell
        className={styles.remove}
        label={`${tr('COMMON.DELETE')}: ${title ?? ''}`}
        onTap={() => coupon.removeEventAndUnsubscribe(selection)}
      >
        <Icon name="close" size={20} />
      </BlinkWell>
    </li>
  );
});
