/*
 * Lets the player pick a system size from those the current number of selections allows, each
 * named with its count of combinations. The choice stays in local state until the button hands it
 * to StakesProvider and closes the page, so leaving without confirming changes nothing.
 */
import { useState } from 'react';
import { SMALLEST_SYSTEM } from '@/bets/bet_generation_functions';
import { combinationsCount } from '@/bets/figures/bet_lines';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { useClose } from '@/navigation/route_context';
import { CouponProvider } from '../shared/coupon_provider';
import { ChoiceList } from '../slip/choice_list';
import { useSystemName } from './bet_parameters_widget';
import styles from './change_system_size_page.module.css';
import { StakesProvider } from './stakes_provider';

/** How many of the selections each line of a system has. */
export function ChangeSystemSizePage() {
  const tr = useTr();
  const close = useClose();
  const nameOf = useSystemName();
  const stakes = useProviderItself(StakesProvider);
  const count = useProvider(CouponProvider, ({ displayedEventsCount }) => displayedEventsCount);
  // Read from the draft once, when the page opens; later changes to the draft don't move the
  // choice.
  const [size, setSize] = useState(stakes.draftOf('system').systemSize);
  // Runs from SMALLEST_SYSTEM to one below the count: were the smallest 2, five selections would
  // give 2, 3 and 4. Empty if the count is no larger than the smallest.
  const sizes = Array.from({ length: Math.max(0, count - SMALLEST_SYSTEM) }, (_, i) => i + SMALLEST_SYSTEM);
  const confirm = () => {
    stakes.updateSystemDimension(size);
    close();
  };
  return (
    <>
      <ChoiceList
        title={tr('COUPON.CHOOSE_STAKE_SYSTEM')}
        choices={sizes.map((value) => ({
          value,
          name: nameOf(value, count, combinationsCount(count, value)),
        }))}
        chosen={size}
        onChosen={setSize}
      />
      <div className={styles.foot}>
        <NorvoButton
          isWide
          style="secondary"
          text={tr('COUPON.CHOOSE_STAKE_SYSTEM_CONFIRM')}
          onTap={confirm}
        />
      </div>
    </>
  );
}
