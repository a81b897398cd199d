import { type ReactNode, useRef } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { LateAnswer } from '@/components/common/late_answer';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import { hasOldPrice } from '../domain/bet_item';
import { type Bets, checkBalances, needsDeposit } from '../domain/bets_list';
import { isAccountAwaited } from '../domain/betting_parameters';
import type { EditBetModel } from '../domain/edit_bet';
import { brokenKey, type Selections } from '../domain/selection_list';
import { needsFakeEvents } from '../fake_events/fake_events_widget';
import { CouponProvider } from '../shared/coupon_provider';
import { cancelBetEditing } from '../shared/edit_bet_actions';
import { StakesProvider } from '../stakes/stakes_provider';
import { BetsTotal } from './bets_total';
import styles from './place_bet_button_widget.module.css';
import { PlacingProvider } from './placing_provider';
import { useProblemReader } from './use_problem_reader';
import { useSettledBets } from './use_settled_bets';

/** An edited bet must differ from the placed one: by its selections, or by its stake. */
function isEdited({ eventIds, oldBetAmount }: EditBetModel, bets: Bets, selections: Selections): boolean {
  if (oldBetAmount <= 0) return false;
  const isSame =
    eventIds.length === selections.length && selections.every(({ eventId }) => eventIds.includes(eventId));
  return !isSame || bets.some(({ calculation }) => calculation.totalAmount > 0);
}

/**
 * The button for the one thing to do next, which it names: log in, accept the new odds, or place the bet.
 * `children`: the way to a booking.
 */
export function PlaceBetButtonWidget({ children }: { children?: ReactNode }) {
  const tr = useTr();
  useProblemReader();
  const placing = useProvider(PlacingProvider);
  const stakes = useProvider(StakesProvider);
  const coupon = useProvider(CouponProvider);
  const isWakingUp = useProvider(AppStateProvider, (app) => app.isWakingUp);
  const { bets, parameters } = stakes;
  const { editBet, selectedEvents } = coupon;
  const valid = bets.filter(({ isValid }) => isValid);
  const needsConsent = valid.some((bet) => bet.needsConsent);

  const action = !parameters.isLoggedIn
    ? 'LOGIN'
    : needsConsent
      ? editBet
        ? 'ACCEPT_AND_SAVE'
        : 'ACCEPT_CHANGES'
      : editBet
        ? 'SAVE_A_BET'
        : 'PLACE_A_BET';
  const text = tr(`COUPON.COUPON_CARD.${action}`);
  // A guest only logs in by this tap, and agrees to nothing yet.
  const tap = useSettledBets(text, parameters.isLoggedIn ? bets : [], () => {
    // An open keyboard would cover the message that comes next.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    return parameters.isLoggedIn ? placing.initiatePlaceBet(bets) : MainNavigator.push('LoginPage');
  });

  const arePricesAwaited = isWakingUp || valid.some(hasOldPrice);
  const isToWait = isAccountAwaited(parameters) || (parameters.isLoggedIn && arePricesAwaited);
  const shortage = checkBalances(bets, parameters);
  const canPlace =
    valid.length > 0 &&
    !shortage &&
    !needsFakeEvents(selectedEvents) &&
    (!editBet || isEdited(editBet, bets, selectedEvents));
  const stopped = selectedEvents.find(({ broken }) => broken && !valid.length);
  const wasStopped = useRef(false);
  wasStopped.current = stopped !== undefined || (wasStopped.current && canPlace);
  // The notice above the selections says that there is too little money, and leads to a deposit.
  const isSaid = needsDeposit(bets, parameters);
  const isShort = shortage && !isSaid && placing.state === null;
  const problem = placing.problem || (isShort && tr(shortage.key)) || '';
  // The card of a bet builder without odds has a sign, but may be scrolled out of sight.
  const hint = selectedEvents.some(({ lacksOdds }) => lacksOdds)
    ? tr('COUPON.NO_ODDS_TOGETHER')
    : editBet && tr(editBet.oldBetAmount > 0 ? 'EDIT_BET_WARNING' : 'EDIT_BET_NOT_AVAILABLE');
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
      {(problem || hint) && (
        <div className={styles.problem} data-danger={problem !== ''} role={problem ? 'alert' : 'status'}>
          <Icon name="warning" size={16} />
          <Text style="bodyM12_16">{problem || hint}</Text>
        </div>
      )}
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
