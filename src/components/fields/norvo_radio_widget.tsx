import { type ReactNode, useId } from 'react';
import { Text } from '../text/text';
import { useTr } from '../use_tr';
import { RequiredStar } from './field_outline';
import styles from './norvo_radio_widget.module.css';

export interface NorvoRadioItem<T> {
  value: T;
  /** A key of the texts, as is the group's title. */
  label: string;
}

interface NorvoRadioWidgetProps<T> {
  items: readonly NorvoRadioItem<T>[];
  groupValue?: T;
  onChanged: (value: T) => void;
  title?: string;
  /** Translated: what is chosen here, where the title stands elsewhere. */
  label?: string;
  /** Under the choices: what is wrong with the choice, for example. */
  footer?: ReactNode;
  isEnabled?: boolean;
  isRequired?: boolean;
  /** Whether the choice is right: the group judges nothing itself. */
  isValid?: boolean;
}

const BARE_KEY = /^[A-Z\d_.]*$/;

/**
 * A choice of one among a few. With a title, all stand in one line behind it, or below it where that is too short,
 * otherwise below each other.
 */
export function NorvoRadioWidget<T extends string | number | boolean | null>({
  items,
  groupValue,
  onChanged,
  title = '',
  label,
  footer,
  isEnabled = true,
  isRequired = false,
  isValid = true,
}: NorvoRadioWidgetProps<T>) {
  const tr = useTr();
  const name = useId();
  // Services send keys that may have no text, and a bare key is no title. Ready words are one.
  const heading = title && (tr(title) !== title || !BARE_KEY.test(title)) ? tr(title) : '';
  return (
    <>
      <div
        className={heading && styles.line}
        role="radiogroup"
        aria-label={heading || label}
        aria-invalid={!isValid}
        aria-required={isRequired}
      >
        {heading && (
          <Text style="bodyR14_20">
            {heading}
            <RequiredStar isShown={isRequired} />
          </Text>
        )}
        <div className={heading && styles.choices}>
          {items.map(({ value, label }) => (
            <label key={String(value)} className={styles.row}>
              <input
                type="radio"
                name={name}
                checked={value === groupValue}
                disabled={!isEnabled}
                onChange={() => onChanged(value)}
              />
              <Text style="bodyR14_20">{tr(label)}</Text>
            </label>
          ))}
        </div>
      </div>
      {footer}
    </>
  );
}
