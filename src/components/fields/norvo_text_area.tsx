/*
 * Draws a labelled field for several lines whose text is held by the caller: each change goes out
 * through onChanged and comes back as value. The outline, the error and the styles are those of
 * the one-line field. An error text alone marks the field as wrong, since nothing is checked here.
 */
import { useId } from 'react';
import { besideInput } from './beside_input';
import { FieldOutline } from './field_outline';
import { FieldError } from './norvo_text_field';
import styles from './norvo_text_field.module.css';

interface NorvoTextAreaProps {
  value: string;
  onChanged: (text: string) => void;
  /**
   * Reaches the textarea with the name, through the rest of the props.
   */
  onBlur?: () => void;
  label: string;
  name?: string;
  hint?: string;
  errorText?: string;
  isRequired?: boolean;
  isEnabled?: boolean;
}

/** A field for several lines, in the look of the other fields. It grows with its text. */
export function NorvoTextArea({
  value,
  onChanged,
  label,
  hint,
  errorText,
  isRequired = false,
  isEnabled = true,
  ...area
}: NorvoTextAreaProps) {
  // Ties the parts together: the label points to it, the error's own id is built from it, and
  // FieldError compares it with the focused element.
  const id = useId();
  return (
    <div className={styles.field} data-error={Boolean(errorText)} data-filled={value !== ''}>
      <div className={`${styles.box} ${styles.area}`} {...besideInput()}>
        <textarea
          {...area}
          id={id}
          rows={3}
          value={value}
          onChange={({ currentTarget }) => onChanged(currentTarget.value)}
          dir={value ? 'auto' : undefined}
          placeholder={hint}
          disabled={!isEnabled}
          aria-required={isRequired}
          aria-invalid={Boolean(errorText)}
          aria-describedby={errorText ? `${id}-error` : undefined}
        />
        <FieldOutline label={label} isRequired={isRequired} htmlFor={id} />
      </div>
      <FieldError id={`${id}-error`} fieldId={id} text={errorText} />
    </div>
  );
}
