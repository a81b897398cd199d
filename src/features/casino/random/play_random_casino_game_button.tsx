/*
 * Shows a button that opens the dialog with the random game, or nothing where the casino's
 * settings switch it off.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { CasinoSettings } from '../settings';
import styles from './random_game.module.css';

/** Opens a random game, for those who can't decide. */
export function PlayRandomCasinoGameButton() {
  const tr = useTr();
  // Comes after `useTr`, because a hook mustn't be skipped at some renders and called at others.
  if (!CasinoSettings.isRandomCasinoGameEnabled) return null;
  return (
    <div className={styles.surprise}>
      <BlinkWell isSmall onTap={() => MainNavigator.showDialog('PlayRandomCasinoGameModal', {})}>
        <Icon name="shuffle" size={20} className={styles.sign} />
        <Text style="bodyS14_16">{tr('CASINO.RANDOM_GAME.PLAY_RANDOM')}</Text>
      </BlinkWell>
    </div>
  );
}
