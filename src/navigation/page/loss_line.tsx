import { useEffect } from 'react';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import styles from './loss_line.module.css';

/**
 * Stands above what goes on without our connection, like a page of others. While that is in sight, nothing covers it
 * when the connection is lost: this line says what is old.
 */
export function LossLine({ isInSight }: { isInSight: boolean }) {
  const tr = useTr();
  const spare = useProvider(AppStateProvider, (state) => state.spareForeignPage);
  useEffect(() => (isInSight ? spare() : undefined), [isInSight, spare]);
  const isLost = useProvider(AppStateProvider, ({ loss }) => loss !== null);
  return (
    <Text as="div" role="status" style="bodyM12_16" className={styles.loss}>
      {isLost && tr('CONNECTION.LOST_BESIDE')}
    </Text>
  );
}
