/*
 * Ties a field of several lines to its element: typing changes the value at once, and leaving the
 * field has it checked, even if nothing was typed.
 */
import { NorvoTextArea } from '@/components/fields/norvo_text_area';
import { type ElementProps, useFieldProps } from './element_props';

/** Enter begins a new line, and doesn't send the form. */
export function TextAreaElement(props: ElementProps) {
  const { form, element } = props;
  return (
    <NorvoTextArea
      {...useFieldProps(props)}
      name={element.item.name}
      value={String(element.value ?? '')}
      onChanged={(value) => form.valueChanged(element.key, { value })}
      onBlur={() => form.checkElement(element.key)}
    />
  );
}
