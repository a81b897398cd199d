/*
 * Draws a button for each day the calendar offers and marks the selected one as pressed. Days and
 * selection are read from the provider, and a tap goes back to it through `setSelectedDay`, so the
 * widget keeps no state of its own.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { useLanguage } from '@/components/use_tr';
import { onOwnClock } from '@/core/time/now';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import styles from './day_event_filter_widget.module.css';
import type { LiveCalendarProvider } from './live_calendar_provider';

/** The days to choose from, side by side. */
export function DayEventFilterWidget({ provider }: { provider: LiveCalendarProvider }) {
  useLanguage();
  const days = useNotifier(provider, (calendar) => calendar.days);
  const selected = useNotifier(provider, ({ selectedDay }) => selectedDay);
  return (
    <ul className={styles.days}>
      {days.map((day) => {
        // With a host clock 6 hours ahead, a day begins at 18:00 of the day before on the device,
        // so the time is converted before it is formatted.
        const label = TimeSystem.toTimeFromDateTime(onOwnClock(day), DateFormats.dayMonthWeekday);
        return (
          <li key={day}>
            <BlinkWell
              className={styles.day}
              aria-pressed={day === selected}
              onTap={() => provider.setSelectedDay(day)}
            >
              <Text style="bodyM14_16" data-testid={`DayEventFilterWidget_buildCell_Text_${label}`}>
                {label}
              </Text>
            </BlinkWell>
          </li>
        );
      })}
    </ul>
  );
}
