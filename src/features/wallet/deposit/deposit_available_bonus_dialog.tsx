/*
 * Asks the player what to do about a bonus before a deposit goes on, and hands the answer back by
 * closing itself. The three choices close with a `DepositBonusChoice`, while the cross closes with
 * nothing, so the opener can tell a dismissal from a decision.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { DialogFrame } from '@/navigation/dialog/dialog_frame';
import { useClose } from '@/navigation/route_context';
import type { DepositBonusChoice } from './available_bonus';
import styles from './deposit_available_bonus_dialog.module.css';

interface DepositAvailableBonusDialogProps {
  /**
   * Each flag adds its own claim button; with both false, only depositing without the bonus and
   * the cross are left.
   */
  hasSportBonus: boolean;
  hasCasinoBonus: boolean;
}

/** Tells of a bonus that would be lost by depositing now. */
export function DepositAvailableBonusDialog({
  hasSportBonus,
  hasCasinoBonus,
}: DepositAvailableBonusDialogProps) {
  const tr = useTr();
  const close = useClose();
  const text = (name: string) => tr(`DEPOSIT.AVAILABLE_BONUS.${name}`);
  // Curried, so that `choose('claimSportBonus')` in the markup only builds a handler. Calling
  // `close(choice)` there directly would close the dialog while it is being rendered.
  const choose = (choice: DepositBonusChoice) => () => close(choice);
  return (
    <DialogFrame label={text('TITLE')} className={styles.dialog}>
      <BlinkWell isSmall className={styles.close} label={tr('NAVIGATION.CLOSE')} onTap={() => close()}>
        <Icon name="close" size={20} />
      </BlinkWell>
      <Text as="h2" style="headingS16_24">
        {text('TITLE')}
      </Text>
      <Text as="p" style="bodyR13" color="textSoft">
        {text('SUB_TITLE')}
      </Text>
      <NorvoButton isWide text={text('CONFIRM_BUTTON')} onTap={choose('depositWithoutBonus')} />
      {hasSportBonus && (
        <NorvoButton isWide style="tinted" text={text('OTHER_BUTTON')} onTap={choose('claimSportBonus')} />
      )}
      {hasCasinoBonus && (
        <NorvoButton isWide style="tinted" text={text('CANCEL_BUTTON')} onTap={choose('claimCasinoBonus')} />
      )}
    </DialogFrame>
  );
}
