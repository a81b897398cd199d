import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { useTr } from '@/components/use_tr';
import styles from './keyboard.module.css';

interface KeyboardProps {
  onDigit: (digit: string) => unknown;
  /** Undefined while there is nothing to delete. */
  onErase?: (() => unknown) | undefined;
  onBiometric?: (() => unknown) | undefined;
}

const DIGITS = ['1', '2', '3', '4', '5', '6', '7', '8', '9'];

export function Keyboard({ onDigit, onErase, onBiometric }: KeyboardProps) {
  const tr = useTr();
  const key = (digit: string) => (
    // A player who repeats a code types on at once, though the keys are new ones by then.
    <BlinkWell key={digit} data-tap={digit} onTap={() => void onDigit(digit)}>
      <span>{digit}</span>
    </BlinkWell>
  );
  return (
    // The digits of a phone stand in the same order in all languages.
    <div className={styles.keys} dir="ltr">
      {DIGITS.map(key)}
      {onBiometric ? (
        <BlinkWell label={tr('SETTINGS.SECURITY.BIOMETRIC')} onTap={onBiometric}>
          <Icon name="fingerprint" size={36} />
        </BlinkWell>
      ) : (
        <i />
      )}
      {key('0')}
      {onErase && (
        <BlinkWell label={tr('SECURITY.PASSCODE_PAGE.DELETE')} onTap={onErase}>
          <Icon name="backspace" size={28} />
        </BlinkWell>
      )}
    </div>
  );
}
