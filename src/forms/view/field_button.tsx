import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon } from '@/components/icons/icon';
import { useTr } from '@/components/use_tr';
import { readMask } from '../engine/mask';
import { wholeValue } from '../engine/phone_field';
import type { ElementProps } from './element_props';
import styles from './field_button.module.css';

/** Stands at the end of a field: the player can have its text confirmed. */
export function FieldButton({ form, element }: ElementProps) {
  const tr = useTr();
  const { item, value, verification, textCheck } = element;
  if (verification?.value === wholeValue(element))
    return verification.isDone ? (
      <Icon name="success" size={20} className={styles.verified} label={tr('FORM.TEXT_CHECK.VERIFIED')} />
    ) : (
      <NorvoButton
        style="tinted"
        className={styles.button}
        text={tr('FORM.ELEMENT.VERIFICATION_BUTTON.TEXT')}
        onTap={() => form.handleVerification(element)}
      />
    );
  if (!textCheck) return null;
  const isCpf = item.type === 'cpf';
  const isVerified = textCheck === 'verified';
  const text = String(value ?? '').trim();
  return (
    <>
      {isVerified && (
        <Icon name="check" size={22} className={styles.verified} label={tr('FORM.TEXT_CHECK.VERIFIED')} />
      )}
      {(isCpf || !isVerified) && (
        // The field keeps the focus: leaving it would show an error that the press is about to mend.
        // biome-ignore lint/a11y/noStaticElementInteractions: only the button in it takes taps
        <span onMouseDown={(event) => event.preventDefault()}>
          <NorvoButton
            style="tinted"
            className={styles.button}
            text={tr(`REGISTRATION.FIELD.CPF_FIELD.${isVerified ? 'CLEAR' : 'CHECK'}_BUTTON`)}
            isLoading={textCheck === 'loading'}
            isEnabled={text !== '' && (!isCpf || readMask(item.mask).isFilled(text))}
            onTap={() => form.handleTextCheck(element)}
          />
        </span>
      )}
    </>
  );
}
