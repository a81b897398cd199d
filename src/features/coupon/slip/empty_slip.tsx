/*
 * Shows a ticket picture with a translated title and hint in place of an empty slip.
 */
import { EmptySection } from '@/components/common/empty_section';
import { useTr } from '@/components/use_tr';

export function EmptySlip() {
  const tr = useTr();
  return (
    <EmptySection
      title={tr('COUPON.EMPTY_BETS.TITLE')}
      description={tr('COUPON.EMPTY_BETS.SUBTITLE')}
      picture="ticket"
    />
  );
}
