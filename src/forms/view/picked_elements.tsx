/*
 * Fields whose value is picked in a dialog and not typed: days and files. Each hands the form what
 * was picked through `choose`, a day as text and a file as its name together with its data.
 * Closing the calendar without a day has the field checked instead.
 */
import { TapField } from '@/components/fields/tap_field';
import { now, onOwnClock } from '@/core/time/now';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { FileField } from '@/navigation/choosers/file_field';
import { MainNavigator } from '@/navigation/main_navigator';
import { type ElementProps, useFieldProps } from './element_props';

/** Profiles write a time behind the day, and may have one that doesn't exist: "1990-00-00", "1990-17-05". */
function dayIn(value: unknown): Date | undefined {
  // Takes "1990-05-17" out of "1990-05-17 00:00:00". An empty value becomes "null" or "undefined"
  // here, which doesn't match.
  const [day] = /^\d{4}-\d\d-\d\d/.exec(String(value)) ?? [];
  try {
    return day ? TimeSystem.parseDateFromString(day) : undefined;
  } catch {
    return undefined;
  }
}

/** Other dates than those of birth may lie so many years away. */
const YEARS = 50;

function askForDay(name: string, day: Date | undefined): Promise<Date | undefined> {
  if (name === 'birth_date') return MainNavigator.customCalendar(day);
  const today = onOwnClock(now());
  // A day that the other year lacks rolls over: 50 years before 2024-02-29 is 1974-03-01.
  const inYears = (years: number) => new Date(today.getFullYear() + years, today.getMonth(), today.getDate());
  return MainNavigator.showAppDatePicker(inYears(-YEARS), day ?? today, inYears(YEARS));
}

/** Leaving the calendar without a choice keeps the day that was there. */
export function DateElement(props: ElementProps) {
  const { form, element } = props;
  const day = dayIn(element.value);
  return (
    <TapField
      {...useFieldProps(props)}
      icon="calendar"
      value={
        day ? TimeSystem.toTimeFromDateTime(day, DateFormats.dateWithoutTime) : String(element.value ?? '')
      }
      onTap={async () => {
        // An unreadable day arrives as undefined, so other dates than birth dates open at today.
        const chosen = await askForDay(element.item.name, day);
        if (!chosen) form.checkElement(element.key);
        else
          form.choose(element.key, {
            value: TimeSystem.toTimeFromDateTime(chosen, DateFormats.yearMonthDay),
          });
      }}
    />
  );
}

/** A photo or a document. */
export function FileElement(props: ElementProps) {
  const { form, element } = props;
  return (
    <FileField
      {...useFieldProps(props)}
      value={String(element.value ?? '')}
      data={element.fileData}
      onReading={(reading) => form.waitFor(reading)}
      onPicked={({ name, data }) => form.choose(element.key, { value: name, fileData: data })}
      onRemoved={() => form.valueChanged(element.key, { value: '', fileData: undefined })}
    />
  );
}
