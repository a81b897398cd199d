/*
 * Shows what a bet would pay now and lets the player take it, whole or in part. The offer comes
 * live from `CashOutFeed`, the state of a running cash-out from `CashOutProvider`, and the bet
 * itself from the history by its id. A tap goes through `takeOrAsk` and `takeOffer` to `cashOut`,
 * which holds the price still, waits for the outcome, then closes the sheet or frees it for
 * another try, and leaves the news to `sayCashOut`. If the bet ends in another way or the wallet
 * changes, `useEnd` closes the sheet instead.
 */
import { useState } from 'react';
import { CashOutFeed } from '@/bets/cash_out/cash_out_feed';
import { CashOutProvider } from '@/bets/cash_out/cash_out_provider';
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { CustomAnimatedClipRect } from '@/components/animations/custom_animated_clip_rect';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { DividerWidget } from '@/components/common/divider_widget';
import { FindingOut } from '@/components/common/finding_out';
import { LateAnswer } from '@/components/common/late_answer';
import { CustomTextField } from '@/components/fields/custom_text_field';
import { moneyInput } from '@/components/fields/formats';
import { useAboveKeyboard } from '@/components/fields/use_above_keyboard';
import { Money } from '@/components/text/money';
import { Text } from '@/components/text/text';
import { useNotifier, useProvider } from '@/components/use_provider';
import { useSettled } from '@/components/use_settled';
import { useTr } from '@/components/use_tr';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { leftToRight } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { SettingsProvider } from '@/core/preferences/settings_provider';
import { moneyText } from '@/core/session/session_currency';
import { SessionUserData } from '@/core/session/session_user_data';
import { CurrencySymbolWidget } from '@/navigation/app_bar/currency_symbol_widget';
import { MainNavigator } from '@/navigation/main_navigator';
import { useBackGuard, useClose } from '@/navigation/route_context';
import { takeOrAsk } from '@/navigation/take_or_ask';
import { typeLabel } from '../domain/bet_figures';
import type { BetHistoryProvider } from '../domain/bet_history_provider';
import { betName } from '../domain/bet_name';
import { amountOf, isOfferAccepted, minUnit, partProblem } from '../domain/cash_out_amounts';
import { MyBetsRules } from '../settings';
import { CashOutChanges } from './cash_out_changes';
import { CashOutRadioItem } from './cash_out_radio_item';
import styles from './cash_out_sheet.module.css';
import { sayCashOut } from './say_cash_out';
import { useEnd } from './use_end';

/**
 * `useEnd` takes the same two, for the sheet as well as for the page above it. `bet` is the record
 * as it was on opening; `useEnd` compares it with the one in `history` to tell what was paid
 * since.
 */
export interface CashOutSheetProps {
  bet: BetHistoryModel;
  /** Has the bet as it is by now: it may be settled, or cashed out elsewhere. */
  history: BetHistoryProvider;
}

