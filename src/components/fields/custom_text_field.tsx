/*
 * Draws a labelled text field with an error below it. The caller holds the text and judges it:
 * `useTextInput` gets `value` with the typing rules, and its result is spread onto the input. One
 * id ties the label, the input and the error together. A tap elsewhere in the box goes to the
 * input by way of `besideInput`.
 */
import { type InputHTMLAttributes, type ReactNode, type Ref, useId, useState } from 'react';
import { CustomAnimatedClipRect } from '../animations/custom_animated_clip_rect';
import { BlinkWell } from '../buttons/blink_well';
import { Icon } from '../icons/icon';
import { Text } from '../text/text';
import { useTr } from '../use_tr';
import { besideInput, keepFocus } from './beside_input';
import styles from './custom_text_field.module.css';
import { goOnByEnter, isEnter } from './is_enter';
import { type TypingRules, useTextInput } from './use_text_input';

/**
 * `autoComplete` and `onBlur` go through `useTextInput`; the others reach the input as they are.
 */
type InputProps = Pick<
  InputHTMLAttributes<HTMLInputElement>,
  'type' | 'inputMode' | 'enterKeyHint' | 'autoComplete' | 'autoFocus' | 'onFocus' | 'onBlur'
>;

interface CustomTextFieldProps extends InputProps, TypingRules {
  value: string;
  onChanged: (text: string) => void;
  /** Says what belongs here: above the box, or only to those who can't see it. */
  label: string;
  /**
   * Moves the label into `aria-label`, so that the input keeps its name.
   */
  isLabelHidden?: boolean;
  hint?: string;
  /** Whether the text is right: the field judges nothing itself. */
  isValid?: boolean;
  /**
   * Shown only while `isValid` is false. If it is empty then, the box is still marked as wrong,
   * but no error opens.
   */
  errorText?: string;
  isEnabled?: boolean;
  /** Hides the text until the player wants to see it. */
  isPassword?: boolean;
  prefix?: ReactNode;
  suffix?: ReactNode;
  /**
   * Gets the text that stands in the input when Enter is pressed. Without it, Enter is left to
   * `goOnByEnter`.
   */
  onSubmitted?: (text: string) => void;
  /**
   * Handed to `useTextInput`, not set on the input here.
   */
  ref?: Ref<HTMLInputElement>;
}

/**
 * On the input the order of the props counts: first the caller's attributes, then `typing`, then
 * those written out, and later ones win. `maxLength` is 50 also where a caller passes undefined,
 * as with `formMoneyInput`.
 */
export function CustomTextField({
  value,
  onChanged,
  label,
  isLabelHidden = false,
  hint,
  format,
  takes,
  isCut,
  isTakenWhole,
  tidy,
  autoComplete,
  onBlur,
  isValid = true,
  errorText = '',
  isEnabled = true,
  isPassword = false,
  prefix,
  suffix,
  onSubmitted,
  type = 'text',
  maxLength = 50,
  ref,
  ...input
}: CustomTextFieldProps) {
  const tr = useTr();
  // Not made from the label: two fields with the same label would share an id, and a tap on one
  // label could lead to the other field.
  const id = useId();
  // Starts as `isPassword`, and from then on the eye alone changes it. The input's `type` asks for
  // both, so a field that is no password keeps its own type.
  const [isObscured, setObscured] = useState(isPassword);
  const typing = useTextInput(
    value,
    onChanged,
    { format, takes, isCut, isTakenWhole, maxLength, tidy, autoComplete, onBlur },
    ref,
  );
  // Decides about `aria-describedby` and the opening of the error together, so the input points to
  // the error just while it is open.
  const hasError = !isValid && errorText !== '';

  return (
    <div>
      {!isLabelHidden && (
        <label
          htmlFor={id}
          className={styles.label}
          data-idle={isTakenWhole}
          data-testid={`CustomTextField_WidgetLabelText_${label}`}
        >
          <Text style="bodyR13" color="textSoft" maxLines={2}>
            {label}
          </Text>
        </label>
      )}
      <div className={styles.box} data-invalid={!isValid || undefined} {...besideInput(isTakenWhole)}>
        {prefix && <span className={styles.side}>{prefix}</span>}
        <input
          {...input}
          {...typing}
          id={id}
          className={styles.input}
          type={isPassword && isObscured ? 'password' : type}
          // An e-mail address runs from left to right in every language.
          dir={value ? 'auto' : undefined}
          placeholder={hint}
          disabled={!isEnabled}
          aria-label={isLabelHidden ? label : undefined}
          aria-invalid={!isValid}
          aria-describedby={hasError ? `${id}-error` : undefined}
          data-testid={`CustomTextField_TextField_${isLabelHidden ? null : label}`}
          onKeyDown={(event) => {
            // `goOnByEnter` gets every key, not just Enter, and has to tell them apart itself.
            if (!onSubmitted) goOnByEnter(event);
            else if (isEnter(event)) onSubmitted(event.currentTarget.value);
          }}
        />
        {isPassword && (
          <BlinkWell
            {...keepFocus}
            isSmall
            className={styles.eye}
            label={tr('COMMON.SHOW_PASSWORD')}
            aria-pressed={!isObscured}
            isEnabled={isEnabled}
            onTap={() => setObscured(!isObscured)}
            data-testid={`CustomTextField_eye_${isObscured ? 'inactive' : 'active'}`}
          >
            <Icon name={isObscured ? 'eyeOff' : 'eye'} />
          </BlinkWell>
        )}
        {suffix && <span className={styles.side}>{suffix}</span>}
      </div>
      <CustomAnimatedClipRect isOpen={hasError}>
        <Text
          as="p"
          id={`${id}-error`}
          style="bodyR11_16"
          color="danger"
          className={styles.error}
          // Of twenty wrong fields only the one in use reads its error out at once.
          role={document.activeElement?.id === id ? 'alert' : undefined}
          data-testid={`CustomTextField_errorText_${errorText}`}
        >
          {errorText}
        </Text>
      </CustomAnimatedClipRect>
    </div>
  );
}
