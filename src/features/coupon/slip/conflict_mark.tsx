/*
 * Looks up whether a selection clashes with others and, if so, draws a small warning whose label
 * and toast give the same reason.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { type BetEventDetailsModel, selectionKey } from '../domain/bet_event_details';
import { conflictText } from '../domain/conflict_text';
import { StakesProvider } from '../stakes/stakes_provider';
import styles from './conflict_mark.module.css';

/** Marks a selection that keeps the others from making one bet, and says why; nothing where it doesn't. */
export function ConflictMark({ selection }: { selection: BetEventDetailsModel }) {
  const tr = useTr();
  // Found by selection key, so the stakes must file conflicts under the same `selectionKey`.
  const against = useProvider(StakesProvider, ({ conflicts }) => conflicts.get(selectionKey(selection)));
  if (against === undefined && !selection.chainingNotAllowed) return null;
  // A known conflict goes before the general "only singles" text, even when the selection has
  // both.
  const reason = against === undefined ? tr('COUPON.ONLY_SINGLES') : conflictText(tr, against);
  return (
    <BlinkWell
      isSmall
      className={styles.mark}
      label={reason}
      onTap={() => MainNavigator.showToast(reason, { type: 'warning' })}
    >
      <Icon name="warning" size={16} />
    </BlinkWell>
  );
}
