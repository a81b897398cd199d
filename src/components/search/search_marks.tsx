import { BlinkWell } from '../buttons/blink_well';
import { keepFocus } from '../fields/beside_input';
import { Icon } from '../icons/icon';
import { useTr } from '../use_tr';
import styles from './search_marks.module.css';

export const SearchMark = () => <Icon name="search" size={20} className={styles.mark} />;

export function ClearButton({ onTap }: { onTap: () => void }) {
  const clear = () => {
    // The button goes with the text: whoever has come to it by key goes on in the field.
    document.activeElement?.closest('[data-field]')?.querySelector('input')?.focus();
    onTap();
  };
  return (
    <BlinkWell
      {...keepFocus}
      isSmall
      className={styles.clear}
      label={useTr()('COMMON.RESET')}
      onTap={clear}
      data-testid="cancel"
    >
      <Icon name="clear" size={20} className={styles.mark} />
    </BlinkWell>
  );
}
