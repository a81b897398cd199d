import { type InputHTMLAttributes, useRef } from 'react';
import { digitsFormat, formMoneyInput, numberFormat, textFormat } from '@/components/fields/formats';
import { NorvoTextField } from '@/components/fields/norvo_text_field';
import type { TypingRules } from '@/components/fields/use_text_input';
import { Text } from '@/components/text/text';
import { getCurrencySymbol } from '@/core/session/session_currency';
import type { FormElementType } from '../engine/form_document';
import { type FormValue, findElement } from '../engine/form_element';
import { readMask } from '../engine/mask';
import { isMoney } from '../engine/money';
import { formatPhone, shownPhone, typePhone } from '../engine/phone_field';
import { type ElementProps, useFieldProps, useFormCurrency } from './element_props';
import styles from './elements.module.css';
import { FieldButton } from './field_button';

type Input = Pick<InputHTMLAttributes<HTMLInputElement>, 'type' | 'inputMode' | 'autoComplete'> & TypingRules;

const INPUTS: Partial<Record<FormElementType, Input>> = {
  email: { type: 'email', autoComplete: 'email', format: (text) => text.replace(/\s/g, '') },
  number: { inputMode: 'decimal', format: numberFormat },
  password: { autoComplete: 'current-password' },
  phone: { type: 'tel', autoComplete: 'tel', format: digitsFormat },
  text: { format: textFormat },
};

/** What a browser fills in, by the names of the fields. */
const AUTOFILL: Record<string, string> = {
  username: 'username',
  first_name: 'given-name',
  middle_name: 'additional-name',
  last_name: 'family-name',
  nickname: 'nickname',
  address: 'street-address',
  city: 'address-level2',
  province: 'address-level1',
  zip_code: 'postal-code',
  account_holder: 'name',
  bank_account_holder: 'name',
  new_password: 'new-password',
  new_password_confirm: 'new-password',
  repeat_password: 'new-password',
};

/** Written in capitals, as on the card or letter that players copy them from. */
const CODES = ['promo_code', 'loyalty_code', 'zip_code', 'iban', 'swift_code', 'doc_number', 'personal_id'];

/** Banks print and copy these in groups. The back-end takes letters and digits alone. */
const OF_BANKS = ['iban', 'swift_code'];
const withoutGroups = (text: string) =>
  textFormat(text, false)
    .replace(/[^\p{L}\d]/gu, '')
    .toUpperCase();

/** A field for any text that is typed. What is wrong with the text shows once the player leaves the field. */
export function TextElement(props: ElementProps) {
  const { form, element } = props;
  const { key, item, value, phone, autofillHint } = element;
  /** What the player has typed last. */
  const typed = useRef<FormValue | undefined>(undefined);
  const currency = useFormCurrency(form);
  const isSum = isMoney(element);
  const usual = OF_BANKS.includes(item.name) ? { format: withoutGroups } : INPUTS[item.type ?? 'text'];
  const { format, ...input }: Input = isSum ? formMoneyInput : (usual ?? {});
  // Phone numbers have rules of their own.
  const mask = item.mask && !phone ? readMask(item.mask) : undefined;
  const fieldProps = useFieldProps(props);
  const autoComplete = autofillHint ?? AUTOFILL[item.name] ?? input.autoComplete;

  return (
    <NorvoTextField
      {...fieldProps}
      hint={fieldProps.hint || mask?.hint}
      {...input}
      name={item.name}
      autoComplete={autoComplete}
      // Players mostly log in with an e-mail address, where the field isn't one for phone numbers.
      inputMode={
        autoComplete === 'username' && item.type !== 'phone' ? 'email' : (mask?.inputMode ?? input.inputMode)
      }
      {...(CODES.includes(item.name) && { autoCapitalize: 'characters' })}
      format={mask?.format ?? (phone ? (text) => formatPhone(element, text) : format)}
      takes={mask?.takes ?? input.takes}
      isPassword={item.type === 'password'}
      value={phone ? shownPhone(element) : String(value ?? '')}
      onChanged={(text) => {
        const change = phone ? typePhone(element, text) : { value: text };
        typed.current = change.value;
        form.valueChanged(key, change);
      }}
      onBlur={() => {
        // A field that the form has emptied itself, once it was sent, is not left empty by the player.
        const isEmptied = typed.current !== '' && !findElement(form.items, key)?.value;
        if (typed.current !== undefined && !isEmptied) form.checkElement(key);
      }}
      end={
        isSum ? (
          <Text style="bodyM16" color="textSoft" className={styles.currency}>
            {getCurrencySymbol(currency)}
          </Text>
        ) : (
          <FieldButton {...props} />
        )
      }
    />
  );
}
