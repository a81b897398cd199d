import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { RegexHelper } from '@/values/input_regex';
import { replacePlaceholders } from '@/values/text';
import type { FormElement, FormMessage } from '../engine/form_element';
import type { FormElementBuilderProvider } from '../engine/form_provider';
import { currencyOf } from '../engine/money';
import { isRequired } from '../engine/rules';

/** What every control of a form gets. */
export interface ElementProps {
  form: FormElementBuilderProvider;
  element: FormElement;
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
    label: item.label && tr(item.label),
    hint: item.placeholder && tr(item.placeholder),
    errorText: error && write(error),
    isRequired: isEditable && isRequired(element),
    isEnabled: isEditable,
  };
}

/** The currency of a form's sums. */
export const useFormCurrency = (form: FormElementBuilderProvider): string =>
  useNotifier(form, ({ items }) => currencyOf(items));
