/*
 * Shows the logos of the payment systems in the footer, each of which opens a deposit with that
 * system. The login state picks the source: the player's own systems from PaymentServices, or the
 * partner's from PaymentConfig. Both end in the same list. Since each source has its own
 * component, the partner's configuration is requested from here only for guests.
 */
import { useEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { StripEdges } from '@/components/common/strip_edges';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import { openDepositBy } from '@/features/wallet/shared/open_deposit_by';
import { PaymentConfig } from '@/features/wallet/shared/payment_config';
import { PaymentLogo } from '@/features/wallet/shared/payment_logo';
import { depositSystems, PaymentServices } from '@/features/wallet/shared/payment_services';
import { getDisplayName, type PaymentSystemModel } from '@/features/wallet/shared/payment_system';
import styles from './home_footer.module.css';

/** The ways to pay at this partner. Players who are logged in see those that they can use themselves. */
export const PaymentMethods = () =>
  useProvider(UserProvider, (user) => user.isLoggedIn) ? <OfPlayer /> : <OfPartner />;

const OfPlayer = () => (
  <Systems systems={useProvider(PaymentServices, (services) => services.systemsFor('deposit'))} />
);

/**
 * Needs both the provider itself, to ask for the data, and a subscription to its data, to be drawn
 * again when that arrives.
 */
function OfPartner() {
  const config = useProviderItself(PaymentConfig);
  const systems = useProvider(PaymentConfig, ({ data }) => data);
  // The void keeps the result of want() from being returned, as React would take it for a cleanup
  // function.
  useEffect(() => void config.want(), [config]);
  // Before the data is there, the empty list makes Systems draw nothing.
  return <Systems systems={depositSystems(systems ?? [])} />;
}

function Systems({ systems }: { systems: readonly PaymentSystemModel[] }) {
  const tr = useTr();
  // Without systems the heading goes too, so it never stands above an empty strip.
  if (!systems.length) return null;
  // The deposit is wrapped in a function, so nothing opens before featureUnloginBlocked calls it.
  // The system is described by a condition on its paymentId, not handed over as an object, so the
  // match doesn't depend on which of the two lists it was tapped in.
  const open = (id: number) =>
    featureUnloginBlocked(() => openDepositBy(({ paymentId }) => paymentId === id));
  return (
    <section>
      <Text as="h2" style="bodyM12_16" className={styles.heading}>
        {tr('HOME.PAYMENTS')}
      </Text>
      <ul className={styles.payments}>
        {systems.map((system) => (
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
