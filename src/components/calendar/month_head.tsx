/*
 * Draws the row above the days: a step back, the list of months, the list of years and a step
 * forward. It keeps no state. Each control works out a new day from the current one and hands it
 * to the parent, which passes its own result back as the day to show.
 */
import { LanguageSystem } from '@/core/language/language_system';
import { formatDate } from '@/core/time/date_format';
import { BlinkWell } from '../buttons/blink_well';
import { Icon } from '../icons/icon';
import { useTr } from '../use_tr';
import { inMonth, monthOf } from './month';
import styles from './month_view.module.css';

interface MonthHeadProps {
  day: Date;
  first: Date;
  last: Date;
  /**
   * May get a day beyond the range, as only whole months are checked: with a last day of 10 June,
   * a step on from 20 May gives 20 June. The receiver has to bring it back.
   */
  onChanged: (day: Date) => void;
}

const MONTHS = Array.from({ length: 12 }, (_, month) => month);

/** Month and year as lists, the quick way to a birthday, and a step to each side. */
export function MonthHead({ day, first, last, onChanged }: MonthHeadProps) {
  const tr = useTr();
  const [year, month] = [day.getFullYear(), day.getMonth()];
  // First days of months, so that a month which lies only partly in the range can still be chosen.
  const [start, end] = [monthOf(first), monthOf(last)];
  // Steps back from the last year, so that the newest stands first: 2024 to 2026 gives 0, 1, 2,
  // shown as 2026, 2025, 2024.
  const years = Array.from({ length: last.getFullYear() - first.getFullYear() + 1 }, (_, index) => index);

  const turn = (label: string, by: -1 | 1) => {
    // Date carries a month of -1 or 12 over into the year beside it: one before January 2026 is
    // December 2025.
    const next = new Date(year, month + by, 1);
    return (
      <BlinkWell
        className={styles.turn}
        label={label}
        isEnabled={next >= start && next <= end}
        onTap={() => onChanged(inMonth(day, next.getFullYear(), next.getMonth()))}
      >
        <Icon name={by < 0 ? 'back' : 'next'} />
      </BlinkWell>
    );
  };

  return (
    <div className={styles.head}>
      {turn(tr('NAVIGATION.DATE.PREVIOUS_MONTH'), -1)}
      <span className={styles.list}>
        <select
          aria-label={tr('NAVIGATION.DATE.MONTH')}
          value={month}
          onChange={(event) => onChanged(inMonth(day, year, Number(event.target.value)))}
        >
          {MONTHS.map((option) => {
            const date = new Date(year, option, 1);
            return (
              <option key={option} value={option} disabled={date < start || date > end}>
                {tr(`COMPONENTS.CALENDAR.MONTH_${option + 1}`)}
              </option>
            );
          })}
        </select>
        <Icon name="chevronDown" size={18} />
      </span>
      <span className={styles.list}>
        <select
          aria-label={tr('NAVIGATION.DATE.YEAR')}
          value={year}
          onChange={(event) => onChanged(inMonth(day, Number(event.target.value), month))}
        >
          {years.map((back) => {
            const option = last.getFullYear() - back;
            return (
              <option key={option} value={option}>
                {formatDate(new Date(option, 0), 'y', LanguageSystem.getIntlCode())}
              </option>
            );
          })}
        </select>
        <Icon name="chevronDown" size={18} />
      </span>
      {turn(tr('NAVIGATION.DATE.NEXT_MONTH'), 1)}
    </div>
  );
}
