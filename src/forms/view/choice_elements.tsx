/*
 * Draws the fields of a form whose choices are all in view: a box to tick, options of which one is
 * picked, and amounts. Each control takes its label and state from `useFieldProps` and puts its
 * content into `Choice`, which adds the lock and the error. Nothing chosen is held here: a tap
 * goes to `form.choose` under the element's key, and what looks chosen is read from
 * `element.value`.
 */
import { type ReactNode, useId } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { RequiredStar } from '@/components/fields/field_outline';
import { NorvoCheckboxListTile } from '@/components/fields/norvo_check_box';
import { NorvoRadioWidget } from '@/components/fields/norvo_radio_widget';
import { FieldError } from '@/components/fields/norvo_text_field';
import { Picks } from '@/components/fields/picks';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { getCurrencySymbol } from '@/core/session/session_currency';
import { limitText, offeredAmounts } from '../engine/money';
import styles from './choice_elements.module.css';
import { type ElementProps, useFieldProps, useFormCurrency } from './element_props';

/** Choices that stand open: locked together, with what is wrong below them. */
function Choice({ children, ...props }: ElementProps & { children: ReactNode }) {
  // Disabling a fieldset disables the native controls inside it, so the children are passed no
  // flag of their own.
  const { errorText, isEnabled } = useFieldProps(props);
  // Ties the error to its group for screen readers. The id is referred to only while there is an
  // error text.
  const id = useId();
  return (
    <fieldset className={styles.choice} disabled={!isEnabled} aria-describedby={errorText ? id : undefined}>
      {children}
      <FieldError id={id} text={errorText} />
    </fieldset>
  );
}

/**
 * Only a real `true` ticks the box: null, an empty string or the text "true" leaves it open.
 */
export function CheckBoxElement(props: ElementProps) {
  const { form, element } = props;
  return (
    <div className={styles.box}>
      <Choice {...props}>
        <NorvoCheckboxListTile
          text={useFieldProps(props).label}
          value={element.value === true}
          onChanged={(value) => form.choose(element.key, { value })}
        />
      </Choice>
    </div>
  );
}

/** Up to so many choices stand in one line with their title, if none has more to say than its name. */
const IN_LINE = 3;

/**
 * Picks one of two layouts. Three options without notes share a line; a fourth option, or a note
 * on just one of them, moves all of them to `Picks`.
 */
export function RadioElement(props: ElementProps) {
  const { form, element } = props;
  const tr = useTr();
  const { label, isRequired } = useFieldProps(props);
  const { options } = element.item;
  const choose = (value: string) => form.choose(element.key, { value });
  if (options.length <= IN_LINE && !options.some(({ note }) => note)) {
    return (
      <Choice {...props}>
        <NorvoRadioWidget
          items={options}
          onChanged={choose}
          isRequired={isRequired}
          title={label}
          groupValue={String(element.value)}
        />
      </Choice>
    );
  }
  // `Choice` renders its children straight into the fieldset, which lets this legend name the
  // group. `Picks` gets a translated `title` for each option, whereas the short layout hands the
  // options over as they are.
  return (
    <Choice {...props}>
      <Text as="legend" style="headingS14_24">
        {label}
        <RequiredStar isShown={isRequired} />
      </Text>
      <Picks
        label={label}
        onChanged={choose}
        items={options.map((option) => ({ ...option, title: tr(option.label) }))}
        value={String(element.value)}
      />
    </Choice>
  );
}

/** Amounts to choose from, in the currency of the form or of the player. */
export function AmountsElement(props: ElementProps) {
  // The form holds the chosen amount as text, so 50 is stored and compared as "50". `limitText`
  // shapes only what is shown and must not find its way into the value.
  const { form, element } = props;
  const { label, isRequired } = useFieldProps(props);
  // The same currency decides which amounts are offered and which symbol stands behind them, so
  // the two can't drift apart.
  const currency = useFormCurrency(form);
  return (
    <Choice {...props}>
      <Text as="legend" style="bodyR13_16" color="textSoft">
        {label}
        <RequiredStar isShown={isRequired} />
      </Text>
      <div className={styles.amounts}>
        {offeredAmounts(element, currency).map((amount) => (
          <BlinkWell
            key={amount}
            className={styles.amount}
            aria-pressed={element.value === String(amount)}
            onTap={() => form.choose(element.key, { value: String(amount) })}
          >
            <Text style="bodyS16" dir="ltr">
              {`${limitText(amount)} ${getCurrencySymbol(currency)}`}
            </Text>
          </BlinkWell>
        ))}
      </div>
    </Choice>
  );
}
