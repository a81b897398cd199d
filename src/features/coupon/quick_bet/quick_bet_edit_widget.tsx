/*
 * Lets the player set the stake of quick bets and whether they draw on the main balance alone.
 * Both values start from what `CouponProvider` holds and live in local state until they are saved,
 * so leaving by the cancel button changes nothing. While the player types, the stake is checked
 * against the balance that a quick bet could draw on; the verdict decides on the error text, the
 * deposit notice and the save button.
 */
import { useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { BetInputFieldWidget } from '@/components/fields/bet_input_field_widget';
import { QuickAmountsDock } from '@/components/fields/quick_amounts_dock';
import { useSumText } from '@/components/fields/use_sum_text';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { PartnerConfig } from '@/core/config/partner_config';
import { MainNavigator } from '@/navigation/main_navigator';
import { useClose } from '@/navigation/route_context';
import { numberOf } from '../domain/bet_draft';
import { isAccountAwaited } from '../domain/betting_parameters';
import { stakeHint } from '../domain/stake_hint';
import { checkStake, LOW_BALANCE } from '../domain/stake_rules';
import { verdictText } from '../domain/verdict';
import { CouponProvider } from '../shared/coupon_provider';
import { DepositNotice } from '../shared/deposit_notice';
import { BetSwitcherParameterWidget } from '../stakes/bet_switchers';
import { BettingAccount } from '../stakes/betting_account';
import { quickBetBalance } from './place_quick_bet';
import styles from './quick_bet_edit_widget.module.css';

/** The stake of quick bets, and where it comes from. Without a stake that was saved, quick bet stays off. */
export function QuickBetEditWidget() {
  const tr = useTr();
  const close = useClose();
  const coupon = useProviderItself(CouponProvider);
  const parameters = useProvider(BettingAccount, (own) => own.parameters);
  // The saved stake just fills the field when the sheet opens. It stays empty where quick bet is
  // off.
  const [stake, setStake] = useSumText(coupon.quickBet ? CurrenciesConfig.toPaid(coupon.quickBet.stake) : '');
  const [isMainBalanceOnly, setMainBalanceOnly] = useState(coupon.quickBet?.isMainBalanceOnly ?? false);
  // The first condition matters where the minimum is 0: a bonus of 0 would pass the second one.
  // With a minimum of 5, a bonus of 4 shows no switch and one of 5 does. This decides just whether
  // the switch is shown: a choice saved earlier still holds while it is hidden.
  const hasBonus = parameters.sportBonus > 0 && parameters.sportBonus >= PartnerConfig.minBetStakes;
  // The same function that `placeQuickBet` asks, so a stake accepted here is measured in the same
  // way later. With a balance of 4 and a bonus of 10 it gives 4 for the main balance alone, and 10
  // otherwise.
  const balance = quickBetBalance(parameters, { isMainBalanceOnly });
  // An empty field gets no verdict, and so no error before anything is typed; the save button
  // checks for it separately. `LOW_BALANCE` blocks saving like other verdicts, but shows as the
  // deposit notice and not as a text at the field.
  const verdict = stake ? checkStake(stake, { balance }) : null;

  const save = () => {
    // Relies on the button for its checks: that is enabled just for a stake without a verdict,
    // once the account is no longer awaited.
    coupon.setQuickBet({ stake: numberOf(stake), isMainBalanceOnly });
    close();
    const text = (name: string) => tr(`COUPON.QUICK_BET_SETTING_SHEET.SET_ALERT.${name}`);
    void MainNavigator.showAlert(text('TITLE'), { subTitle: text('SUB_TITLE') });
  };
  return (
    <QuickAmountsDock>
      <header className={styles.header}>
        <BlinkWell isSmall className={styles.cancel} onTap={() => close()}>
          <Text style="bodyR14">{tr('COUPON.QUICK_BET_SETTING_SHEET.CANCEL_BUTTON')}</Text>
        </BlinkWell>
        <Text as="h2" style="headingS16">
          {tr('COUPON.QUICK_BET2.CHECKBOX_TITLE')}
        </Text>
        <span />
      </header>
      {parameters.isAccountKnown && (balance <= 0 || verdict === LOW_BALANCE) && <DepositNotice />}
      <div className={styles.content}>
        {hasBonus && (
          <BetSwitcherParameterWidget
            type="targetBalanceSwitcher"
            value={isMainBalanceOnly}
            onChanged={setMainBalanceOnly}
          />
        )}
        <BetInputFieldWidget
          autoFocus
          isLabelShown
          label={stakeHint(tr, PartnerConfig.minBetStakes)}
          value={stake}
          onChanged={setStake}
          room={() => (parameters.isAccountKnown ? balance : null)}
          errorText={verdict && verdict !== LOW_BALANCE ? verdictText(tr, verdict) : ''}
        />
        <NorvoButton
          isWide
          style="secondary"
          className={styles.save}
          text={tr('COUPON.QUICK_BET_SETTING_SHEET.SAVE_BUTTON')}
          isEnabled={stake !== '' && !verdict && !isAccountAwaited(parameters)}
          onTap={save}
        />
      </div>
    </QuickAmountsDock>
  );
}
