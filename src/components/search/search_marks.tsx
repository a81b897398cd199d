import { BlinkWell } from '../buttons/blink_well';
import { Icon } from '../icons/icon';
import { useTr } from '../use_tr';
import styles from './search_marks.module.css';

export const SearchMark = () => <Icon name="search" size={20} className={styles.mark} />;

export const ClearButton = ({ onTap }: { onTap: () => void }) => (
  <BlinkWell
    isSmall
    className={styles.clear}
    label={useTr()('COMMON.RESET')}
    onTap={onTap}
    data-testid="cancel"
  >
    <Icon name="clear" size={20} className={styles.mark} />
  </BlinkWell>
);
