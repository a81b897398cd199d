import { NetworkImage } from '@/components/common/network_image';
import { Text } from '@/components/text/text';
import styles from './payment_logo.module.css';
import { getDisplayName, type PaymentSystemModel } from './payment_system';

/** The logo of a payment system; its name until that is there. The button around it says the name. */
export function PaymentLogo({ system }: { system: PaymentSystemModel }) {
  const name = (
    <Text style="bodyS13_16" maxLines={4} className={styles.name}>
      {getDisplayName(system)}
    </Text>
  );
  if (!system.imageUrl) return name;
  return (
    <span className={styles.logo}>
      <NetworkImage src={system.imageUrl} fallback={name} />
    </span>
  );
}
