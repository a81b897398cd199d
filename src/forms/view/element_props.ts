import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { RegexHelper } from '@/values/input_regex';
import { capitalize, replacePlaceholders } from '@/values/text';
import type { FormElementDto } from '../engine/form_document';
import type { FormElement, FormMessage } from '../engine/form_element';
import type { FormElementBuilderProvider } from '../engine/form_provider';
import { currencyOf } from '../engine/money';
import { isRequired } from '../engine/rules';

/** What every control of a form gets. */
export interface ElementProps {
  form: FormElementBuilderProvider;
  element: FormElement;
}

/** Editors may not have named a field in the player's language yet. */
function labelOf({ label, placeholder, name }: FormElementDto, tr: (key: string) => string): string {
  if (label || placeholder || !name) return label && tr(label);
  const key = `FORM.FIELD.${name.toUpperCase().replace('-', '_')}`;
  const text = tr(key);
  return text === key ? capitalize(name.replace(/[_-]/g, ' ')) : text;
}

/** What all fields have in common. */
export function useFieldProps({ element }: ElementProps) {
  const tr = useTr();
  const { item, error, isEditable, refusal } = element;
  const write = ({ key, limit }: FormMessage) =>
    // The back-end has said in words what is wrong.
    key === refusal
      ? refusal
      : replacePlaceholders(
          tr(key),
          limit === undefined ? [] : [String(limit)],
          RegexHelper.curlyBracketsWithNumber,
        );
  return {
    label: labelOf(item, tr),
    hint: item.placeholder && tr(item.placeholder),
    errorText: error && write(error),
    isRequired: isEditable && isRequired(element),
    isEnabled: isEditable,
  };
}

/** The currency of a form's sums. */
export const useFormCurrency = (form: FormElementBuilderProvider): string =>
  useNotifier(form, ({ items }) => currencyOf(items));
