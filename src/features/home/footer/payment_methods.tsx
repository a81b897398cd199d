import { useEffect } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { StripEdges } from '@/components/common/strip_edges';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import { PaymentConfig } from '@/features/wallet/shared/payment_config';
import { PaymentLogo } from '@/features/wallet/shared/payment_logo';
import { getDisplayName } from '@/features/wallet/shared/payment_system';
import { MainNavigator } from '@/navigation/main_navigator';
import styles from './home_footer.module.css';

/** With what players of this partner pay. */
export function PaymentMethods() {
  const tr = useTr();
  const config = useProvider(PaymentConfig, (own) => own);
  const systems = useProvider(PaymentConfig, ({ data }) => data);
  useEffect(() => config.want(), [config]);
  if (!systems?.length) return null;
  const open = (paymentId: number) =>
    featureUnloginBlocked(() => MainNavigator.push('DepositMakeMethod', { paymentId }));
  return (
    <section>
      <Text as="h2" style="bodyM12_16" className={styles.heading}>
        {tr('HOME.PAYMENTS')}
      </Text>
      <ul className={styles.payments}>
        {[...systems]
          .sort((a, b) => a.order - b.order)
          .map((system) => (
            <li key={system.paymentId}>
              <BlinkWell
                className={styles.payment}
                label={getDisplayName(system)}
                onTap={() => open(system.paymentId)}
              >
                <PaymentLogo system={system} />
              </BlinkWell>
            </li>
          ))}
        <StripEdges as="li" />
      </ul>
    </section>
  );
}
