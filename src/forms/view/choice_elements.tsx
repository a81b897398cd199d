import { type ReactNode, useId } from 'react';
import { RequiredStar } from '@/components/fields/field_outline';
import { NorvoCheckboxListTile } from '@/components/fields/norvo_check_box';
import { NorvoRadioWidget } from '@/components/fields/norvo_radio_widget';
import { FieldError } from '@/components/fields/norvo_text_field';
import { Text } from '@/components/text/text';
import styles from './choice_elements.module.css';
import { type ElementProps, useFieldProps } from './element_props';

/** Choices that stand open: locked together, with what is wrong below them. */
function Choice({ children, ...props }: ElementProps & { children: ReactNode }) {
  const { errorText, isEnabled } = useFieldProps(props);
  const id = useId();
  return (
    <fieldset className={styles.choice} disabled={!isEnabled} aria-describedby={errorText ? id : undefined}>
      {children}
      <FieldError id={id} text={errorText} />
    </fieldset>
  );
}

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

/** So many stand in one line with their title. */
const IN_LINE = 3;

export function RadioElement(props: ElementProps) {
  const { form, element } = props;
  const { label, isRequired } = useFieldProps(props);
  const isInLine = element.item.options.length <= IN_LINE;
  return (
    <Choice {...props}>
      {!isInLine && (
        <Text as="legend" style="headingS14_24">
          {label}
          <RequiredStar isShown={isRequired} />
        </Text>
      )}
      <NorvoRadioWidget
        isRequired={isRequired}
        title={isInLine ? element.item.label : undefined}
        items={element.item.options}
        groupValue={String(element.value)}
        onChanged={(value) => form.choose(element.key, { value })}
      />
    </Choice>
  );
}
