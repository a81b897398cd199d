/*
 * Shows the days of one month as a grid of buttons, under lists of months and years. One state,
 * the day that the keyboard comes to, decides which month is drawn, and lists, swipes, arrow keys
 * and taps all change it. What is chosen belongs to the parent, which is asked about each day and
 * told of each tap, so turning the month leaves the choice alone.
 */
import { type KeyboardEvent, useLayoutEffect, useRef, useState } from 'react';
import { LanguageSystem } from '@/core/language/language_system';
import { formatDate } from '@/core/time/date_format';
import { now, onOwnClock } from '@/core/time/now';
import { BlinkWell } from '../buttons/blink_well';
import { Text } from '../text/text';
import { useSwipe } from '../use_swipe';
import { useTr } from '../use_tr';
import { addDays, daysOfMonth, isSameDay, monthOf, weekdayOf, within } from './month';
import { MonthHead } from './month_head';
import styles from './month_view.module.css';

const WEEK = [1, 2, 3, 4, 5, 6, 7];
/**
 * A row holds seven days, so up and down move by a week.
 */
const STEPS: Record<string, number> = { ArrowUp: -7, ArrowDown: 7, ArrowLeft: -1, ArrowRight: 1 };

interface MonthViewProps {
  /**
   * Expected at local midnight, like the days it is compared with: a first day at 10:00 would
   * switch itself off.
   */
  first: Date;
  last: Date;
  /** The day whose month is shown at first. */
  initial: Date;
  isChosen: (day: Date) => boolean;
  /** Where a day lies in a chosen period. */
  bandOf?: (day: Date) => 'start' | 'inside' | 'end' | undefined;
  /** Days that look out of reach, and can still be tapped. */
  isFaint?: (day: Date) => boolean;
  onTap: (day: Date) => void;
}

/** One month of days, with ways to all others between `first` and `last`. */
export function MonthView({ first, last, initial, isChosen, bandOf, isFaint, onTap }: MonthViewProps) {
  const tr = useTr();
  /** The day that the keyboard comes to. Its month is shown. */
  const [day, setDay] = useState(() => within(initial, first, last));
  // Read once, so it stays the day on which the view was mounted.
  const [today] = useState(() => onOwnClock(now()));
  const days = useRef<HTMLDivElement>(null);
  // Set by an arrow key and read once the new day is drawn. Without it, a change of month by list
  // or swipe would pull the focus into the grid.
  const isByKey = useRef(false);
  const locale = LanguageSystem.getIntlCode();
  // Moves past an end stop there: with a last day of 20 June, a week on from 18 June gives 20
  // June.
  const go = (next: Date) => setDay(within(next, first, last));
  const swipe = useSwipe((by) => go(new Date(day.getFullYear(), day.getMonth() + by, 1)));
  const isMirrored = LanguageSystem.isRTLLocale();

  // biome-ignore lint/correctness/useExhaustiveDependencies: the focus follows the day
  useLayoutEffect(() => {
    // Only the current day has a tabindex of 0. After a change of month its button is new, so it
    // can be looked up only once the page holds it.
    if (isByKey.current) days.current?.querySelector<HTMLElement>('[tabindex="0"]')?.focus();
    isByKey.current = false;
  }, [day]);

  const move = (event: KeyboardEvent) => {
    const step = STEPS[event.key];
    if (!step) return;
    event.preventDefault();
    isByKey.current = true;
    // From right to left the next day stands on the left, so the side keys swap: ArrowLeft gives 1
    // instead of -1. Whole weeks keep their direction.
    go(addDays(day, isMirrored && Math.abs(step) === 1 ? -step : step));
  };

  return (
    <div className={styles.month}>
      <MonthHead day={day} first={first} last={last} onChanged={go} />
      {/* biome-ignore lint/a11y/noStaticElementInteractions: keys and swipes are short cuts */}
      <div ref={days} className={styles.days} onKeyDown={move} {...swipe}>
        {WEEK.map((weekday) => (
          <Text key={weekday} style="bodyS12" color={weekday > 5 ? 'danger' : 'textSoft'} aria-hidden>
            {tr(`COMPONENTS.CALENDAR.WEEK_DAY_${weekday}`)}
          </Text>
        ))}
        {daysOfMonth(monthOf(day)).map((date) => (
          <BlinkWell
            key={date.getTime()}
            className={styles.day}
            style={{ gridColumnStart: date.getDate() === 1 ? weekdayOf(date) : undefined }}
            withBlink={false}
            aria-pressed={isChosen(date)}
            aria-current={date.toDateString() === today.toDateString() ? 'date' : undefined}
            data-band={bandOf?.(date)}
            data-faint={isFaint?.(date)}
            tabIndex={isSameDay(date, day) ? 0 : -1}
            label={formatDate(date, 'EEEE, d MMMM y', locale)}
            isEnabled={date >= first && date <= last}
            onTap={() => {
              // The arrow keys then go on from the tapped day.
              setDay(date);
              onTap(date);
            }}
          >
            <span>{formatDate(date, 'd', locale)}</span>
          </BlinkWell>
        ))}
      </div>
    </div>
  );
}
