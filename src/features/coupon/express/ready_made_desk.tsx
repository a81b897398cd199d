/*
 * Shows one ready-made bet with its figures, stake and button, and passes a tap on to the login
 * page or to `place` of the list that holds the bet. What is drawn follows from the bet itself,
 * from the state of its placement, looked up by slot, and from the shared betting parameters.
 * While the state is "unknown", the stake field and the button give way to the amount at stake and
 * a notice. `place` checks validity, old prices and a running placement again, so the button's
 * look isn't what prevents a second bet.
 */
import type { ReactNode } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { FindingOut } from '@/components/common/finding_out';
import { LateAnswer } from '@/components/common/late_answer';
import { useNotifier, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import { getBetParameters } from '../domain/bet_figures';
import { type BetItemModel, hasOldPrice } from '../domain/bet_item';
import { isAccountAwaited } from '../domain/betting_parameters';
import { LOW_BALANCE } from '../domain/stake_rules';
import { useSettledBets } from '../placing/use_settled_bets';
import { DepositNotice } from '../shared/deposit_notice';
import { BetFiguresList } from '../stakes/bet_figures_list';
import { StakeField } from '../stakes/stake_field';
import { StakeKeptNote } from '../stakes/stake_kept_note';
import { StakesProvider } from '../stakes/stakes_provider';
import type { ReadyMadeBets } from './ready_made_bets';
import styles from './ready_made_desk.module.css';

interface ReadyMadeDeskProps {
  bets: ReadyMadeBets;
  bet: BetItemModel;
  /** What can be turned on for the bet. */
  children?: ReactNode;
}

/** What a ready-made bet wins, its stake, and the button that places it. */
export function ReadyMadeDesk({ bets, bet, children }: ReadyMadeDeskProps) {
  const tr = useTr();
  const parameters = useProvider(StakesProvider, (stakes) => stakes.parameters);
  const state = useNotifier(bets, (own) => own.stateOf(bet.slot));
  const isWakingUp = useProvider(AppStateProvider, (app) => app.isWakingUp);
  const { isLoggedIn } = parameters;
  // `place` returns without a word when a price is old, so the button shows that it is loading
  // until the price has been renewed. A guest never waits here, except for the account.
  const isToWait = isAccountAwaited(parameters) || (isLoggedIn && (isWakingUp || hasOldPrice(bet)));
  const { totalAmount } = bet.calculation;
  const action = isLoggedIn ? (bet.needsConsent ? 'ACCEPT_CHANGES' : 'PLACE_A_BET') : 'LOGIN';
  const text = tr(`COUPON.COUPON_CARD.${action}`);
  // For a guest the list of bets is empty and the tap ends at the login page: `place` is reached
  // only when logged in.
  const tap = useSettledBets(text, isLoggedIn ? [bet] : [], () => {
    if (!isLoggedIn) return MainNavigator.push('LoginPage');
    // An open keyboard would cover the message that comes next.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    return bets.place(bet);
  });

  const figures = getBetParameters(bet, parameters);
  // This return has to stay below the hooks: React needs the same hooks at each render, and the
  // state can become "unknown" between two of them.
  if (state === 'unknown') {
    return (
      <>
        <BetFiguresList figures={[{ key: 'COUPON.BET_CARD.BET', amount: totalAmount }, ...figures]} />
        <FindingOut title={tr('COUPON.PLACING.UNKNOWN_TITLE')} text={tr('COUPON.PLACING.UNKNOWN')} />
      </>
    );
  }
  return (
    <>
      <BetFiguresList figures={figures} />
      <StakeKeptNote bet={bet} />
      {children}
      <div className={styles.stake}>
        <StakeField bet={bet} />
      </div>
      {bet.stakeVerdict === LOW_BALANCE && state === null && (
        <div className={styles.notice}>
          <DepositNotice />
        </div>
      )}
      <NorvoButton
        isWide
        // For a guest the buttons of all cards are enabled: in the strong colour, every one would stand out.
        style={isLoggedIn ? 'secondary' : 'tinted'}
        className={styles.place}
        text={text}
        isEnabled={!isLoggedIn || bet.isValid}
        isLoading={state === 'sent' || (bet.isValid && isToWait)}
        data-act={`place ${bet.slot}`}
        onTap={tap}
      />
      <LateAnswer isWaiting={state === 'sent'} />
    </>
  );
}
