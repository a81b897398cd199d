import { TapField } from '@/components/fields/tap_field';
import { MainNavigator } from '../main_navigator';
import { type Period, periodText } from './period';

interface CustomRoundedDatePickerProps {
  label: string;
  value?: Period | null;
  /** What the field says while no days are chosen. */
  otherwise?: string;
  /** Called once the player has confirmed a period. */
  onChanged: (period: Period) => void;
}

/** A field for the days that a list is narrowed down to. */
export const CustomRoundedDatePicker = ({
  label,
  value,
  otherwise = '',
  onChanged,
}: CustomRoundedDatePickerProps) => (
  <TapField
    label={label}
    icon="calendar"
    value={value ? periodText(value) : otherwise}
    onTap={async () => {
      const period = await MainNavigator.norvoRoundedCalendar(label, value ?? undefined);
      if (period) onChanged(period);
    }}
  />
);
