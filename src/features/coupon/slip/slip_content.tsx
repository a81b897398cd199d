/*
 * Lays out the open slip: a scrolling part with the selections and the bets on them, and below it
 * a fixed end with the button that places them. The tab picks the list, either singles with a
 * stake each or the selections of a combined bet. While the state of placing is unknown, the
 * selections stay visible but everything that could change or place the bet gives way to a notice.
 * Singles and combined bets both come from the `bets` of `StakesProvider`, split by bet type so
 * that none is shown twice.
 */
import { memo, type ReactNode } from 'react';
import { isSample } from '@/bets/bet_selection';
import { BetTypeEnum } from '@/bets/bet_types';
import { useProvider } from '@/components/use_provider';
import { BetslipContentTabType, CMSConfig } from '@/core/config/cms_config';
import { CouponFormParametersView } from '../bonuses/coupon_form_parameters_view';
import { useFreshBonuses } from '../bonuses/use_fresh_bonuses';
import { BookingPlaceBetButtonWidget } from '../booking/booking_place_bet_button_widget';
import { selectionKey } from '../domain/bet_event_details';
import { FakeEventsWidget } from '../fake_events/fake_events_widget';
import { BetOnItsWay } from '../placing/bet_on_its_way';
import { DepositValidationWidget } from '../placing/deposit_notice';
import { PlaceBetButtonWidget } from '../placing/place_bet_button_widget';
import { PlacingProvider } from '../placing/placing_provider';
import { CouponProvider } from '../shared/coupon_provider';
import { BetParametersWidget } from '../stakes/bet_parameters_widget';
import { StakesProvider } from '../stakes/stakes_provider';
import { ClearCouponButtonWidget } from './clear_coupon_button_widget';
import { NotificationsParameterSwitcher } from './notifications_parameter_switcher';
import { SelectionRow } from './selection_row';
import { EventSelectionsList } from './selections_list';
import { SingleBetItemWidget, type SingleBetItemWidgetProps } from './single_bet_item_widget';
import styles from './slip_content.module.css';
import { SlipItem } from './slip_item';

/**
 * The selections, then what the player decides about their bets. It scrolls from its end, where the stake is. `foot`
 * stands in place of the button that places the bets.
 */
export function SlipContent({ foot }: { foot?: ReactNode }) {
  const tab = useProvider(CouponProvider, ({ selectedCouponTab }) => selectedCouponTab.tabType);
  // Checked around nearly every block below. Anything new that edits the slip needs the same
  // check, or it stays usable while the outcome of a bet is open.
  const isUnknown = useProvider(PlacingProvider, ({ state }) => state === 'unknown');
  const isEditing = useProvider(CouponProvider, ({ editBet }) => editBet !== null);
  // Booking is offered only if the configured tabs include the hybrid one, and not while a placed
  // bet is edited. It sits inside the placing button, so a given `foot` replaces it as well.
  const hasBooking =
    !isEditing && CMSConfig.betslipContentTabs.some(({ type }) => type === BetslipContentTabType.hybrid);
  // The complex tab shows singles in the list and its combined bets in the desk beneath. On other
  // tabs the list holds selections without stakes of their own.
  const hasSingles = tab === 'singleTab' || tab === 'complexTab';
  useFreshBonuses();
  return (
    <>
      {!isUnknown && <DepositValidationWidget />}
      <div className={styles.scroller}>
        <div>
          <ul className={styles.list}>{hasSingles ? <Singles /> : <EventSelectionsList />}</ul>
          {!isUnknown && <ClearCouponButtonWidget />}
          {!isUnknown && <NotificationsParameterSwitcher />}
          {!isUnknown && <Desk />}
          {!isUnknown && <FakeEventsWidget />}
          {!isUnknown && <CouponFormParametersView />}
        </div>
      </div>
      {isUnknown ? (
        <BetOnItsWay />
      ) : (
        (foot ?? <PlaceBetButtonWidget>{hasBooking && <BookingPlaceBetButtonWidget />}</PlaceBetButtonWidget>)
      )}
    </>
  );
}

/**
 * One entry per single bet, then the sample selections, which are read from the coupon and get a
 * row without a stake.
 */
function Singles() {
  const bets = useProvider(StakesProvider, (own) => own.bets);
  const selections = useProvider(CouponProvider, ({ selectedEvents }) => selectedEvents);
  // `following` counts singles alone: of 15, the first has 14 after it and starts empty, the last
  // has 0. Adding a single shifts that number for those before it, so they are drawn once more. At
  // a key press the memo of `Single` helps only if untouched bets keep their object identity.
  const singles = bets.filter(({ betType }) => betType === BetTypeEnum.single);
  return (
    <>
      {singles.map((bet, index) => (
        <Single
          key={bet.slot}
          bet={bet}
          canCopy={singles.length > 1}
          following={singles.length - 1 - index}
        />
      ))}
      {selections.filter(isSample).map((sample) => (
        <SlipItem key={selectionKey(sample)} id={sample.eventId}>
          <SelectionRow selection={sample} />
        </SlipItem>
      ))}
    </>
  );
}

/** Memoised: at a key press all singles but one stay as they are, and there can be a hundred. */
const Single = memo(({ bet, canCopy, following }: SingleBetItemWidgetProps & { following: number }) => (
  <SlipItem id={bet.selections[0]?.eventId} following={following}>
    <SingleBetItemWidget bet={bet} canCopy={canCopy} />
  </SlipItem>
));

/** The bets that hold several selections. */
function Desk() {
  const bets = useProvider(StakesProvider, (own) => own.bets);
  // The counterpart of the filter in `Singles`. With no combined bet the result is an empty array,
  // and nothing is drawn.
  const combined = bets.filter(({ betType }) => betType !== BetTypeEnum.single);
  // With two or more, each bet is told that it stands among others and holds back its figures
  // until it has a stake.
  return combined.map((bet) => (
    <section key={bet.slot} className={styles.desk}>
      <BetParametersWidget bet={bet} isAmongOthers={combined.length > 1} />
    </section>
  ));
}
