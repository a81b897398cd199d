/*
 * Puts two tap targets in one frosted box: the wide one opens the choice of providers, and a small
 * one, drawn only while something is chosen, clears it. The count comes from the parent and
 * nothing is kept here, so the words and the clear button change together with the next render.
 */
import surfaces from '../common/surfaces.module.css';
import { Icon } from '../icons/icon';
import { Text } from '../text/text';
import { useTr } from '../use_tr';
import { BlinkWell } from './blink_well';
import styles from './casino_filter_button.module.css';

interface CasinoFilterButtonProps {
  /**
   * At 0 the text names all providers and the clear button is gone; at 3 the number stands before
   * the translated word.
   */
  selectedCount: number;
  onTap: () => unknown;
  /** Drops the whole choice: games of all providers again. */
  onClear: () => void;
}

/** Opens the choice of game providers. The games below shine through the button. */
export function CasinoFilterButton({ selectedCount, onTap, onClear }: CasinoFilterButtonProps) {
  const tr = useTr();
  return (
    <div className={`${surfaces.frosted} ${styles.box}`}>
      <BlinkWell isSmall className={styles.button} onTap={onTap}>
        <Icon name="filter" size={20} className={styles.icon} />
        <Text style="btnSLink14" maxLines={1} className={styles.text}>
          {selectedCount
            ? `${selectedCount} ${tr('GAMES.PAGE.PROVIDERS.SELECTED')}`
            : tr('GAMES.PAGE.ALL.PROVIDERS')}
        </Text>
      </BlinkWell>
      {selectedCount > 0 && (
        <BlinkWell className={styles.clear} label={tr('GAMES.PAGE.ALL.PROVIDERS')} onTap={onClear}>
          <Icon name="close" size={18} />
        </BlinkWell>
      )}
    </div>
  );
}
