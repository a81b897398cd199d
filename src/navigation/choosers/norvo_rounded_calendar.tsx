/*
 * Lets the player mark a span of days with two taps, in either order. The choice lives in one
 * state object that `tapPeriod` replaces on each tap; the button text, the marked days and the
 * band between them are all derived from it. One tap is already enough to confirm, and then stands
 * for a period of that single day.
 */
import { useState } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { dayOf, isSameDay } from '@/components/calendar/month';
import { MonthView } from '@/components/calendar/month_view';
import { useTr } from '@/components/use_tr';
import { now, onOwnClock } from '@/core/time/now';
import { endDateTime } from '@/values/dates';
import { useClose } from '../route_context';
import { CalendarFrame } from './calendar_frame';
import styles from './calendar_frame.module.css';
import { type Period, periodText } from './period';

const OLDEST = 120;

/**
 * `Date` carries surplus days over, so a month after 31 January is early March, and December runs
 * into the next year.
 */
const monthAfter = (day: Date) => new Date(day.getFullYear(), day.getMonth() + 1, day.getDate());

/** Two days are at most a month apart, whichever was tapped first: lists aren't asked for longer periods. */
const isTooFar = (one: Date, other: Date) => one > monthAfter(other) || other > monthAfter(one);

/** The period after a tap on `day`. A third tap, and one too far away, begins anew. */
export function tapPeriod(chosen: Partial<Period>, day: Date): Partial<Period> {
  const { start, end } = chosen;
  // With a start of 10 May, 10 June still completes the period, while 11 June becomes a new start.
  // A second tap on 10 May itself gives a one-day period.
  if (!start || end || isTooFar(start, day)) return { start: day };
  return day < start ? { start: day, end: start } : { start, end: day };
}

/** Asks for a first and a last day, and closes with the period. */
export function NorvoRoundedCalendar({ title, chosen: initial }: { title: string; chosen?: Period }) {
  const tr = useTr();
  const close = useClose();
  // Kept from the first render, so the last day on offer doesn't shift at midnight while the page
  // is open.
  const [today] = useState(() => dayOf(onOwnClock(now())));
  const [{ start, end }, choose] = useState<Partial<Period>>(
    initial ? { start: dayOf(initial.start), end: dayOf(initial.end) } : {},
  );
  const period = start && { start, end: endDateTime(end ?? start) };

  const bandOf = (day: Date) => {
    // A single day, or a start without an end, has nothing to join, so no band is drawn.
    if (!start || !end || isSameDay(start, end) || day < start || day > end) return undefined;
    return isSameDay(day, start) ? 'start' : isSameDay(day, end) ? 'end' : 'inside';
  };
  return (
    <CalendarFrame
      title={title}
      onReset={start && (() => choose({}))}
      foot={
        <NorvoButton
          isWide
          className={styles.confirm}
          style="secondary"
          text={
            period
              ? tr('COMPONENTS.CALENDAR.SELECTED', { selectedDate: periodText(period) })
              : tr('COMPONENTS.CALENDAR.SELECT')
          }
          isEnabled={period !== undefined}
          onTap={() => close(period)}
        />
      }
    >
      <MonthView
        first={new Date(today.getFullYear() - OLDEST, 0, 1)}
        last={today}
        initial={end ?? start ?? today}
        isChosen={(day) => isSameDay(day, start) || isSameDay(day, end)}
        bandOf={bandOf}
        isFaint={(day) => start !== undefined && !end && isTooFar(start, day)}
        onTap={(day) => choose(tapPeriod({ start, end }, day))}
      />
    </CalendarFrame>
  );
}
