/*
 * Shows one numeric field of a payment form and passes what is typed on to the form as text. The
 * field named `amount` gets the money format and the currency sign, another number a plain decimal
 * format. A fault of the sum is told at once, a wrong format only after the player has left the
 * field.
 */
import { useState } from 'react';
import { moneyInput, numberFormat } from '@/components/fields/formats';
import { NorvoTextField } from '@/components/fields/norvo_text_field';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { getCurrencySymbol } from '@/core/session/session_currency';
import { SessionUserData } from '@/core/session/session_user_data';
import { getDisplayName } from '../shared/payment_system';
import { useAmountFault } from './amount_fault';
import styles from './payment_fields.module.css';
import type { PaymentFormFieldProps } from './payment_form_field';

/**
 * A field for the sum to pay, which stays decimal text from the key to the request; or for another number, like that
 * of an account.
 */
export function AmountField(props: PaymentFormFieldProps) {
  const tr = useTr();
  const fault = useAmountFault(props);
  // Starts as true, so that a prefilled value that doesn't fit is marked without waiting for a
  // blur.
  const [isLeft, setLeft] = useState(true);
  const { item, form } = props;
  const { field, value, isLocked } = item;
  const isAmount = field.name === 'amount';
  return (
    <NorvoTextField
      isBig={isAmount}
      label={tr(field.label)}
      value={value == null ? '' : String(value)}
      onChanged={(text) => {
        // Hides the format error until the next blur, as a half-typed number is often wrong.
        setLeft(false);
        if (isAmount)
          MainAnalytic.depositSumInput(text, SessionUserData.currency, getDisplayName(props.system));
        form.change(item, text);
      }}
      onBlur={() => setLeft(true)}
      {...(isAmount ? moneyInput : { inputMode: 'decimal', format: numberFormat })}
      isRequired={field.required && !isAmount}
      isEnabled={!isLocked}
      errorText={fault || (isLeft && form.isWrong(item) ? tr('WALLET.PAYMENT_FIELD.WRONG') : '')}
      end={
        isAmount && (
          <Text style="headingS24" color="textSoft" className={styles.currency}>
            {getCurrencySymbol()}
          </Text>
        )
      }
    />
  );
}
