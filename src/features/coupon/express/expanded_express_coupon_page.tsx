import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { selectionKey } from '../domain/bet_event_details';
import { ExpressProvider } from '../shared/express_provider';
import { StaticSelection } from '../slip/static_selection';
import { BetParametersWidget } from '../stakes/bet_parameters_widget';
import styles from './expanded_express_coupon_page.module.css';

/** The ready-made multiple, with a stake and a button of its own. */
export function ExpandedExpressCouponPage() {
  const tr = useTr();
  const express = useProvider(ExpressProvider);
  const { bet, expressBet, isInProgress } = express;
  if (!bet || !expressBet) {
    return <EmptySection title={tr('TOP.MULTIPLE_OF_THE_DAY.NO_DATA')} picture="ticket" />;
  }
  const { isLoggedIn } = express.parameters;
  const action = isLoggedIn ? (bet.hasPriceMoved ? 'ACCEPT_CHANGES' : 'PLACE_A_BET') : 'LOGIN';
  return (
    <div className={styles.page}>
      <header className={styles.header}>
        <Text as="h2" style="headingS16" dir="auto">
          {expressBet.name}
        </Text>
        <BlinkWell
          className={styles.remove}
          label={tr('COMMON.DELETE')}
          isEnabled={!isInProgress}
          onTap={express.removeExpressBet}
        >
          <Icon name="delete" size={20} />
        </BlinkWell>
      </header>
      <ul className={styles.list}>
        {bet.selections.map((selection) => (
          <StaticSelection key={selectionKey(selection)} selection={selection} />
        ))}
      </ul>
      <div className={styles.desk}>
        <BetParametersWidget bet={bet} />
        <NorvoButton
          isWide
          style="secondary"
          className={styles.place}
          text={tr(`COUPON.COUPON_CARD.${action}`)}
          isEnabled={!isLoggedIn || bet.isValid}
          isLoading={isInProgress}
          onTap={() => (isLoggedIn ? express.initiateExpressPlaceBet() : MainNavigator.push('LoginPage'))}
        />
      </div>
    </div>
  );
}