/** Cashes out a bet, whole or in part, at an offer that moves. */
export function CashOutSheet({ bet: chosen, history }: CashOutSheetProps) {
  const tr = useTr();
  // Falls back to the record given on opening when the history has none by this id, so the sheet
  // has a bet to show while it closes.
  const bet = useNotifier(history, ({ betById }) => betById(chosen.id) ?? chosen);
  const close = useClose();
  const provider = locator.get(CashOutProvider);
  const feed = locator.get(CashOutFeed);
  const current = useNotifier(feed, () => feed.offerOf(bet));
  // Kept by the provider under the bet's id, not by the sheet: a sheet opened anew during a
  // cash-out finds it still running.
  const state = useNotifier(provider, ({ stateOf }) => stateOf(chosen.id));
  /** The offer that the player has taken. It stands there until the sheet is gone: by then the bet has none. */
  const [ordered, setOrdered] = useState<number | null>(null);
  // A taken offer hides the live one. With 95 taken, the sheet goes on showing 95 while the feed
  // moves to 90 or has nothing left.
  const offer = ordered ?? current;
  // What the live offer is measured against. With 95 seen and 90 offered, the radio item shows a
  // fall from 95 to 90; as long as both are equal it shows the plain sum.
  const [seen, setSeen] = useState(offer);
  const [isPartial, setPartial] = useState(false);
  const [text, setText] = useState('');
  // Both are needed: `state` also covers a cash-out that this sheet didn't start, and `ordered`
  // lasts until `cashOut` has dealt with the outcome, whatever the provider says by then.
  const isBusy = state !== null || ordered !== null;
  // Null also when there is no offer to measure the part against, so the button has to check the
  // offer for itself.
  const problem = isPartial && offer !== null ? partProblem(text, offer) : null;
  const canPartial = MyBetsRules.partialCashoutOffOn;
  const isWakingUp = useProvider(AppStateProvider, (app) => app.isWakingUp);
  const { cashoutChangesCode: mode } = useProvider(SettingsProvider, ({ settings }) => settings);
  // While it isn't known what became of the cash-out, the player can leave the sheet: it goes on being looked up.
  useBackGuard(() => state !== 'sent');
  // While busy, `cashOut` closes the sheet and tells the outcome. Without `isBusy` the player
  // could hear of the same end twice.
  useEnd({ bet: chosen, history }, isBusy);

  // Runs with the values of the render it was made in: `offer`, `text` and `mode` stay the same
  // after the wait, however the feed has moved meanwhile.
  const cashOut = async () => {
    if (offer === null) return;
    // Null stands for the whole bet.
    const partialAmount = isPartial ? amountOf(text) : null;
    const place = isPartial ? 'bottom_sheet_input' : 'bottom_sheet_full';
    // Read before the wait: another tab may change the wallet meanwhile, and the sum belongs to
    // this one.
    const { currency } = SessionUserData;
    MainAnalytic.cashoutClick(currency, place, partialAmount ?? offer);
    // Comes before the first wait, so that the price stops moving and the controls are held from
    // the moment of the order.
    setOrdered(offer);
    // 0: "Always ask me". Who takes any change has still read this amount, and not one from before a lost connection.
    const order = { price: offer, partialAmount, mode: feed.isOld ? 0 : mode };
    const outcome = await provider.cashOut(bet, order);
    // An offer that is refused may never have been taken back by the feed. The bet's record is being read anew.
    if (outcome.result === 'refused' && feed.offerOf(bet) === offer) feed.forget(bet.id);
    // The player has agreed to this price. If 95 was refused and the feed now says 90, the sheet
    // shows the move from 95 to 90.
    setSeen(offer);
    // A cash-out that wasn't done leaves the sheet open for another try, unless the bet has been
    // settled.
    const isOver = outcome.result === 'notDone' && outcome.isSettled;
    // `ordered` is kept on closing, so that the figure doesn't change while the sheet leaves.
    // After the other outcomes it is cleared, and the live offer shows again.
    if (isOver || ['done', 'soldBefore', 'replaced', 'unclear'].includes(outcome.result)) close();
    else setOrdered(null);
    // `RuleSales` tells what a rule has sold.
    if (outcome.result !== 'soldBefore' || !chosen.autoCashOutAmount) sayCashOut(outcome, currency);
  };
  // The check gets the offer from before a change, along with the one on show. A tap right after a
  // change that the player's mode doesn't accept sends no order.
  const takeOffer = useSettled(offer, cashOut, (before) => isOfferAccepted(mode, before, offer));
  // Live offers fall every other moment: who hears nothing believes that the bet is being cashed out.
  const tap = () =>
    takeOrAsk(takeOffer, tr('ORBEL_ERRORS.AMOUNT_CHANGED'), tr('COUPON.CASH_OUT.CASH_OUT_ERROR_TITLE'));

  return (
    <div {...useAboveKeyboard()} className={styles.sheet}>
      <div className={styles.bar}>
        <BlinkWell className={styles.link} isEnabled={state !== 'sent'} onTap={() => close()}>
          <Text style="bodyR14">{tr('COUPON.CASH_OUT.CANCEL_BUTTON')}</Text>
        </BlinkWell>
        <BlinkWell
          className={styles.link}
          isEnabled={!isBusy}
          onTap={async () => {
            // `NewRule` closes with `true` once its rule is set, and the sheet then goes too. A
            // page that is merely left gives nothing, and the sheet stays.
            if (await MainNavigator.push('AutoCashoutScreen', { bet, history })) close();
          }}
        >
          <Text style="bodyR14">{tr('AUTO_CASHOUT.AUTO_CASHOUT')}</Text>
        </BlinkWell>
      </div>
      <DividerWidget />
      <div className={styles.bet}>
        <Text as="p" style="bodyS14_16" maxLines={5}>
          {betName(bet, tr)}
        </Text>
        <Text as="p" style="bodyR13_16" color="textSoft">
          {typeLabel(bet, tr)}, <Money amount={bet.amount} />
        </Text>
      </div>
      {offer === null ? (
        !isBusy && (
          <Text as="p" style="bodyR14_20" color="textSoft" className={styles.gone} role="status">
            {tr('CASH_OUT.NO_OFFER')}
          </Text>
        )
      ) : (
        <div role="radiogroup" aria-label={tr('COUPON.CASH_OUT.CASH_OUT')}>
          <CashOutRadioItem
            label={tr('COUPON.CASH_OUT.FULL_CASH_OUT')}
            isSelected={!isPartial}
            offer={offer}
            seen={seen}
            onTap={isBusy ? undefined : () => setPartial(false)}
          />
          {canPartial && (
            <CashOutRadioItem
              label={tr('COUPON.CASH_OUT.PARTIAL_CASH_OUT')}
              isSelected={isPartial}
              onTap={isBusy ? undefined : () => setPartial(true)}
            />
          )}
        </div>
      )}
      {/* Stays open while betting is paused: the phone's keyboard would close. */}
      <CustomAnimatedClipRect isOpen={isPartial}>
        {isPartial && (
          <div className={styles.field}>
            <CustomTextField
              autoFocus
              value={text}
              onChanged={setText}
              label={tr('COUPON.CASH_OUT.AMOUNT_HINT')}
              isLabelHidden
              hint={tr('COUPON.CASH_OUT.AMOUNT_HINT')}
              {...moneyInput}
              isValid={problem !== 'tooLittle' && problem !== 'tooMuch'}
              errorText={
                problem === 'tooMuch'
                  ? `${tr('AUTO_CASHOUT.MAX_AMOUNT')}: ${leftToRight(moneyText(offer ?? 0))}`
                  : tr('COUPON.CASH_OUT.MIN_AMOUNT_ERROR_HINT', {
                      amount: CurrenciesConfig.toPaid(minUnit()),
                    })
              }
              prefix={<CurrencySymbolWidget />}
              suffix={<span className={styles.side} />}
            />
          </div>
        )}
      </CustomAnimatedClipRect>
      {state === 'unknown' ? (
        <FindingOut title={tr('CASH_OUT.FINDING_OUT')} text={tr('CASH_OUT.UNKNOWN')} />
      ) : (
        <NorvoButton
          isWide
          style="secondary"
          className={styles.button}
          text={tr('COUPON.CASH_OUT.CASH_OUT')}
          isEnabled={isBusy || (offer !== null && problem === null)}
          isLoading={isBusy || (isWakingUp && offer !== null)}
          data-act={`cash out ${chosen.id}`}
          onTap={tap}
        />
      )}
      <LateAnswer isWaiting={state === 'sent'} />
      <CashOutChanges />
    </div>
  );
}
