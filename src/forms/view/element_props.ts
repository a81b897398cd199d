import { useTr } from '@/components/use_tr';
import type { FormElement } from '../engine/form_element';
import type { FormElementBuilderProvider } from '../engine/form_provider';
import { isRequired } from '../engine/rules';

/** What every control of a form gets. */
export interface ElementProps {
  form: FormElementBuilderProvider;
  element: FormElement;
}

/** What all fields have in common. */
export function useFieldProps({ element }: ElementProps) {
  const tr = useTr();
  const { item, error, isEditable } = element;
  return {
    label: item.label && tr(item.label),
    hint: item.placeholder && tr(item.placeholder),
    errorText: error && tr(error.key, error.limit === undefined ? undefined : { 0: error.limit }),
    isRequired: isRequired(element),
    isEnabled: isEditable,
  };
}
