import { type FocusEvent, useEffect, useRef } from 'react';
import { QuickActionsProvider } from '@/account/quick_actions_provider';
import { moneyInput } from '@/components/fields/formats';
import { NorvoTextField } from '@/components/fields/norvo_text_field';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { addCurrencySymbol, getCurrencySymbol, moneyText } from '@/core/session/session_currency';
import { SessionUserData } from '@/core/session/session_user_data';
import { getDisplayName, getInfoByCurrency } from '../shared/payment_system';
import styles from './payment_fields.module.css';
import type { PaymentFormFieldProps } from './payment_form_field';

/** The sum to pay: decimal text, from the key to the request. */
export function AmountField(props: PaymentFormFieldProps) {
  const tr = useTr();
  const isIncognito = useProvider(QuickActionsProvider, (actions) => actions.isIncognito);
  const { item, form } = props;
  const { field, value, isLocked } = item;
  const isAmount = field.name === 'amount';
  return (
    <div {...useFormInSight()}>
      <NorvoTextField
        isBig={isAmount}
        label={tr(field.label)}
        value={value == null ? '' : String(value)}
        onChanged={(text) => {
          if (isAmount)
            MainAnalytic.depositSumInput(text, SessionUserData.currency, getDisplayName(props.system));
          form.change(item, text);
        }}
        {...moneyInput}
        isRequired={field.required && !isAmount}
        isEnabled={!isLocked}
        errorText={isAmount ? faultText(props, tr, isIncognito) : ''}
        end={
          isAmount && (
            <Text style="headingS24" color="textSoft" className={styles.currency}>
              {getCurrencySymbol()}
            </Text>
          )
        }
      />
    </div>
  );
}

/** In the words of the head, which may have scrolled away. */
function faultText(
  { form, system, type }: PaymentFormFieldProps,
  tr: (key: string) => string,
  isIncognito: boolean,
): string {
  const info = getInfoByCurrency(system);
  const isDeposit = type === 'deposit';
  const [min, max] = isDeposit ? [info.minDeposit, info.maxDeposit] : [info.minWithdraw, info.maxWithdraw];
  const texts = isDeposit ? 'WALLET.DEPOSIT.DEPOSIT_MAKE_METHOD' : 'WALLET.WITHDRAWAL_REQUEST';
  const end = isDeposit ? '_DEPOSIT' : '';
  // In a text that runs from right to left, the sum keeps its own direction.
  const say = (words: string, sum: string) => `${tr(`${texts}.${words}`)} \u2066${sum}\u2069`;
  if (form.amountFault === 'min') return say(`MIN${end}`, addCurrencySymbol(min));
  if (form.amountFault === 'max') return say(`MAX${end}`, addCurrencySymbol(max));
  if (form.amountFault !== 'ceiling' || form.ceiling === null) return '';
  return isIncognito
    ? tr('WALLET.TRANSFER.INSUFFICIENT_FUNDS')
    : say('WITHDRAWABLE_AMOUNT', moneyText(form.ceiling));
}

/** The whole form stands above the phone's keyboard, with its button, as far as there is room. */
function useFormInSight() {
  const following = useRef<AbortController>(undefined);
  const onBlur = () => following.current?.abort();
  useEffect(() => () => following.current?.abort(), []);
  const onFocus = ({ target }: FocusEvent) => {
    onBlur();
    following.current = new AbortController();
    const show = () => {
      target.closest('form')?.scrollIntoView({ block: 'end' });
      target.scrollIntoView({ block: 'nearest' });
    };
    // The keyboard makes its room a moment later.
    const { signal } = following.current;
    visualViewport?.addEventListener('resize', () => requestAnimationFrame(show), { signal });
  };
  return { onFocus, onBlur };
}
