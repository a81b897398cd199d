import surfaces from '../common/surfaces.module.css';
import { Icon } from '../icons/icon';
import { Text } from '../text/text';
import { useTr } from '../use_tr';
import { BlinkWell } from './blink_well';
import styles from './casino_filter_button.module.css';

interface CasinoFilterButtonProps {
  selectedCount: number;
  onTap: () => unknown;
}

/** Opens the choice of game providers. Games shine through it. */
export function CasinoFilterButton({ selectedCount, onTap }: CasinoFilterButtonProps) {
  const tr = useTr();
  return (
    <BlinkWell isSmall className={`${surfaces.frosted} ${styles.button}`} onTap={onTap}>
      <Icon name="filter" size={20} className={styles.icon} />
      <Text style="btnSLink14" maxLines={1} className={styles.text}>
        {selectedCount
          ? `${selectedCount} ${tr('GAMES.PAGE.PROVIDERS.SELECTED')}`
          : tr('GAMES.PAGE.ALL.PROVIDERS')}
      </Text>
    </BlinkWell>
  );
}
