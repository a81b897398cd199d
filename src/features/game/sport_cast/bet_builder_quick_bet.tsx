import { useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { formatAmount } from '@/components/fields/bet_input_field_widget';
import { CustomTextField } from '@/components/fields/custom_text_field';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { PartnerConfig } from '@/core/config/partner_config';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { addCurrencySymbol } from '@/core/session/session_currency';
import { CurrencySymbolWidget } from '@/navigation/app_bar/currency_symbol_widget';
import { MainNavigator } from '@/navigation/main_navigator';
import { toMoney } from '@/values/money';
import styles from './bet_builder_quick_bet.module.css';
import type { BetBuilderBetSlipModel } from './sport_cast_slip';

interface BetBuilderQuickBetProps {
  slip: BetBuilderBetSlipModel;
  eventName: string;
  onClose: () => void;
}

/** The stake of what was put together on the bet builder's page. */
export function BetBuilderQuickBet({ slip, eventName, onClose }: BetBuilderQuickBetProps) {
  const tr = useTr();
  const balance = useProvider(UserProvider, ({ userModel }) => userModel.balance);
  const [text, setText] = useState('');
  const stake = Number(text) || 0;
  const least = PartnerConfig.minBetStakes;
  const isEnough = stake > 0 && stake >= least;
  const minSum = addCurrencySymbol(toMoney(least));

  /** Sent once: an answer that is lost says nothing of the bet. */
  const place = async () => {
    const answer = await askOrbel(OrbelSocket, {
      command: 'sport_cast_create_bet',
      params: { betslip_uid: slip.betslipUid, amount: stake },
      rid: 'SPORT_CAST_CREATE_BET',
    });
    onClose();
    if (answer.madeUp === 'noAnswer') return MainNavigator.showAlert(tr('GAME_VIEW.FORECAST_UNKNOWN'));
    if (answer.error) {
      return MainNavigator.showAlert(tr('BET_BUILDER.BET_ERROR.TITLE'), {
        style: 'destructive',
        subTitle: answer.errorText,
      });
    }
    return MainNavigator.showAlert(tr('BET_BUILDER.BET_SUCCESS.TITLE'), {
      style: 'constructive',
      alertSystemActionsPosition: 'vertical',
      confirmButton: { title: tr('BET_BUILDER.BET_ACTION.CONTINUE_WITH_BET_BUILDER'), style: 'ok' },
      otherButtons: [
        {
          title: tr('BET_BUILDER.BET_ACTION.GO_TO_EVENT'),
          style: 'ok',
          onTap: () => MainNavigator.maybePop(),
        },
      ],
    });
  };
  return (
    <div className={styles.bet}>
      <div className={styles.line}>
        <Text style="bodyS14" maxLines={1} dir="auto">
          {eventName}
        </Text>
        <Text style="bodyS15">
          <Figures>{slip.price}</Figures>
        </Text>
        <BlinkWell isSmall className={styles.cancel} onTap={onClose}>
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
      <CustomTextField
        value={text}
        onChanged={setText}
        label={tr('BET_BUILDER.BET_CARD.BET')}
        isLabelHidden
        hint={tr('BET_BUILDER.QUICK_BET.AMOUNT_MIN', { sum: minSum, currency: '' })}
        format={formatAmount}
        inputMode="decimal"
        maxLength={15}
        isValid={isEnough || stake <= 0}
        errorText={tr('COUPON.VALIDATION.MIN_BET_ERROR', { minSum, currency: '' })}
        prefix={<CurrencySymbolWidget />}
      />
      <NorvoButton
        isWide
        style="secondary"
        text={tr('BET_BUILDER.QUICK_BET.PLACE_A_BET')}
        isEnabled={isEnough && stake <= balance}
        onTap={place}
      />
    </div>
  );
}
