/*
 * Shows the selections on the slip as a list, or an empty state where there are none, under a
 * header whose button closes the page. The list and the chosen tab come from `CouponProvider`, and
 * no copy of them is kept here. Outcomes that can't stand in one bet are worked out from the whole
 * list while rendering, and the same test then decides on both the warning above the list and the
 * mark on a row.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { EmptySection } from '@/components/common/empty_section';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { useClose } from '@/navigation/route_context';
import { type BetEventDetailsModel, selectionKey } from '../domain/bet_event_details';
import { findConflicts, isUncombinable } from '../domain/selection_list';
import { CouponProvider } from '../shared/coupon_provider';
import { ClearCouponButtonWidget } from './clear_coupon_button_widget';
import styles from './expanded_coupon_page.module.css';
import { SelectionRow } from './selection_row';

/** The bet slip: what is on it, and the way off it. */
export function ExpandedCouponPage() {
  const tr = useTr();
  const close = useClose();
  const selections = useProvider(CouponProvider, ({ selectedEvents }) => selectedEvents);
  const tab = useProvider(CouponProvider, ({ selectedCouponTab }) => selectedCouponTab);
  // Takes the whole list, as a conflict lies between selections and can't be seen from one of
  // them.
  const conflicts = findConflicts(selections);
  // On the singles tab nothing is marked, whatever `findConflicts` has found: selections that are
  // bet on one by one needn't combine. On another tab, one marked selection is enough to bring up
  // the warning.
  const isMarked = (selection: BetEventDetailsModel) =>
    tab.tabType !== 'singleTab' && isUncombinable(selection, conflicts);
  return (
    <div className={styles.page}>
      <header className={styles.header}>
        <Text as="h1" style="headingS16_24">
          {tr('COUPON.CHAPTERS.BETSLIP')}
        </Text>
        <BlinkWell className={styles.close} label={tr('NAVIGATION.CLOSE')} onTap={() => close()}>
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
          {selections.some(isMarked) && (
            <Text as="p" style="bodyM12_16" color="warning" className={styles.warning} role="status">
              {tr('COUPON.OUTCOMES_CANNOT_BE_COMBINED')}
            </Text>
          )}
          <ul className={styles.list}>
            {selections.map((selection) => (
              <SelectionRow
                key={selectionKey(selection)}
                selection={selection}
                isMarked={isMarked(selection)}
              />
            ))}
          </ul>
          <ClearCouponButtonWidget />
        </div>
      )}
    </div>
  );
}

/** For editions that put more tabs into the slip. What those hold isn't there yet. */
export const ExpandedCouponWithTabsPage = ExpandedCouponPage;
