import { CountryFlag } from '@/components/flags/flag';
import { useLanguage } from '@/components/use_tr';
import { LanguageSystem } from '@/core/language/language_system';
import { tr } from '@/core/language/tr';
import { CustomDropDown } from '@/navigation/choosers/custom_drop_down';
import { CountryEnum } from '@/values/countries';
import { currencySymbol } from '@/values/currencies';
import type { FormElementType } from '../engine/form_document';
import { countryTextKey } from '../engine/options';
import { type ElementProps, useFieldProps } from './element_props';
import { TextElement } from './text_element';

/** "Euro (€)" in the player's language; the code where the browser knows no name. Some partners have texts of their own. */
function currencyTitle(code: string): string {
  if (code.includes('.')) return tr(code);
  const names = new Intl.DisplayNames(LanguageSystem.getIntlCode(), { type: 'currency' });
  const name = /^[A-Z]{3}$/.test(code) ? names.of(code) : code;
  return name && name !== code ? `${name} (${currencySymbol(code)})` : code;
}

/** Banks and cities come with their names, all else with keys of the texts. */
function titleOf(type: FormElementType | null, label: string): string {
  if (type === 'currency') return currencyTitle(label);
  return label && (type === 'select' || type === 'country') ? tr(label) : label;
}

/**
 * A value that the list lacks. It is the player's all the same: partners leave countries, and take banks off their
 * lists.
 */
function titleOfOther(type: FormElementType | null, value: string): string {
  const country = type === 'country' && CountryEnum.fromCountryCode(value.toLowerCase());
  return country ? tr(countryTextKey(country.countryCode)) : value;
}

/** A choice from a list, which opens on a page of its own. */
export function SelectElement(props: ElementProps) {
  const { form, element } = props;
  const { key, item } = element;
  const value = String(element.value ?? '');
  useLanguage();
  const items = item.options.map((option) => {
    const title = titleOf(item.type, option.label);
    return {
      value: option.value,
      title,
      lead: item.type === 'country' && option.countryCode && <CountryFlag code={option.countryCode} />,
      // Many search for "GBP".
      end: item.type === 'currency' && !title.includes(option.value) ? option.value : '',
    };
  });
  return (
    <CustomDropDown
      {...useFieldProps(props)}
      items={items}
      value={value}
      text={items.some((option) => option.value === value) ? undefined : titleOfOther(item.type, value)}
      onChanged={(next) => form.choose(key, { value: next })}
      onLeft={() => form.checkElement(key)}
      isConfirmable={item.type === 'currency'}
    />
  );
}

/** A city or a region: from the list of the country, or typed where it has none. */
export const LocationElement = (props: ElementProps) =>
  props.element.item.options.length ? <SelectElement {...props} /> : <TextElement {...props} />;
