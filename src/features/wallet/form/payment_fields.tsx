/*
 * Lays out the form of a payment system: the choice of a shop first, where the system has shops,
 * then the fields in their order, with a field of type `submit` drawn as the button. Values live
 * in `form`, while `provider` says whether sending is possible or under way. The browser's own
 * submit is suppressed, since it would reload the page; `onSubmit` is reached through the button.
 */
import { NorvoButton } from '@/components/buttons/norvo_button';
import { LateAnswer } from '@/components/common/late_answer';
import { useAboveKeyboard } from '@/components/fields/use_above_keyboard';
import { useTr } from '@/components/use_tr';
import type { PaymentMethodProvider } from '../payments/payment_method_provider';
import { BetShopFields } from './bet_shop_fields';
import styles from './payment_fields.module.css';
import { PaymentFormField } from './payment_form_field';
import type { PaymentMakeMethodController } from './payment_make_method_controller';

interface PaymentFieldsProps {
  provider: PaymentMethodProvider;
  /**
   * Passed apart from `provider`, whose own form may not be there yet; here there has to be one.
   */
  form: PaymentMakeMethodController;
  onSubmit: () => unknown;
}

/** The form of a payment system, in the order of its fields. */
export function PaymentFields({ provider, form, onSubmit }: PaymentFieldsProps) {
  const tr = useTr();
  return (
    <form {...useAboveKeyboard()} className={styles.form} onSubmit={(event) => event.preventDefault()}>
      {provider.system.hasBetShops && <BetShopFields provider={provider} />}
      {form.fields.map((item, i) =>
        item.field.type === 'submit' ? (
          <NorvoButton
            // biome-ignore lint/suspicious/noArrayIndexKey: the fields of a form never change places
            key={i}
            isSubmit
            isWide
            className={styles.submit}
            text={tr(item.field.label)}
            isEnabled={provider.canSend}
            isLoading={provider.isLoading}
            onTap={onSubmit}
          />
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: the same
          <PaymentFormField key={i} item={item} form={form} system={provider.system} type={provider.type} />
        ),
      )}
      <LateAnswer isWaiting={provider.isSent} />
    </form>
  );
}
