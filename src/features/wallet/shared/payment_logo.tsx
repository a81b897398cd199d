import { useState } from 'react';
import { Text } from '@/components/text/text';
import styles from './payment_logo.module.css';
import { getDisplayName, type PaymentSystemModel } from './payment_system';

/** The logo of a payment system; its name where there is none. The button around it says the name. */
export function PaymentLogo({ system }: { system: PaymentSystemModel }) {
  const [isMissing, setMissing] = useState(false);
  if (!system.imageUrl || isMissing) {
    return (
      <Text style="bodyS13_16" maxLines={4} className={styles.name}>
        {getDisplayName(system)}
      </Text>
    );
  }
  return (
    <img
      className={styles.logo}
      src={system.imageUrl}
      alt=""
      loading="lazy"
      onError={() => setMissing(true)}
    />
  );
}
