import { EmptySection } from '@/components/common/empty_section';
import { BlinkWell } from '@/components/core/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { useClose } from '@/navigation/route_context';
import { selectionKey } from '../domain/bet_event_details';
import { ClearCouponButtonWidget } from './clear_coupon_button_widget';
import { CouponProvider } from './coupon_provider';
import styles from './expanded_coupon_page.module.css';
import { SelectionRow } from './selection_row';

/** The bet slip: what is on it, and the way off it. */
export function ExpandedCouponPage() {
  const tr = useTr();
  const close = useClose();
  const selections = useProvider(CouponProvider, ({ selectedEvents }) => selectedEvents);
  return (
    <div className={styles.page}>
      <header className={styles.header}>
        <Text as="h1" style="headingS16_24">
          {tr('COUPON.CHAPTERS.BETSLIP')}
        </Text>
        <BlinkWell className={styles.close} label={tr('COMMON.CANCEL')} onTap={() => close()}>
          <Icon name="chevronDown" />
        </BlinkWell>
      </header>
      {selections.length === 0 ? (
        <EmptySection
          title={tr('COUPON.EMPTY_BETS.TITLE')}
          description={tr('COUPON.EMPTY_BETS.SUBTITLE')}
          picture="ticket"
        />
      ) : (
        <div className={styles.content}>
          <ul className={styles.list}>
            {selections.map((selection) => (
              <SelectionRow key={selectionKey(selection)} selection={selection} />
            ))}
          </ul>
          <ClearCouponButtonWidget />
        </div>
      )}
    </div>
  );
}
