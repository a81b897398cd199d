import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { selectionKey } from '../domain/bet_event_details';
import type { Selections } from '../domain/selection_list';
import { CouponProvider } from '../shared/coupon_provider';

interface RemoveCrossProps {
  /** What goes, in words. */
  name: string;
  selections: Selections;
  /** They are in a bet that is on its way: a lock stands there, and nothing can be taken off. */
  isLocked: boolean;
  className?: string | undefined;
}

/** Takes selections off the slip. */
export function RemoveCross({ name, selections, isLocked, className }: RemoveCrossProps) {
  const tr = useTr();
  const coupon = useProviderItself(CouponProvider);
  if (isLocked) {
    return (
      <span className={className}>
        <Icon name="lock" size={16} />
      </span>
    );
  }
  return (
    <BlinkWell
      className={className}
      label={`${tr('COMMON.DELETE')}: ${name}`}
      data-act={`remove ${selections.map(selectionKey)}`}
      onTap={() => coupon.remove(...selections)}
    >
      <Icon name="close" size={18} />
    </BlinkWell>
  );
}
