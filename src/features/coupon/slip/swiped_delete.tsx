import { Icon } from '@/components/icons/icon';
import { useProviderItself } from '@/components/use_provider';
import { selectionKey } from '../domain/bet_event_details';
import type { Selections } from '../domain/selection_list';
import { CouponProvider } from '../shared/coupon_provider';
import styles from './swiped_delete.module.css';

/** Does the same as the cross, for a finger that swipes. The last thing in a `SlipItem`. */
export function SwipedDelete({ selections }: { selections: Selections }) {
  const coupon = useProviderItself(CouponProvider);
  return (
    <button
      type="button"
      className={styles.button}
      tabIndex={-1}
      aria-hidden="true"
      data-act={`remove ${selections.map(selectionKey)}`}
      onClick={() => coupon.remove(...selections)}
    >
      <Icon name="delete" />
    </button>
  );
}
