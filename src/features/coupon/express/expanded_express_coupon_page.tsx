/*
 * Shows the ready-made multiple that ExpressProvider holds, or an empty section with a way to the
 * multiples where it holds none. The card gets the desk as its child, and the desk gets the
 * switches, all for the same bet. Removing the multiple goes back to the provider, whose
 * expressBet then decides what the page shows.
 */
import { useEffect } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { locator } from '@/core/locator';
import { SportBlocker } from '@/features/login/shared/sport_blocker';
import { MainNavigator } from '@/navigation/main_navigator';
import { CouponProvider } from '../shared/coupon_provider';
import { openMultiples } from '../shared/multiple_of_the_day_button';
import { BetSwitchers } from '../stakes/bet_switchers';
import styles from './expanded_express_coupon_page.module.css';
import { ExpressOfTheDayCard } from './express_of_the_day_card';
import { ExpressProvider } from './express_provider';
import { ReadyMadeDesk } from './ready_made_desk';

function seeMultiples() {
  // Whoever is editing a bet is asked first, and may go on with it.
  if (!locator.get(CouponProvider).isEditing) MainNavigator.popUntil();
  return openMultiples();
}

/** The ready-made multiple, with a stake and a button of its own. */
export function ExpandedExpressCouponPage() {
  const tr = useTr();
  const express = useProviderItself(ExpressProvider);
  const own = useProvider(ExpressProvider, ({ expressBet }) => expressBet);
  // Looks up the state of this bet by its slot. While there is one, the multiple can't be deleted,
  // so a bet being placed doesn't vanish from under its request.
  const isOnItsWay = useProvider(ExpressProvider, ({ expressBet, stateOf }) =>
    Boolean(expressBet && stateOf(expressBet.bet.slot)),
  );
  // Asks once when the page is mounted, and again only if the provider itself is another one.
  useEffect(() => express.askAnew(), [express]);
  // This return has to stay below the hooks: React needs them called in the same order on each
  // render, with a multiple or without.
  if (!own) {
    return (
      <EmptySection title={tr('COUPON.NO_MULTIPLE_OF_THE_DAY')} picture="ticket">
        <NorvoButton text={tr('TOP.MULTIPLE_OF_THE_DAY_TITLE')} onTap={seeMultiples} />
      </EmptySection>
    );
  }
  return (
    <SportBlocker>
      <div className={styles.page}>
        <ExpressOfTheDayCard own={own}>
          <ReadyMadeDesk bets={express} bet={own.bet}>
            <BetSwitchers bet={own.bet} />
          </ReadyMadeDesk>
        </ExpressOfTheDayCard>
        <BlinkWell
          className={styles.remove}
          isEnabled={!isOnItsWay}
          data-act="remove multiple"
          onTap={express.removeExpressBet}
        >
          <Icon name="delete" size={18} />
          <Text style="bodyR14">{tr('COMMON.DELETE')}</Text>
        </BlinkWell>
      </div>
    </SportBlocker>
  );
}
