/*
 * Shows a row of quick stakes that turns into a row of fields when the player taps edit, and back
 * into text once the changes are saved. The controller holds the saved amounts, while the texts
 * being typed live in local state and reach the controller only through a save in which each of
 * them passes the check. The outer component passes the currency as key, so a change of currency
 * mounts the inner one anew, with that state gone.
 */
import { useState } from 'react';
import {
  isQuickStake,
  NO_AMOUNT,
  PredefinedController,
  type PredefinedModel,
} from '@/bets/predefined_controller';
import { BlinkWell } from '@/components/buttons/blink_well';
import { BetInputFieldWidget } from '@/components/fields/bet_input_field_widget';
import { Icon } from '@/components/icons/icon';
import { Money } from '@/components/text/money';
import { Text } from '@/components/text/text';
import { useNotifier, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { partnerDocument } from '@/core/config/feature_settings';
import { PartnerConfig } from '@/core/config/partner_config';
import { arePartnerRulesKnown } from '@/core/config/partner_rules';
import { SessionUserData } from '@/core/session/session_user_data';
import { useUnsaved } from '@/navigation/use_unsaved';
import { spaceThousands } from '@/values/money';
import styles from './predefined_widget.module.css';

/** The three quick stakes: as buttons show them, or in fields to change them. */
export function PredefinedWidget() {
  // Half-typed stakes would be other sums in another currency: they are dropped.
  const currency = useNotifier(SessionUserData.currencyChanges, () => SessionUserData.currency);
  return <QuickStakes key={currency} />;
}

function QuickStakes() {
  const tr = useTr();
  const controller = useProvider(PredefinedController);
  // Null means that the amounts are only shown. Anything else is the set of texts in the fields,
  // so this one value also decides which mode is drawn.
  const [edited, setEdited] = useState<PredefinedModel | null>(null);
  const [showError, setShowError] = useState(false);
  const amounts = edited ?? controller.predefinedCouponModel;
  // Until the least stake is known there are no amounts: saved like that, the buttons would stay without.
  const areKnown = useNotifier(partnerDocument, arePartnerRulesKnown);

  useUnsaved(() => edited?.some((text, place) => text !== controller.predefinedCouponModel[place]) ?? false);

  // Makes a new array, never changing the controller's own: typing 50 at place 1 of 10, 20, 30
  // gives 10, 50, 30.
  const change = (place: number, text: string) =>
    setEdited(amounts.map((amount, i) => (i === place ? text : amount)) as unknown as PredefinedModel);
  // One button does both: the first tap copies the shown amounts into the fields, the next one
  // checks and stores them.
  const save = () => {
    if (!edited) {
      MainAnalytic.couponPredefinedEdit();
      return setEdited(amounts);
    }
    // An empty field is a button without an amount.
    const model = edited.map((text) => text || NO_AMOUNT) as unknown as PredefinedModel;
    // One bad amount holds back all of them. The fields stay open with what was typed, and the
    // message stays until the next tap on save.
    const isValid = model.every(isQuickStake);
    setShowError(!isValid);
    if (!isValid) return;
    controller.saveCache(model);
    setEdited(null);
  };
  return (
    <div>
      <div className={styles.row}>
        {amounts.map((amount, place) => {
          // The place is the key, since two buttons may have the same amount, and an amount as key
          // would replace the field at each typed character.
          const key = `amount ${place}`;
          return edited ? (
            <BetInputFieldWidget
              key={key}
              kind="sum"
              label={`${tr('SETTINGS.PREDEFINED.COUPON_TEXT')} ${place + 1}`}
              value={amount === NO_AMOUNT ? '' : amount}
              onChanged={(text) => change(place, text)}
            />
          ) : (
            <Text key={key} style="bodyS14" className={styles.amount}>
              {spaceThousands(amount)}
            </Text>
          );
        })}
        <BlinkWell
          className={styles.edit}
          label={tr(edited ? 'COMMON.SAVE' : 'COMMON.EDIT')}
          isEnabled={areKnown}
          onTap={save}
        >
          <Icon name={edited ? 'check' : 'edit'} size={20} />
        </BlinkWell>
      </div>
      {showError && (
        <Text as="p" style="bodyM12_16" color="warning" role="alert" className={styles.error}>
          {tr('COUPON.VALIDATION.MIN_FAVORITE_STAKE_AMOUNT')} <Money amount={PartnerConfig.minBetStakes} />
        </Text>
      )}
    </div>
  );
}
