/*
 * Lets the player set a rule that cashes out a bet once its offer reaches a chosen amount, in
 * whole or in part. Both amounts are kept as typed text and read by `amountOf` on each render; the
 * limits of the first follow the live offer and the possible win, and those of the part follow the
 * first amount. `create` sends the rule through `sendRule`, which tells of a failure itself, and
 * closes the page with `true` only when the rule is set.
 */
import Big from 'big.js';
import { useState } from 'react';
import { setBetAutoCashout } from '@/bets/cash_out/auto_cash_out';
import { CashOutFeed } from '@/bets/cash_out/cash_out_feed';
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { CustomAnimatedClipRect } from '@/components/animations/custom_animated_clip_rect';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { CustomTextField } from '@/components/fields/custom_text_field';
import { moneyInput } from '@/components/fields/formats';
import { NorvoCheckboxListTile } from '@/components/fields/norvo_check_box';
import { Money } from '@/components/text/money';
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { locator } from '@/core/locator';
import { CurrencySymbolWidget } from '@/navigation/app_bar/currency_symbol_widget';
import { MainNavigator } from '@/navigation/main_navigator';
import { useClose } from '@/navigation/route_context';
import { amountOf, isRuleAmountValid, isRulePartValid, minUnit } from '../domain/cash_out_amounts';
import { MyBetsRules } from '../settings';
import styles from './auto_cashout.module.css';
import { sendRule } from './send_rule';

/**
 * `isValid` is the bare verdict on the amount; `Amount` itself decides that an empty field shows
 * no error.
 */
interface AmountProps {
  text: string;
  onChanged: (text: string) => void;
  label: string;
  isValid: boolean;
  /** Null while it isn't known. */
  least: number | null;
  /**
   * May be below zero, when there is no win to speak of; it is shown as 0 then.
   */
  most: number;
}

/**
 * A money field with its two limits below. While `least` is null both limits are left out, since
 * the upper one alone would tell only half.
 */
function Amount({ text, onChanged, label, isValid, least, most }: AmountProps) {
  const tr = useTr();
  // With a possible win of 0 and a unit of 0.01, the upper limit comes to -0.01 and is shown as 0.
  const bound = (name: string, amount: number) => (
    <Text style="bodyR12_16" color="textSoft">
      {tr(name)}: <Money amount={Math.max(0, amount)} />
    </Text>
  );
  return (
    <div>
      <CustomTextField
        value={text}
        onChanged={onChanged}
        label={label}
        {...moneyInput}
        isValid={!text || isValid}
        errorText={tr('AUTO_CASHOUT.CASHOUT_ERROR')}
        suffix={<CurrencySymbolWidget />}
      />
      {least !== null && (
        <div className={styles.bounds}>
          {bound('AUTO_CASHOUT.MIN_AMOUNT', least)}
          {bound('AUTO_CASHOUT.MAX_AMOUNT', most)}
        </div>
      )}
    </div>
  );
}

/** At which offer the bet is to be cashed out, and how much of it. */
export function NewRule({ bet }: { bet: BetHistoryModel }) {
  const tr = useTr();
  const close = useClose();
  // Null while the bet has no offer. The form stays, with what was typed, and shows the notice
  // above the button.
  const offer = useNotifier(locator.get(CashOutFeed), (feed) => feed.offerOf(bet));
  const [text, setText] = useState('');
  const [partText, setPartText] = useState('');
  const [isPartial, setPartial] = useState(false);
  const win = bet.possibleWin ?? 0;
  const [amount, part] = [amountOf(text), amountOf(partText)];
  // Judged anew whenever the offer moves: an amount that was valid when typed can stop being so,
  // and the button follows. The field itself shows no error while there is no offer.
  const isAmountValid = isRuleAmountValid(amount, offer, win);
  // A part counts only while the box is ticked. It is measured against the typed amount, not the
  // offer, so changing the first field can make the second invalid.
  const isPartValid = !isPartial || isRulePartValid(part, amount);
  // The smallest step between amounts. With a unit of 0.01, an offer of 95 and a win of 200, the
  // limits shown are 95.01 and 199.99.
  const unit = minUnit();

  const create = async () => {
    if (amount === null) return;
    // A null part means that the whole bet is cashed out.
    const rule = { minAmount: amount, partialAmount: isPartial ? part : null };
    // The request starts here, as the argument is evaluated; `sendRule` only waits for it. On a
    // failure the form stays as it is, ready for another try.
    const isSet = await sendRule(bet.id, setBetAutoCashout(bet.id, rule), 'AUTO_CASHOUT.ERROR_DESCRIPTION');
    if (!isSet) return;
    // The `true` tells whoever opened the page that a rule now exists.
    close(true);
    MainNavigator.showToast(tr('AUTO_CASHOUT.RULE_CREATED'), {
      type: 'success',
      title: tr('AUTO_CASHOUT.SUCCESS'),
    });
  };
  return (
    <div className={styles.rows}>
      <Amount
        text={text}
        onChanged={setText}
        label={tr('AUTO_CASHOUT.CASHOUT_HINT')}
        isValid={isAmountValid || offer === null}
        // Reckoned in exact decimals: binary fractions would lose the last cent.
        least={offer && new Big(offer).plus(unit).toNumber()}
        most={new Big(win).minus(unit).toNumber()}
      />
      {MyBetsRules.partialCashoutOffOn && (
        // A pause in betting would close the phone's keyboard.
        <CustomAnimatedClipRect isOpen={isAmountValid || (isPartial && offer === null)}>
          <div className={styles.rows}>
            <NorvoCheckboxListTile
              value={isPartial}
              text={tr('AUTO_CASHOUT.PARTIAL_CASHOUT')}
              onChanged={(value) => {
                setPartial(value);
                // Cleared on ticking and unticking alike, so the part starts empty each time its
                // field appears.
                setPartText('');
              }}
            />
            {isPartial && (
              <Amount
                text={partText}
                onChanged={setPartText}
                label={tr('AUTO_CASHOUT.PARTIAL_CASHOUT_HINT')}
                isValid={isPartValid}
                least={unit}
                most={amount ?? 0}
              />
            )}
          </div>
        </CustomAnimatedClipRect>
      )}
      {offer === null && (
        <Text as="p" style="bodyR14_20" color="textSoft" role="status">
          {tr('CASH_OUT.NO_OFFER')}
        </Text>
      )}
      <NorvoButton
        isWide
        withWait
        style="secondary"
        className={styles.button}
        text={tr('AUTO_CASHOUT.CREATE_RULE')}
        isEnabled={isAmountValid && isPartValid}
        onTap={create}
      />
    </div>
  );
}
