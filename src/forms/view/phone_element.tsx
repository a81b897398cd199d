/*
 * Draws a phone field as a chooser of calling codes beside a text field. Where the element has no
 * phone data or its code isn't to be shown, the text field stands alone. Both parts write to the
 * same element, so a new code and a new number go through `valueChanged` under one key.
 */
import { CountryFlag } from '@/components/flags/flag';
import { useTr } from '@/components/use_tr';
import { CustomDropDown } from '@/navigation/choosers/custom_drop_down';
import { hasFixedCode, isCodeShown, pickCode } from '../engine/phone_field';
import { type ElementProps, useFieldProps } from './element_props';
import styles from './elements.module.css';
import { TextElement } from './text_element';

/** The number, and before it the calling code, unless the number has it in itself. */
export function PhoneElement(props: ElementProps) {
  const { form, element } = props;
  const { key, item, phone } = element;
  const { isEnabled } = useFieldProps(props);
  const tr = useTr();
  if (!phone || !isCodeShown(element)) return <TextElement {...props} />;

  // Countries may share a calling code, as with +1, so the country is the value. A title that
  // already contains the code, such as "Kenya (+254)", doesn't get it a second time at the end.
  const items = item.options.map(({ value: code, label, countryCode = '' }) => ({
    value: countryCode,
    title: tr(label),
    lead: <CountryFlag code={countryCode} />,
    end: tr(label).includes(code) ? '' : `+${code}`,
  }));
  return (
    <div className={styles.phone} data-confirmed={element.verification && true}>
      <CustomDropDown
        label={tr('REGISTRATION.FIELD.PHONE.CALLING_CODE_TITLE')}
        items={items}
        value={phone.countryCode}
        text={`+${phone.callingCode}`}
        isEnabled={isEnabled && !hasFixedCode(item)}
        onChanged={(countryCode) => form.valueChanged(key, pickCode(element, countryCode))}
        isConfirmable
      />
      <TextElement {...props} />
    </div>
  );
}
