import { type ReactNode, useRef } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { LateAnswer } from '@/components/common/late_answer';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import { hasOldPrice } from '../domain/bet_item';
import { type Bets, checkBalances } from '../domain/bets_list';
import { isAccountAwaited } from '../domain/betting_parameters';
import type { EditBetModel } from '../domain/edit_bet';
import { brokenKey, type Selections } from '../domain/selection_list';
import { needsFakeEvents } from '../fake_events/fake_events_widget';
import { CouponProvider } from '../shared/coupon_provider';
import { cancelBetEditing } from '../shared/edit_bet_actions';
import { StakesProvider } from '../stakes/stakes_provider';
import { BetsTotal } from './bets_total';
import styles from './place_bet_button_widget.module.css';
import { PlacingProblem } from './placing_problem';
import { PlacingProvider } from './placing_provider';
import { useSettledBets } from './use_settled_bets';

/** An edited bet must differ from the placed one: by its selections, or by its stake. */
function isEdited({ eventIds, oldBetAmount }: EditBetModel, bets: Bets, selections: Selections): boolean {
  if (oldBetAmount <= 0) return false;
  const isSame =
    eventIds.length === selections.length && selections.every(({ eventId }) => eventIds.includes(eventId));
  return !isSame || bets.some(({ calculation }) => calculation.totalAmount > 0);
}

/** What the tap does next. */
function nameAction(isLoggedIn: boolean, isEditing: boolean, needsConsent: boolean): string {
  if (!isLoggedIn) return 'LOGIN';
  if (isEditing) return needsConsent ? 'ACCEPT_AND_SAVE' : 'SAVE_A_BET';
  return needsConsent ? 'ACCEPT_CHANGES' : 'PLACE_A_BET';
}

/**
 * The button for the one thing to do next, which it names: log in, accept the new odds, or place the bet.
 * `children`: the way to a booking.
 */
export function PlaceBetButtonWidget({ children }: { children?: ReactNode }) {
  const tr = useTr();
  const placing = useProvider(PlacingProvider);
  const stakes = useProvider(StakesProvider);
  const coupon = useProvider(CouponProvider);
  const isWakingUp = useProvider(AppStateProvider, (app) => app.isWakingUp);
  const { bets, parameters } = stakes;
  const { editBet, selectedEvents } = coupon;
  const valid = bets.filter(({ isValid }) => isValid);
  const needsConsent = valid.some((bet) => bet.needsConsent);

  const text = tr(`COUPON.COUPON_CARD.${nameAction(parameters.isLoggedIn, editBet !== null, needsConsent)}`);
  // A guest only logs in by this tap, and agrees to nothing yet.
  const act = () => {
    // An open keyboard would cover the message that comes next.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    return parameters.isLoggedIn ? placing.initiatePlaceBet(bets) : MainNavigator.push('LoginPage');
  };
  const tap = useSettledBets(text, parameters.isLoggedIn ? bets : [], act, coupon.lostCount);

  const arePricesAwaited = isWakingUp || valid.some(hasOldPrice);
  const isToWait = isAccountAwaited(parameters) || (parameters.isLoggedIn && arePricesAwaited);
  const canPlace =
    valid.length > 0 &&
    !checkBalances(bets, parameters) &&
    !needsFakeEvents(selectedEvents) &&
    (!editBet || isEdited(editBet, bets, selectedEvents));
  const stopped = selectedEvents.find(({ broken }) => broken && !valid.length);
  const wasStopped = useRef(false);
  wasStopped.current = stopped !== undefined || (wasStopped.current && canPlace);
  return (
    <div className={styles.place}>
      <BetsTotal bets={bets} />
      {/* Said once, and not for each price that moves: the button has become another. */}
      <p role="status" className={styles.said}>
        {needsConsent
          ? tr('COUPON.PLACING.ODDS_MOVED')
          : stopped
            ? // Why a bet on several selections can't be placed is said above its stake.
              selectedEvents.length === 1 && tr(brokenKey(stopped))
            : wasStopped.current && text}
      </p>
      <PlacingProblem />
      <div className={styles.buttons}>
        {editBet && (
          <NorvoButton
            style="quiet"
            isEnabled={!coupon.locked.size}
            text={tr('COUPON.COUPON_CARD.CANCEL_BET_EDITING')}
            data-act="cancel editing"
            onTap={cancelBetEditing}
          />
        )}
        {children}
        <NorvoButton
          style="secondary"
          isWide
          className={styles.main}
          text={text}
          isEnabled={!parameters.isLoggedIn || canPlace || placing.isBusy}
          isLoading={placing.isBusy || (canPlace && isToWait)}
          data-act="place bet"
          onTap={tap}
        />
      </div>
      <LateAnswer isWaiting={placing.isBusy} />
    </div>
  );
}
