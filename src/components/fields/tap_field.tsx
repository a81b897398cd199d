import { type ReactNode, useId, useRef } from 'react';
import { BlinkWell } from '../buttons/blink_well';
import { Icon, type IconName } from '../icons/icon';
import { useTr } from '../use_tr';
import { FieldOutline } from './field_outline';
import { FieldError } from './norvo_text_field';
import styles from './norvo_text_field.module.css';

interface TapFieldProps {
  /** What has been chosen, as it is written. */
  value: string;
  label: string;
  /** Opens the page where the value is chosen. */
  onTap: () => unknown;
  icon?: IconName;
  /** Before the text: a flag. */
  lead?: ReactNode;
  errorText?: string;
  isRequired?: boolean;
  isEnabled?: boolean;
  /** Takes back what has been chosen. */
  onRemoved?: (() => void) | undefined;
}

/** A field that isn't typed into: a tap anywhere opens what there is to choose from. */
export function TapField({
  value,
  label,
  onTap,
  icon = 'chevronDown',
  lead,
  errorText,
  isRequired = false,
  isEnabled = true,
  onRemoved,
}: TapFieldProps) {
  const tr = useTr();
  const id = useId();
  const box = useRef<HTMLDivElement>(null);
  const canRemove = onRemoved !== undefined && isEnabled && value !== '';
  const remove = () => {
    // The cross goes with the text: keys and screen readers go on at the field.
    box.current?.querySelector('button')?.focus();
    onRemoved?.();
  };
  return (
    <div className={styles.field} data-error={Boolean(errorText)} data-filled={value !== ''}>
      <div ref={box} className={styles.box} data-taps>
        <BlinkWell
          className={styles.tap}
          withBlink={false}
          // A button can't be marked as required.
          label={value ? `${label}: ${value}` : isRequired ? `${label}, ${tr('COMMON.REQUIRED')}` : label}
          aria-haspopup="dialog"
          aria-describedby={errorText ? id : undefined}
          isEnabled={isEnabled}
          onTap={onTap}
        >
          {lead}
          {/* An address or a date keeps its own direction, but stands where all texts begin. */}
          <span className={styles.text}>
            <bdi>{value}</bdi>
          </span>
          {isEnabled && !canRemove && <Icon name={icon} size={22} className={styles.icon} />}
        </BlinkWell>
        {canRemove && (
          <BlinkWell
            isSmall
            className={styles.button}
            label={`${tr('COMMON.REMOVE')}: ${value}`}
            data-act={`remove ${value}`}
            onTap={remove}
          >
            <Icon name="close" size={20} />
          </BlinkWell>
        )}
        <FieldOutline label={label} isRequired={isRequired} />
      </div>
      <FieldError id={id} text={errorText} />
    </div>
  );
}
