/*
 * Shows a heading, a form and its button for the profile details that a payment still needs. The
 * outer component creates the forms provider with the socket, the user provider, the payment type
 * and the route's close function. The inner one takes that provider from the context and hands it
 * to both form widgets. The provider calls close itself once the profile is saved.
 */
import { useCallback } from 'react';
import { UserProvider } from '@/account/user_provider';
import { Text } from '@/components/text/text';
import { Provide, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { locator } from '@/core/locator';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { FormBuilderWidget } from '@/forms/view/form_builder_widget';
import { FormButton } from '@/forms/view/form_button';
import { useClose } from '@/navigation/route_context';
import type { PaymentType } from '../shared/payment_system';
import styles from './payment_unlock_bottom_sheet.module.css';
import { PaymentUnlockFormsProvider } from './payment_unlock_forms_provider';

/** Asks for what the profile lacks for a payment. */
export function PaymentUnlockBottomSheet({ type }: { type: PaymentType }) {
  const close = useClose();
  // Stays the same function between renders until `type` or `close` changes.
  const create = useCallback(
    () => new PaymentUnlockFormsProvider(OrbelSocket, locator.get(UserProvider), type, close),
    [type, close],
  );
  return (
    <Provide type={PaymentUnlockFormsProvider} create={create}>
      <Content />
    </Provide>
  );
}

function Content() {
  const tr = useTr();
  const form = useProviderItself(PaymentUnlockFormsProvider);
  return (
    <div className={styles.sheet}>
      <Text as="h2" style="headingS16_24" className={styles.title}>
        {tr('WALLET.COMPLETE_DETAILS_TITLE')}
      </Text>
      <FormBuilderWidget form={form} />
      <FormButton form={form} />
    </div>
  );
}
