import { type KeyboardEvent, useLayoutEffect, useRef, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { LanguageSystem } from '@/core/language/language_system';
import { formatDate } from '@/core/time/date_format';
import { useClose } from '../route_context';
import styles from './app_date_picker.module.css';
import { DialogFrame } from './dialog_frame';
import { addDays, dayOf, inMonth, monthGrid, within } from './month';

interface AppDatePickerProps {
  firstDate: Date;
  initialDate: Date;
  lastDate: Date;
}

const MONTHS = Array.from({ length: 12 }, (_, month) => new Date(2023, month, 1));
const WEEK = [0, 1, 2, 3, 4, 5, 6];
const STEPS: Record<string, number> = { ArrowUp: -7, ArrowDown: 7, ArrowLeft: -1, ArrowRight: 1 };

/** Closes with the day that was chosen. Open it by `MainNavigator.showAppDatePicker`. */
export function AppDatePicker({ firstDate, initialDate, lastDate }: AppDatePickerProps) {
  const tr = useTr();
  const close = useClose();
  const [first, last] = [dayOf(firstDate), dayOf(lastDate)];
  const [day, setDay] = useState(within(dayOf(initialDate), first, last));
  const [year, month] = [day.getFullYear(), day.getMonth()];
  const select = (next: Date) => setDay(within(next, first, last));

  const locale = LanguageSystem.getIntlCode();
  const write = (date: Date, format: string) => formatDate(date, format, locale);
  const firstWeekday = firstDayOfWeek(locale);
  const years = Array.from(
    { length: last.getFullYear() - first.getFullYear() + 1 },
    (_, i) => last.getFullYear() - i,
  );

  const days = useRef<HTMLDivElement>(null);
  const isByKey = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the focus follows the day
  useLayoutEffect(() => {
    if (isByKey.current) days.current?.querySelector<HTMLElement>('[aria-pressed="true"]')?.focus();
    isByKey.current = false;
  }, [day]);
  const move = (event: KeyboardEvent<HTMLDivElement>) => {
    const step = STEPS[event.key];
    if (!step) return;
    event.preventDefault();
    const isMirrored = Math.abs(step) === 1 && LanguageSystem.isRTLLocale();
    isByKey.current = true;
    select(addDays(day, isMirrored ? -step : step));
  };

  const turn = (label: string, by: -1 | 1, edge: Date) => (
    <BlinkWell
      className={styles.turn}
      label={label}
      isEnabled={year !== edge.getFullYear() || month !== edge.getMonth()}
      onTap={() => select(inMonth(day, year, month + by))}
    >
      <Icon name={by < 0 ? 'back' : 'next'} />
    </BlinkWell>
  );

  return (
    <DialogFrame label={tr('NAVIGATION.DATE.TITLE')} className={styles.picker}>
      <div className={styles.head}>
        {turn(tr('NAVIGATION.DATE.PREVIOUS_MONTH'), -1, first)}
        <select
          aria-label={tr('NAVIGATION.DATE.MONTH')}
          value={month}
          onChange={(event) => select(inMonth(day, year, Number(event.target.value)))}
        >
          {MONTHS.map((date) => (
            <option key={date.getMonth()} value={date.getMonth()}>
              {write(date, 'MMMM')}
            </option>
          ))}
        </select>
        <select
          aria-label={tr('NAVIGATION.DATE.YEAR')}
          value={year}
          onChange={(event) => select(inMonth(day, Number(event.target.value), month))}
        >
          {years.map((option) => (
            <option key={option} value={option}>
              {write(new Date(option, 0), 'y')}
            </option>
          ))}
        </select>
        {turn(tr('NAVIGATION.DATE.NEXT_MONTH'), 1, last)}
      </div>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the arrow keys move from day to day */}
      <div ref={days} className={styles.days} onKeyDown={move}>
        {WEEK.map((weekday) => (
          <Text key={weekday} style="bodyR11" color="textFaint" aria-hidden>
            {write(new Date(2023, 0, 1 + firstWeekday + weekday), 'EEE')}
          </Text>
        ))}
        {monthGrid(day, firstWeekday).map((date, index) =>
          date ? (
            <BlinkWell
              key={date.getDate()}
              className={styles.day}
              aria-pressed={date.getTime() === day.getTime()}
              tabIndex={date.getTime() === day.getTime() ? 0 : -1}
              label={write(date, 'EEEE, d MMMM y')}
              isEnabled={date >= first && date <= last}
              onTap={() => setDay(date)}
            >
              {write(date, 'd')}
            </BlinkWell>
          ) : (
            <span key={-index} />
          ),
        )}
      </div>
      <div className={styles.actions}>
        <NorvoButton text={tr('COMMON.CANCEL')} style="text" onTap={() => close()} />
        <NorvoButton text={tr('COMMON.DONE')} style="secondary" onTap={() => close(day)} />
      </div>
    </DialogFrame>
  );
}

/** 0 is Sunday. Browsers that don't know it get Monday. */
function firstDayOfWeek(locale: string): number {
  const { getWeekInfo } = Intl.Locale.prototype as { getWeekInfo?: () => { firstDay: number } };
  return (getWeekInfo?.call(new Intl.Locale(locale)).firstDay ?? 1) % 7;
}
