/*
 * Shows the slip that a player has put together, with its price, its taxes and a field for the
 * stake, and sends it as a bet. The parent owns the text of the stake: what is typed leaves
 * through onStake and comes back as a prop, and the number, the limits, the tax lines and the
 * state of the button are worked out from it on each render. Placing is left to placeSportCastBet,
 * which tells the player the outcome itself, so that only closing remains to be done here. A guest
 * gets a way to the login in place of the button that places the bet.
 */
import { useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { BetInputFieldWidget } from '@/components/fields/bet_input_field_widget';
import { QuickAmountsDock } from '@/components/fields/quick_amounts_dock';
import { useOddText } from '@/components/odds/odd_text';
import { Figures } from '@/components/text/figures';
import { Money } from '@/components/text/money';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { PartnerConfig } from '@/core/config/partner_config';
import { moneyText } from '@/core/session/session_currency';
import { DepositNoticeFor } from '@/features/coupon/shared/deposit_notice';
import { MainNavigator } from '@/navigation/main_navigator';
import styles from './bet_builder_quick_bet.module.css';
import { placeSportCastBet } from './place_sport_cast_bet';
import { quickBetTaxes } from './quick_bet_taxes';
import type { BetBuilderBetSlipModel } from './sport_cast_slip';

interface BetBuilderQuickBetProps {
  slip: BetBuilderBetSlipModel;
  /**
   * Goes into the tax figures, because a partner's tax can be limited to certain sports.
   */
  sportId: number;
  eventName: string;
  /** As it is typed. */
  stake: string;
  onStake: (text: string) => void;
  onClose: () => void;
}

/** The stake of what was put together on the bet builder's page. */
export function BetBuilderQuickBet({
  slip,
  sportId,
  eventName,
  stake: text,
  onStake,
  onClose,
}: BetBuilderQuickBetProps) {
  const tr = useTr();
  // Decides between the two buttons at the bottom; the stake can be typed and the taxes read
  // without a login.
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  const balance = useProvider(UserProvider, ({ userModel }) => userModel.mainBalance);
  // What was typed for the last wallet would be another sum in the new one.
  const isSwitching = useProvider(UserProvider, ({ isSwitchingSession }) => isSwitchingSession);
  // Makes the button show that it is loading, but only while canPlace holds: a stake that is too
  // low leaves it plainly disabled.
  const isWakingUp = useProvider(AppStateProvider, (app) => app.isWakingUp);
  // Serves the deposit notice alone, which is hidden while this is true.
  const [isPlacing, setPlacing] = useState(false);
  // A hook has to run on each render, so the text is made even where the slip brings its own
  // priceText, which then goes first.
  const odds = useOddText(slip.decimalPrice, true);
  // Number('') is 0 and Number('abc') is NaN, which the fallback turns into 0 too. From here on
  // the stake can be compared and taxed without a check for NaN.
  const stake = Number(text) || 0;
  const least = PartnerConfig.minBetStakes;
  // The first condition matters where the minimum is 0: an empty field gives 0 >= 0 and would
  // otherwise count as enough.
  const isEnough = stake > 0 && stake >= least;
  // With a minimum of 1 and a balance of 20, a stake of 5 can be placed, while 0.5 and 25 can't.
  // The whole balance may be staked, as 20 <= 20 holds.
  const canPlace = isEnough && stake <= balance && !isSwitching;
  const minSum = moneyText(least);
  // The flag goes up before the request and comes down after the answer. With a balance of 20 and
  // a stake of 15, the balance can drop to 5 in between, and the notice would measure 15 against
  // 5.
  const place = async () => {
    setPlacing(true);
    // False covers a refused bet and one whose outcome is unclear. The slip then stays open with
    // its stake.
    if (await placeSportCastBet(slip.betslipUid, stake)) onClose();
    setPlacing(false);
  };
  return (
    <QuickAmountsDock className={styles.bet}>
      {/* The stake of a bet that has been sent leaves the balance before there is an answer. */}
      {!isPlacing && <DepositNoticeFor amount={stake} />}
      <div className={styles.line}>
        <Text style="bodyS14" maxLines={2} dir="auto">
          {eventName}
        </Text>
        <Text style="bodyS15">
          <Figures>{slip.priceText || odds}</Figures>
        </Text>
        <BlinkWell isSmall className={styles.cancel} data-act="cancel bet builder" onTap={onClose}>
          <Text style="bodyR14">{tr('BET_BUILDER.QUICK_BET.CANCEL_BUTTON')}</Text>
        </BlinkWell>
      </div>
      <ul className={styles.selection}>
        {slip.selection.map((line) => (
          <Text key={line} as="li" style="bodyR12_16" color="textSoft" dir="auto">
            {line}
          </Text>
        ))}
      </ul>
      <dl className={styles.taxes}>
        {quickBetTaxes(stake, slip.decimalPrice, sportId).map(({ key, percent = '', amount }) => (
          <div key={key} className={styles.line}>
            <Text as="dt" style="bodyR12_16" color="textSoft">
              {tr(key, { percent })}
            </Text>
            <Text as="dd" style="bodyS12_16">
              <Money amount={amount} />
            </Text>
          </div>
        ))}
      </dl>
      <BetInputFieldWidget
        value={text}
        onChanged={onStake}
        label={tr('BET_BUILDER.BET_CARD.BET')}
        hint={
          least > 0
            ? tr('BET_BUILDER.QUICK_BET.AMOUNT_MIN', { sum: minSum, currency: '' })
            : tr('BET_BUILDER.BET_CARD.BET')
        }
        errorText={
          isEnough || stake <= 0 ? '' : tr('COUPON.VALIDATION.MIN_BET_ERROR', { minSum, currency: '' })
        }
      />
      {isLoggedIn ? (
        <NorvoButton
          isWide
          withWait
          style="secondary"
          text={tr('BET_BUILDER.QUICK_BET.PLACE_A_BET')}
          isEnabled={canPlace}
          isLoading={canPlace && isWakingUp}
          onTap={place}
        />
      ) : (
        <NorvoButton
          isWide
          text={tr('COUPON.COUPON_CARD.LOGIN')}
          onTap={() => MainNavigator.push('LoginPage')}
        />
      )}
    </QuickAmountsDock>
  );
}
