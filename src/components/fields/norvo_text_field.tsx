import { type InputHTMLAttributes, type ReactNode, type Ref, useId, useState } from 'react';
import { CustomAnimatedClipRect } from '../animations/custom_animated_clip_rect';
import { BlinkWell } from '../buttons/blink_well';
import { Icon } from '../icons/icon';
import { Text } from '../text/text';
import { useTr } from '../use_tr';
import { besideInput, keepFocus } from './beside_input';
import { FieldOutline } from './field_outline';
import { goOnByEnter } from './is_enter';
import styles from './norvo_text_field.module.css';
import { type TypingRules, useTextInput } from './use_text_input';

type InputProps = Pick<
  InputHTMLAttributes<HTMLInputElement>,
  | 'type'
  | 'name'
  | 'inputMode'
  | 'enterKeyHint'
  | 'autoComplete'
  | 'autoCapitalize'
  | 'autoCorrect'
  | 'spellCheck'
  | 'autoFocus'
  | 'onBlur'
>;

/** So many large characters can be read beside a currency on a narrow phone: a sum in bitcoin has more. */
const MOST_BIG = 8;

interface NorvoTextFieldProps extends InputProps, TypingRules {
  value: string;
  onChanged: (text: string) => void;
  label: string;
  /** Stands in the empty field while it has the focus. */
  hint?: string;
  errorText?: string;
  isRequired?: boolean;
  isEnabled?: boolean;
  /** Hides the text until the player wants to see it. */
  isPassword?: boolean;
  /** Large, for the one amount of a page. */
  isBig?: boolean;
  /** At the end of the field: a currency, a button. */
  end?: ReactNode;
  ref?: Ref<HTMLInputElement>;
}

/** The field of forms. Its label stands in it, and steps onto the outline once there is a text. */
export function NorvoTextField({
  value,
  onChanged,
  label,
  hint,
  format,
  takes,
  isCut,
  isTakenWhole,
  tidy,
  autoComplete,
  onBlur,
  maxLength,
  errorText,
  isRequired = false,
  isEnabled = true,
  isPassword = false,
  isBig = false,
  end,
  type = 'text',
  ref,
  ...input
}: NorvoTextFieldProps) {
  const tr = useTr();
  const id = useId();
  const [isObscured, setObscured] = useState(isPassword);
  const typing = useTextInput(
    value,
    onChanged,
    { format, takes, isCut, isTakenWhole, maxLength, tidy, autoComplete, onBlur },
    ref,
  );

  return (
    <div className={styles.field} data-error={Boolean(errorText)} data-filled={value !== ''}>
      <div
        className={styles.box}
        data-big={isBig}
        data-long={value.length > MOST_BIG}
        {...besideInput(isTakenWhole)}
      >
        <input
          {...typing}
          {...input}
          id={id}
          type={isPassword && isObscured ? 'password' : type}
          // An e-mail address runs from left to right in every language.
          dir={value ? 'auto' : undefined}
          placeholder={hint}
          disabled={!isEnabled}
          onKeyDown={goOnByEnter}
          aria-required={isRequired}
          aria-invalid={Boolean(errorText)}
          aria-describedby={errorText ? `${id}-error` : undefined}
        />
        {isPassword && (
          <BlinkWell
            {...keepFocus}
            isSmall
            className={styles.button}
            label={tr('COMMON.SHOW_PASSWORD')}
            aria-pressed={!isObscured}
            isEnabled={isEnabled}
            onTap={() => setObscured(!isObscured)}
          >
            <Icon name={isObscured ? 'eyeOff' : 'eye'} size={22} />
          </BlinkWell>
        )}
        {end}
        <FieldOutline label={label} isRequired={isRequired} htmlFor={id} />
      </div>
      <FieldError id={`${id}-error`} fieldId={id} text={errorText} />
    </div>
  );
}

interface FieldErrorProps {
  id: string;
  text: string | undefined;
  /** Of the field that it stands below. */
  fieldId?: string;
}

/** What is wrong with a field. Of twenty wrong fields only the one in use reads it out at once. */
export function FieldError({ id, text, fieldId }: FieldErrorProps) {
  // The text stays while it is folded away.
  const [shown, setShown] = useState(text);
  if (text && text !== shown) setShown(text);
  return (
    <CustomAnimatedClipRect isOpen={Boolean(text)}>
      <Text
        as="p"
        id={id}
        style="bodyR12_16"
        color="danger"
        className={styles.error}
        role={fieldId && document.activeElement?.id === fieldId ? 'alert' : undefined}
      >
        {shown}
      </Text>
    </CustomAnimatedClipRect>
  );
}
