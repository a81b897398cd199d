/*
 * Lets the player choose a time of day with the browser's own time input, while a text above it
 * shows the time as the player's clock writes it. The value stays a 24-hour text throughout: it
 * comes in by the props, goes through `writeTime` for display alone, and leaves by `onChanged`.
 */
import { type MouseEvent, useId } from 'react';
import { timeFormat } from '@/core/time/time_format';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { Icon } from '../icons/icon';
import { Figures } from '../text/figures';
import { useNotifier } from '../use_provider';
import { FieldOutline } from './field_outline';
import styles from './norvo_text_field.module.css';
import own from './time_field.module.css';

interface TimeFieldProps {
  label: string;
  /** "22:30", or an empty text. */
  value: string;
  /**
   * Gets hours and minutes alone: "22:30:15" is cut to "22:30", and a cleared field gives an empty
   * text.
   */
  onChanged: (time: string) => void;
  hasError?: boolean;
}

/** As the player's clock writes it: 22:30, or 10:30 PM. */
export function writeTime(time: string): string {
  // An empty text would become midnight, as `Number('')` is 0, so the field calls this just for a
  // filled value.
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return TimeSystem.toTimeFromDateTime(new Date(2000, 0, 1, hours, minutes), DateFormats.time);
}

function openPicker({ currentTarget }: MouseEvent<HTMLInputElement>): void {
  try {
    // Some browsers lack `showPicker`, and others throw where they don't allow it.
    currentTarget.showPicker?.();
  } catch {
    // The time can still be typed.
  }
}

/** A time of day. */
export function TimeField({ label, value, onChanged, hasError = false }: TimeFieldProps) {
  const id = useId();
  // The result isn't needed: a new clock format has to render the field again, since `writeTime`
  // gets no format passed in.
  useNotifier(timeFormat, (clock) => clock.value);
  return (
    <div className={styles.field} data-error={hasError} data-filled={value !== ''}>
      <div className={`${styles.box} ${own.box}`}>
        <span className={styles.text}>{value && <Figures>{writeTime(value)}</Figures>}</span>
        <Icon name="clock" size={22} className={styles.icon} />
        <input
          id={id}
          type="time"
          className={own.native}
          value={value}
          aria-invalid={hasError}
          onClick={openPicker}
          onChange={({ target }) => onChanged(target.value.slice(0, 5))}
        />
        <FieldOutline label={label} isRequired={false} htmlFor={id} />
      </div>
    </div>
  );
}
