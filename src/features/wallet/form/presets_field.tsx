/*
 * Shows one button per preset sum, with an optional clear button and the fault of the sum below
 * them. A tap hands the sum to the form controller, which copies it into the amount field and
 * judges the form again. Typing into a separate amount field sets this one to null, so no button
 * stays pressed.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { spaceThousands } from '@/values/money';
import { presetsOf } from '../shared/payment_field_model';
import { useAmountFault } from './amount_fault';
import styles from './payment_fields.module.css';
import type { PaymentFormFieldProps } from './payment_form_field';

/** Sums to choose from, in place of typing one. */
export function PresetsField(props: PaymentFormFieldProps) {
  const tr = useTr();
  const fault = useAmountFault(props);
  const { item, form } = props;
  const { field, value } = item;
  const presets = presetsOf(field);
  // The hooks above must run before this return, as React needs them in the same order on each
  // render. The controller's isSeen also passes over a field without presets, so one that draws
  // nothing here can't hold up the form.
  if (!presets.length) return null;
  return (
    <>
      {field.label && (
        <Text as="h2" style="bodyS14">
          {tr(field.label)}
        </Text>
      )}
      <div className={styles.presets}>
        {presets.map((preset) => (
          <BlinkWell
            key={preset}
            className={styles.preset}
            aria-pressed={preset === value}
            onTap={() => form.change(item, preset)}
          >
            <Text style="bodyS16">{spaceThousands(preset)}</Text>
          </BlinkWell>
        ))}
        {field.hasClearButton && (
          <BlinkWell className={styles.preset} onTap={() => form.change(item, null)}>
            <Text style="bodyS14" maxLines={1}>
              {tr('WALLET.PAYMENTS_FIELD_CLEAR_BUTTON')}
            </Text>
          </BlinkWell>
        )}
      </div>
      {fault && (
        <Text as="p" role="alert" style="bodyR12_16" color="danger">
          {fault}
        </Text>
      )}
    </>
  );
}
