import { useState } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { dayOf, inMonth, isSameDay } from '@/components/calendar/month';
import { MonthView } from '@/components/calendar/month_view';
import { useTr } from '@/components/use_tr';
import { AccountSettings } from '@/core/config/account_settings';
import { now, onOwnClock } from '@/core/time/now';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { useClose } from '../route_context';
import { CalendarFrame } from './calendar_frame';
import styles from './calendar_frame.module.css';

const OLDEST = 120;

/**
 * The days of birth to choose from. Born on the last of them, a player is just old enough. Whoever was born on 29
 * February waits until 1 March, where the year has no such day.
 */
export function birthDays(today = onOwnClock(now())): { first: Date; last: Date } {
  const year = today.getFullYear();
  return {
    first: new Date(year - OLDEST, 0, 1),
    last: inMonth(dayOf(today), year - AccountSettings.minimumAllowedAgeByCountry, today.getMonth()),
  };
}

/** Asks for a date of birth, and closes with it. */
export function NorvoCalendar({ chosen: initial }: { chosen?: Date }) {
  const tr = useTr();
  const close = useClose();
  const [{ first, last }] = useState(() => birthDays());
  const [day, setDay] = useState<Date | undefined>(initial);
  const selectedDate = day ? TimeSystem.toTimeFromDateTime(day, DateFormats.dateWithoutTime) : '';
  return (
    <CalendarFrame
      onReset={day && (() => setDay(undefined))}
      foot={
        <NorvoButton
          isWide
          className={styles.confirm}
          style="secondary"
          text={tr(day ? 'COMPONENTS.CALENDAR.SELECTED' : 'COMPONENTS.CALENDAR.SELECT', { selectedDate })}
          isEnabled={day !== undefined}
          onTap={() => close(day)}
        />
      }
    >
      <MonthView
        first={first}
        last={last}
        initial={day ?? last}
        isChosen={(other) => isSameDay(other, day)}
        onTap={setDay}
      />
    </CalendarFrame>
  );
}
