import { TapField } from '@/components/fields/tap_field';
import { MainNavigator } from '../main_navigator';
import type { SelectItem } from './select_list';

interface CustomDropDownProps<T> {
  label: string;
  items: readonly SelectItem<T>[];
  value: T | null;
  onChanged: (value: T) => void;
  /** Called when the page was left without a choice. */
  onLeft?: () => void;
  /** A tap on what is chosen already is a choice, too: the player wants just that, whatever they choose elsewhere. */
  isConfirmable?: boolean;
  errorText?: string;
  isRequired?: boolean;
  isEnabled?: boolean;
  /** What the field itself says, where that is shorter than the row: a calling code. */
  text?: string;
}

/** A field whose value is chosen from a list, on a page of its own. */
export function CustomDropDown<T>({
  items,
  value,
  onChanged,
  onLeft,
  isConfirmable = false,
  text,
  ...field
}: CustomDropDownProps<T>) {
  const chosen = items.find((item) => item.value === value);
  return (
    <TapField
      {...field}
      value={text ?? chosen?.title ?? ''}
      lead={chosen?.lead}
      isEnabled={field.isEnabled !== false && items.length > 0}
      onTap={async () => {
        const [next] =
          (await MainNavigator.openSelectableBottomSheet({
            title: field.label,
            items,
            chosen: chosen ? [chosen.value] : [],
            requireSelection: true,
          })) ?? [];
        if (next === undefined) onLeft?.();
        else if (isConfirmable || next !== value) onChanged(next);
      }}
    />
  );
}
