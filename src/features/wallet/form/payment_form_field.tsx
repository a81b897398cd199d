import { useRef, useState } from 'react';
import { textFormat } from '@/components/fields/formats';
import { NorvoCheckboxListTile } from '@/components/fields/norvo_check_box';
import { NorvoTextField } from '@/components/fields/norvo_text_field';
import { useTr } from '@/components/use_tr';
import { CustomDropDown } from '@/navigation/choosers/custom_drop_down';
import type { PaymentSystemModel, PaymentType } from '../shared/payment_system';
import { useAmountFault } from './amount_fault';
import { AmountField } from './amount_field';
import type {
  PaymentMakeMethodController,
  PaymentMakeMethodSubController,
} from './payment_make_method_controller';
import { PresetsField } from './presets_field';

export interface PaymentFormFieldProps {
  item: PaymentMakeMethodSubController;
  form: PaymentMakeMethodController;
  system: PaymentSystemModel;
  type: PaymentType;
}

/**
 * A field of a payment form, by its type. Hidden fields, and those of an unknown type, are sent without being shown.
 */
export function PaymentFormField(props: PaymentFormFieldProps) {
  const tr = useTr();
  const { item, form } = props;
  const { field, value, show } = item;
  if (!show) return null;
  switch (field.type) {
    case 'number':
      return <AmountField {...props} />;
    case 'custom':
      return <PresetsField {...props} />;
    case 'text':
    case 'email':
      // Some partners describe the sum as a text. All the same, the player types it as a sum.
      return field.name === 'amount' ? <AmountField {...props} /> : <TextField {...props} />;
    case 'checkbox':
      return (
        <NorvoCheckboxListTile
          text={tr(field.label)}
          value={value === true}
          onChanged={(next) => form.change(item, next)}
        />
      );
    case 'select':
      return field.options.length || form.isMissing(item) ? <SelectField {...props} /> : null;
    default:
      return null;
  }
}

function SelectField(props: PaymentFormFieldProps) {
  const tr = useTr();
  const fault = useAmountFault(props);
  const { item, form } = props;
  const { field, value, isLocked } = item;
  return (
    <CustomDropDown
      label={tr(field.label)}
      errorText={field.options.length ? fault : tr('ORBEL_ERRORS.INVALID_PAYMENT_SYSTEM')}
      isRequired={field.required}
      isEnabled={!isLocked}
      items={field.options.map((option) => ({ value: option.value, title: option.label }))}
      value={value}
      onChanged={(next) => form.change(item, next)}
    />
  );
}

function TextField(props: PaymentFormFieldProps) {
  const tr = useTr();
  const fault = useAmountFault(props);
  const { item, form } = props;
  const { field, value, isLocked, mask } = item;
  const inputMode = field.type === 'email' ? 'email' : mask?.inputMode;
  // What stands in the field from the start may be wrong, too.
  const [isLeft, setLeft] = useState(true);
  const input = useRef<HTMLInputElement>(null);
  return (
    <NorvoTextField
      ref={input}
      label={tr(field.label)}
      value={value == null ? '' : String(value)}
      onChanged={(text) => {
        // The browser fills in several fields at once, and the player is in one of them.
        setLeft(document.activeElement !== input.current);
        form.change(item, text);
      }}
      onBlur={() => {
        setLeft(true);
        form.leave(item);
      }}
      hint={mask?.hint}
      format={mask?.format ?? textFormat}
      takes={mask?.takes}
      name={field.name}
      inputMode={inputMode}
      // A browser may fill in an e-mail address or a phone number, and nothing else.
      autoComplete={inputMode === 'numeric' ? undefined : inputMode}
      // In a crypto wallet's address, capitals are other signs.
      autoCapitalize="none"
      isRequired={field.required}
      isEnabled={!isLocked}
      errorText={fault || (isLeft && form.isWrong(item) ? tr('WALLET.PAYMENT_FIELD.WRONG') : '')}
    />
  );
}
