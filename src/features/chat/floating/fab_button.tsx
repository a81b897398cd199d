import { BlinkWell } from '@/components/buttons/blink_well';
import { OffPrices } from '@/components/common/off_prices';
import { Icon } from '@/components/icons/icon';
import { useTr } from '@/components/use_tr';
import { fabItems } from './fab_items';
import styles from './floating.module.css';
import { openFab } from './open_fab_item';

export function FabButton() {
  const tr = useTr();
  return (
    fabItems().length > 0 && (
      <OffPrices className={styles.alone}>
        <BlinkWell className={styles.fab} label={tr('LIVE_CHAT.TITLE')} onTap={openFab}>
          <Icon name="chat" size={20} />
        </BlinkWell>
      </OffPrices>
    )
  );
}
